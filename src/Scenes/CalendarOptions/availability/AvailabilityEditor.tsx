/*
 * Shows a form for one availability, either new or loaded by its key, and sends it to be saved or
 * erased. The form is held twice, as state for drawing and in a ref for callbacks that outlive a
 * render, and both are written together. Loading and every change of kind or days fetch the types
 * again, and an answer overtaken by a newer request is dropped. Saving and clearing share one
 * path, which closes the page on success and otherwise leaves the form open for another try.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Button } from '@/components/Button';
import { DateTimeField } from '@/components/DateTimeField';
import { ListError } from '@/components/ListPage';
import { ScreenContainer } from '@/components/ScreenContainer';
import { SelectionField } from '@/components/SelectionField';
import { NpsTrigger } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { askForRating } from '@/core/rating';
import type { AppThunk } from '@/core/store';
import { useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { formStyles } from '../formStyles';
import { clearSaved, loadForm, fetchTypes, saveForm, type SavedTime } from './actions';
import {
  AvailabilityKind,
  isRecurring,
  moveStartDay,
  toNewForm,
  type AvailabilityForm,
  type TypeOption,
} from './form';
import { WeekDayPicker } from './WeekDayPicker';

interface AvailabilityEditorProps extends Pick<ScreenProps, 'navigator' | 'route'> {
  /** The availability to change; null makes a new one. */
  defaultKey?: string | null;
}

/** When somebody can or can't work, once or every week. */
export function AvailabilityEditor({ defaultKey = null, navigator, route }: AvailabilityEditorProps) {
  const dispatch = useAppDispatch();
  const { AppCommon, Calendar, Common, LeaveRequest, TimesheetEditor } = useScreenTexts();
  const selectedDay = useAppSelector((state) => state.calendarReducer.selectedDay);
  const canViewRecurring = useAppSelector(
    (state) => state.accessLevelPermissionsReducer.canViewRecurringAvailability,
  );

  // A new form is there from the first render, from midnight of the selected day to the next
  // midnight. With a key it stays null until the record has come, which is what the early return
  // for a missing form waits for.
  const [form, setForm] = useState<AvailabilityForm | null>(() =>
    defaultKey ? null : toNewForm(selectedDay),
  );
  const [types, setTypes] = useState<TypeOption[]>([]);
  // The span as it was loaded, kept apart from the fields so that edits not yet saved don't change
  // what gets erased. It stays null for a new availability.
  const [saved, setSaved] = useState<SavedTime | null>(null);
  const [hasFailed, setFailed] = useState(false);
  const [isFetching, setFetching] = useState(true);
  const [isSending, setSending] = useState(false);
  const [isAskingToClear, setAskingToClear] = useState(false);
  const latest = useLatest();

  /** The form as it is now, for what comes back from a page that was opened earlier. */
  const current = useRef(form);
  // Changes the ref at once and the state for the next render. Changing the form through setForm
  // alone would leave the ref behind, and the next change would bring the old values back.
  const update = (next: AvailabilityForm) => {
    current.current = next;
    setForm(next);
  };

  /** Shows the form with the types that can be chosen for it, and drops a choice that no longer can. */
  const takeWithTypes = async (next: AvailabilityForm, isNewest: () => boolean) => {
    const list = await dispatch(fetchTypes(next));
    // The newer request clears the waiting state itself, so a late answer must touch nothing, not
    // even isFetching.
    if (!isNewest()) return;
    // Fields may have changed while the types were on their way, so the current form wins over the
    // one that was asked for. The argument counts just when nothing is shown yet, as on the first
    // load of a stored availability.
    const shown = current.current ?? next;
    const isKept = list.some(({ id, isEnabled }) => id === shown.selectedTypeId && isEnabled);
    setTypes(list);
    // With type 7 selected and a list in which 7 is missing or disabled, the choice becomes null,
    // and saving is then refused until another type is picked.
    update({ ...shown, selectedTypeId: isKept ? shown.selectedTypeId : null });
    setFetching(false);
  };

  const initForm = async () => {
    const isNewest = latest.ask();
    setFailed(false);
    setFetching(true);
    if (!defaultKey) {
      await takeWithTypes(toNewForm(selectedDay), isNewest);
      return;
    }
    // Only loading the record can lead to the error page here, as fetchTypes falls back to the
    // usual types when its request fails.
    try {
      const loaded = await dispatch(loadForm(defaultKey));
      if (isNewest()) setSaved(loaded.saved);
      await takeWithTypes(loaded.form, isNewest);
    } catch (error) {
      CrashReporter.notifyDefect(error);
      if (isNewest()) setFailed(true);
    }
  };

  useVisit(() => void initForm());

  // Hooks must run in the same order on each render, so they have to stay above these two returns.
  if (hasFailed) return <ListError onRetry={initForm} />;
  if (!form) return <ScreenContainer isFetching />;

  /** Types depend on the kind and the days, not on the times. */
  const change = (changes: Partial<AvailabilityForm>, shouldRefreshTypes = false) => {
    // Starts from the ref and not from form, because a selection page calls back into the render
    // that opened it, whose form may be out of date. The ref can't be null here, as the returns
    // above have ruled that out.
    const next = { ...current.current!, ...changes };
    update(next);
    if (shouldRefreshTypes) {
      setFetching(true);
      void takeWithTypes(next, latest.ask());
    }
  };

  // From 2 March 08:00 till 2 March 17:00, a start day of 5 March passes the end, so the end day
  // moves too. A start day of 1 March leaves the end where it is and makes the span longer.
  const setStartDay = (startDay: string) => change(moveStartDay(current.current!, startDay), true);

  const toggleWeekDay = (day: number) => {
    // With [1, 3] selected, pressing 3 leaves [1] and pressing 5 gives [1, 3, 5]. The types
    // needn't be fetched again, since those of a weekly availability are asked for without any
    // days.
    const days = form.selectedWeekDays;
    change({ selectedWeekDays: days.includes(day) ? days.filter((other) => other !== day) : [...days, day] });
  };

  // The order matters: the kind field finds its label by using the id as an index, so id 0 must
  // come first and id 1 second.
  const availabilities = [
    { id: AvailabilityKind.non_recurring, label: LeaveRequest.lbl_NonRecurring },
    { id: AvailabilityKind.recurring, label: LeaveRequest.lbl_Recurring },
  ];

  const openAvailabilitySelector = () =>
    navigator.push({
      ..._navPages.SelectPreloaded,
      navTitle: AppCommon.str_Hours,
      pageProps: {
        data: availabilities,
        selectedId: form.selectedAvailabilityId,
        onSelect: ({ id }: { id: AvailabilityKind }) => {
          // Picking the kind that is already set would change nothing, so it doesn't fetch the
          // types again.
          if (id !== form.selectedAvailabilityId) change({ selectedAvailabilityId: id }, true);
        },
      },
    });

  const openTypeSelector = () =>
    navigator.push({
      ..._navPages.SelectPreloaded,
      navTitle: Calendar.ttl_Types,
      pageProps: {
        data: types,
        selectedId: form.selectedTypeId,
        onSelect: ({ id }: { id: number }) => change({ selectedTypeId: id }),
      },
    });

  /** Leaves when the change is made; a failure, which the person was told of, keeps the form. */
  const leaveAfter = async (change: AppThunk<Promise<boolean>>): Promise<boolean> => {
    // In here change is the thunk handed in, not the function above that edits the form. Sending
    // stays on after success because the page is on its way out; a failure turns it off so that
    // the person can go on.
    setSending(true);
    const isDone = await dispatch(change);
    if (isDone) navigator.popPage(route);
    else setSending(false);
    return isDone;
  };

  const save = async () => {
    // The rating is asked for after the page has been popped, and not at all when saving failed.
    if (await leaveAfter(saveForm(form))) dispatch(askForRating(NpsTrigger.saveAvailability));
  };

  const clear = async () => {
    setAskingToClear(false);
    if (defaultKey && saved) await leaveAfter(clearSaved(defaultKey, saved));
  };

  // Follows the form and not the permission: somebody who may not see the kind field still gets
  // the weekly layout when the loaded availability is a weekly one.
  const isWeekly = isRecurring(form);
  // The two time fields are made once and placed in either layout, so both kinds edit the same
  // values and a time survives a change of kind.
  const startTime = (
    <DateTimeField
      testID="start-time-picker"
      mode="time"
      placeholder={TimesheetEditor.lbl_StartTime}
      value={form.startTime}
      onChange={(value) => change({ startTime: value })}
      style={formStyles.half}
    />
  );
  const endTime = (
    <DateTimeField
      testID="end-time-picker"
      mode="time"
      placeholder={TimesheetEditor.lbl_EndTime}
      value={form.endTime}
      onChange={(value) => change({ endTime: value })}
      style={formStyles.half}
    />
  );

  return (
    <>
      <ScreenContainer isScrollEnabled isWaiting={isFetching || isSending}>
        {canViewRecurring && (
          <SelectionField
            testID="availability-kind-button"
            hideErrorField
            placeholder={Calendar.lbl_Availability}
            value={availabilities[form.selectedAvailabilityId]!.label}
            goTo={openAvailabilitySelector}
            style={formStyles.field}
          />
        )}
        {isWeekly ? (
          <>
            <WeekDayPicker isUnderlined selectedDays={form.selectedWeekDays} onSelect={toggleWeekDay} />
            <View style={formStyles.row}>
              {startTime}
              {endTime}
            </View>
          </>
        ) : (
          <>
            <View style={formStyles.row}>
              <DateTimeField
                testID="start-day-picker"
                placeholder={TimesheetEditor.lbl_StartDay}
                value={form.startDay}
                onChange={setStartDay}
                style={formStyles.half}
              />
              {startTime}
            </View>
            <View style={formStyles.row}>
              <DateTimeField
                testID="end-day-picker"
                placeholder={TimesheetEditor.lbl_EndDay}
                value={form.endDay}
                onChange={(endDay) => change({ endDay }, true)}
                style={formStyles.half}
              />
              {endTime}
            </View>
          </>
        )}
        <SelectionField
          testID="availability-type-button"
          hideErrorField
          placeholder={AppCommon.str_Type}
          value={types.find(({ id }) => id === form.selectedTypeId)?.label}
          goTo={openTypeSelector}
          style={formStyles.field}
        />
        <View style={formStyles.buttons}>
          <Button testID="save" text={Common.btn_Save} onPress={save} />
          {defaultKey && (
            <Button
              testID="clear"
              isBordered
              text={Common.btn_Clear}
              isDisabled={!saved?.startDate || !saved.endDate}
              onPress={() => setAskingToClear(true)}
            />
          )}
        </View>
      </ScreenContainer>
      <AlertModal
        visible={isAskingToClear}
        textInModal="Do you want to erase your availability settings?"
        buttonProps={[
          {
            closeButtonText: Common.btn_Cancel,
            isBordered: true,
            methodButton: () => setAskingToClear(false),
          },
          { closeButtonText: Common.btn_Yes, methodButton: clear },
        ]}
        onRequestClose={() => setAskingToClear(false)}
      />
    </>
  );
}
