/*
 * Loads one timesheet by its key, asks for an end time and an optional comment, and saves them.
 * The record must have arrived before it can be saved, as the payload is built from it. A
 * successful save calls onSuccess, which is to close the page; a failed load closes it at once,
 * and a failed save leaves it open with what was entered.
 */
import { useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';

import { Button } from '@/components/Button';
import { DateTimeField } from '@/components/DateTimeField';
import { FormTextField } from '@/components/FormTextField';
import { ScreenContainer } from '@/components/ScreenContainer';
import { Text } from '@/components/Text';
import { CrashReporter } from '@/core/crashReporter';
import { DateTimeHelper } from '@/core/dates';
import { useAppDispatch, useVisit } from '@/core/hooks';
import { Color, Space } from '@/core/theme';
import { saveTimesheet } from '@/core/timesheets/saving';
import type { TimesheetRecord } from '@/core/timesheets/types';
import { useScreenTexts } from '@/localisation/l';
import type { ScreenProps } from '@/navigation/screenProps';

import { getTimesheetForEdit, reloadAfterFailure } from '../actions';
import { getEnd, getTimesheetData } from './endTime';

interface QuickAuthorisationData {
  timesheetKey: string;
  /** Closes the page. */
  onSuccess: () => void;
}

/** Gives a timesheet the end that it lacks. */
export function QuickAuthorisationPage({ navigator, route }: ScreenProps<QuickAuthorisationData>) {
  const dispatch = useAppDispatch();
  const { AppCommon, Common, TimesheetEditor } = useScreenTexts();
  // The page can't work without its data: opened without it, this line throws.
  const { timesheetKey, onSuccess } = route.data!;
  const [timesheet, setTimesheet] = useState<TimesheetRecord | null>(null);
  // Empty until a time is picked, which keeps the OK button disabled. Only its time of day counts,
  // since getEnd takes the day from the start.
  const [endTime, setEndTime] = useState('');
  const [comment, setComment] = useState('');
  const [isWaiting, setWaiting] = useState(false);
  const close = () => navigator.popPage(route);

  useVisit(() => {
    // The failure handler is the second argument of then, so it answers for the load alone.
    // Without a record there is nothing to edit, hence the page closes.
    dispatch(getTimesheetForEdit(timesheetKey)).then(setTimesheet, (error: unknown) => {
      // Why it can't be had has been said.
      CrashReporter.notifyDefect(error);
      close();
    });
  });

  // Passed to saveTimesheet, which can hand over a record to go on with. An end in that record
  // replaces the picked one; without it the picked time stays. The comment isn't touched.
  const takeOver = (now: TimesheetRecord) => {
    setTimesheet(now);
    setEndTime(now.DTAEnd ?? endTime);
    return undefined;
  };

  // The payload is built inside the try, so an error there is reported like a failed request. The
  // waiting state ends in both cases, which lets the person try again after a failure.
  const save = async () => {
    Keyboard.dismiss();
    setWaiting(true);
    try {
      const payload = getTimesheetData(timesheet!, endTime, comment);
      await dispatch(saveTimesheet(timesheetKey, payload, timesheet!, takeOver));
      onSuccess();
    } catch (error) {
      CrashReporter.notifyDefect(error);
      dispatch(reloadAfterFailure());
    } finally {
      setWaiting(false);
    }
  };

  const start = timesheet?.DTAStart ?? null;
  // Uses the same getEnd as the payload, so the page shows the end that will be sent: a start at
  // 22:00 with 06:00 picked ends on the next morning.
  const times = DateTimeHelper.formatTimeRange(start, endTime ? getEnd(start, endTime) : null);
  return (
    <ScreenContainer isFetching={!timesheet} isWaiting={isWaiting} style={styles.page}>
      <View>
        <Text variant="title">{timesheet?.Employee.Name}</Text>
        <Text color={Color.darkGrey}>{`${DateTimeHelper.formatDay(start, 'ddd D MMM')}, ${times}`}</Text>
      </View>
      <DateTimeField
        mode="time"
        testID="end-time"
        value={endTime}
        placeholder={TimesheetEditor.lbl_EndTime}
        onChange={setEndTime}
        style={styles.underlined}
      />
      <FormTextField
        isMultilined
        hideErrorField
        testID="comment"
        value={comment}
        placeholder={AppCommon.lbl_Comment}
        maxLength={255}
        onChange={setComment}
        style={styles.underlined}
      />
      <View style={styles.buttons}>
        <Button testID="ok-button" text={Common.btn_OK} isDisabled={!endTime} onPress={save} />
        <Button isBordered text={Common.btn_Cancel} onPress={close} />
      </View>
    </ScreenContainer>
  );
}

const styles = StyleSheet.create({
  page: { gap: Space.size2x },
  underlined: { borderBottomWidth: 1, borderBottomColor: Color.lightGrey },
  buttons: { gap: Space.size1x, marginTop: Space.size1x },
});
