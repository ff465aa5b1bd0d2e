import { useRef, useState } from 'react';
import { View } from 'react-native';

import { AlertModal } from '@/components/AlertModal';
import { Button } from '@/components/Button';
import { DateTimeField } from '@/components/DateTimeField';
import { ListError } from '@/components/ListPage';
import { ScreenContainer } from '@/components/ScreenContainer';
import { SelectionField } from '@/components/SelectionField';
import { setErrorSettings } from '@/core/alert';
import { CalendarEventType, NpsTrigger } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { mergeDayTime } from '@/core/dates';
import { useLatest } from '@/core/helpers/latest';
import { useAppDispatch, useAppSelector, useVisit } from '@/core/hooks';
import { askForRating } from '@/core/rating';
import { screenTexts, useScreenTexts } from '@/localisation/l';
import { _navPages } from '@/navigation/pages';
import type { ScreenProps } from '@/navigation/screenProps';

import { formStyles } from '../formStyles';
import { clearAvailability, getAvailability, getAvailabilityTypes, saveAvailability } from './actions';
import {
  AvailabilityKind,
  collectData,
  isRecurring,
  moveStartDay,
  toForm,
  toNewForm,
  validateFormData,
  type AvailabilityForm,
} from './form';
import { WeekDayPicker } from './WeekDayPicker';

interface TypeOption {
  id: number;
  label: string;
  isEnabled: boolean;
}

interface AvailabilityEditorProps extends Pick<ScreenProps, 'navigator' | 'route'> {
  /** The availability to change; null makes a new one. */
  defaultKey?: string | null;
}

/** When somebody can or can't work, once or every week. */
export function AvailabilityEditor({ defaultKey = null, navigator, route }: AvailabilityEditorProps) {
  const dispatch = useAppDispatch();
  const { AppCommon, Calendar, Common, LeaveRequest, TimesheetEditor } = useScreenTexts();
  const guidKey = useAppSelector((state) => state.userReducer.guidKey);
  const hasServerTypes = useAppSelector((state) => state.userReducer.availabilityTypesSupported);
  const selectedDay = useAppSelector((state) => state.calendarReducer.selectedDay);
  const isPreferredHidden = useAppSelector((state) => state.systemSettingsReducer.HidePreferredAvailability);
  const canViewRecurring = useAppSelector(
    (state) => state.accessLevelPermissionsReducer.canViewRecurringAvailability,
  );

  const [form, setForm] = useState<AvailabilityForm | null>(() =>
    defaultKey ? null : toNewForm(selectedDay),
  );
  const [types, setTypes] = useState<TypeOption[]>([]);
  const [saved, setSaved] = useState<{ startDate: string; endDate: string } | null>(null);
  const [hasFailed, setFailed] = useState(false);
  const [isFetching, setFetching] = useState(true);
  const [isSending, setSending] = useState(false);
  const [isAskingToClear, setAskingToClear] = useState(false);
  const latest = useLatest();

  /** The form as it is now, for what comes back from a page that was opened earlier. */
  const current = useRef(form);
  const update = (next: AvailabilityForm) => {
    current.current = next;
    setForm(next);
  };

  const getLocalTypes = (): TypeOption[] => {
    const texts = screenTexts.Calendar;
    const options = [
      { id: CalendarEventType.available, label: texts.str_CalendarTypes_available, isEnabled: true },
      { id: CalendarEventType.unavailable, label: texts.str_CalendarTypes_unavailable, isEnabled: true },
      { id: CalendarEventType.preferred, label: texts.str_CalendarTypes_preferred, isEnabled: true },
    ];
    return options.filter(({ id }) => id !== CalendarEventType.preferred || !isPreferredHidden);
  };

  const fetchTypes = async (of: AvailabilityForm): Promise<TypeOption[]> => {
    if (!hasServerTypes) return getLocalTypes();
    const period = isRecurring(of)
      ? []
      : [mergeDayTime(of.startDay, of.startTime), mergeDayTime(of.endDay, of.endTime)];
    try {
      const loaded = await dispatch(getAvailabilityTypes(...period));
      return loaded.map(({ CalendarType, Name, Disabled }) => ({
        id: CalendarType,
        label: Name,
        isEnabled: !Disabled,
      }));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return getLocalTypes();
    }
  };

  /** Shows the form with the types that can be chosen for it, and drops a choice that no longer can. */
  const takeWithTypes = async (next: AvailabilityForm, isNewest: () => boolean) => {
    const list = await fetchTypes(next);
    if (!isNewest()) return;
    const shown = current.current ?? next;
    const isKept = list.some(({ id, isEnabled }) => id === shown.selectedTypeId && isEnabled);
    setTypes(list);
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
    try {
      const loaded = toForm(await dispatch(getAvailability(defaultKey)), selectedDay);
      if (isNewest()) setSaved({ startDate: loaded.startTime, endDate: loaded.endTime });
      await takeWithTypes(loaded, isNewest);
    } catch (error) {
      CrashReporter.notifyDefect(error);
      if (isNewest()) setFailed(true);
    }
  };

  useVisit(() => void initForm());

  if (hasFailed) return <ListError onRetry={initForm} />;
  if (!form) return <ScreenContainer isFetching />;

  /** Types depend on the kind and the days, not on the times. */
  const change = (changes: Partial<AvailabilityForm>, shouldRefreshTypes = false) => {
    const next = { ...current.current!, ...changes };
    update(next);
    if (shouldRefreshTypes) {
      setFetching(true);
      void takeWithTypes(next, latest.ask());
    }
  };

  const setStartDay = (startDay: string) => change(moveStartDay(current.current!, startDay), true);

  const toggleWeekDay = (day: number) => {
    const days = form.selectedWeekDays;
    change({ selectedWeekDays: days.includes(day) ? days.filter((other) => other !== day) : [...days, day] });
  };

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

  /** Sends a change and leaves when it is made; a failure, which the person was told of, keeps the form. */
  const leaveAfter = async (send: () => Promise<void>): Promise<boolean> => {
    setSending(true);
    try {
      await send();
    } catch (error) {
      CrashReporter.notifyDefect(error);
      setSending(false);
      return false;
    }
    navigator.popPage(route);
    return true;
  };

  const save = async () => {
    const mistake = validateFormData(form, screenTexts);
    if (mistake) {
      dispatch(setErrorSettings(mistake));
      return;
    }
    const isSaved = await leaveAfter(() => dispatch(saveAvailability(collectData(form, guidKey))));
    if (isSaved) dispatch(askForRating(NpsTrigger.saveAvailability));
  };

  // The time that was loaded, not the one in the fields: that may be another availability's by now.
  const clear = async () => {
    setAskingToClear(false);
    if (saved) await leaveAfter(() => dispatch(clearAvailability({ employeeGuidKey: guidKey, ...saved })));
  };

  const isWeekly = isRecurring(form);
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
