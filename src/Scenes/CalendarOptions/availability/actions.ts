/*
 * Loads, saves and erases availabilities, and finds the types that can be chosen for one. The
 * lower thunks talk to the service and reject when that fails; saveForm and clearSaved, which the
 * editor uses, wrap them in settle and resolve with a boolean instead. Reading turns a record into
 * a form, and saving checks the form before it becomes a payload.
 */
import { setErrorSettings } from '@/core/alert';
import { analyticsActions } from '@/core/analytics';
import { asList, load, loadRecord, refuse, send } from '@/core/api/answer';
import { orGone, tellAtEnd } from '@/core/api/outcome';
import { CalendarEventType } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { mergeDayTime } from '@/core/dates';
import type { AppThunk } from '@/core/store';
import { screenTexts } from '@/localisation/l';

import { enterOnce } from '../entries';
import {
  collectData,
  isRecurring,
  toEntry,
  toForm,
  validateFormData,
  type AvailabilityForm,
  type TypeOption,
} from './form';
import * as requests from './requests';

export const getAvailability =
  (guidKey: string): AppThunk<Promise<requests.AvailabilityRecord>> =>
  async (dispatch) => {
    const record = await dispatch(load(requests.get(guidKey)));
    // The service may send null for the days, while toForm hands them on as a list, so they are
    // made an empty one here. The cast covers the other fields, which are passed on as they came.
    return { ...record, RecurringDays: record.RecurringDays ?? [] } as requests.AvailabilityRecord;
  };

/** The stored time, by which an availability is erased, whatever the fields say by then. */
export type SavedTime = Pick<requests.AvailabilitySpan, 'startDate' | 'endDate'>;

export const loadForm =
  (guidKey: string): AppThunk<Promise<{ form: AvailabilityForm; saved: SavedTime }>> =>
  async (dispatch, getState) => {
    const record = await dispatch(getAvailability(guidKey));
    const form = toForm(record, getState().calendarReducer.selectedDay);
    // Taken from the time fields, because those hold the stored date-times for both kinds. The day
    // fields of a weekly one hold the selected day of the calendar instead.
    return { form, saved: { startDate: form.startTime, endDate: form.endTime } };
  };

export const getAvailabilityTypes =
  (dateStart?: string | null, dateEnd?: string | null): AppThunk<Promise<requests.AvailabilityType[]>> =>
  async (dispatch) => {
    const request = requests.getAvailabilityTypes(dateStart, dateEnd);
    return asList((await dispatch(loadRecord(request))).AvailabilityTypes);
  };

const getLocalTypes = (): AppThunk<TypeOption[]> => (_dispatch, getState) => {
  const { HidePreferredAvailability } = getState().systemSettingsReducer;
  const texts = screenTexts.Calendar;
  const options = [
    { id: CalendarEventType.available, label: texts.str_CalendarTypes_available, isEnabled: true },
    { id: CalendarEventType.unavailable, label: texts.str_CalendarTypes_unavailable, isEnabled: true },
    { id: CalendarEventType.preferred, label: texts.str_CalendarTypes_preferred, isEnabled: true },
  ];
  return options.filter(({ id }) => id !== CalendarEventType.preferred || !HidePreferredAvailability);
};

/** What can be chosen for the days of the form. Never rejects: without the company's types there are the usual ones. */
export const fetchTypes =
  (form: AvailabilityForm): AppThunk<Promise<TypeOption[]>> =>
  async (dispatch, getState) => {
    if (!getState().userReducer.availabilityTypesSupported) {
      return dispatch(getLocalTypes());
    }
    // A weekly form gives no period, so both arguments are undefined and the request goes out
    // without dates. A single one from 2 March 08:00 till 17:00 sends both ends, each merged from
    // its day field and its time field.
    const period = isRecurring(form)
      ? []
      : [mergeDayTime(form.startDay, form.startTime), mergeDayTime(form.endDay, form.endTime)];
    try {
      const types = await dispatch(getAvailabilityTypes(...period));
      return types.map(({ CalendarType, Name, Disabled }) => ({
        id: CalendarType,
        label: Name,
        isEnabled: !Disabled,
      }));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return dispatch(getLocalTypes());
    }
  };

const logSubmission =
  (success: boolean): AppThunk =>
  (dispatch) => {
    const { events, screens, logEvent } = analyticsActions;
    void dispatch(logEvent(events.availabilitySubmitted, { screen: screens.availability, success }));
  };

export const saveAvailability =
  (payload: requests.AvailabilityPayload): AppThunk<Promise<void>> =>
  async (dispatch) => {
    try {
      // Marked silent on a copy, so the request made by requests.save stays as it is for other
      // uses.
      const request = { ...requests.save(payload), isSilent: true };
      await dispatch(enterOnce<unknown>(toEntry(payload), send(request), true));
    } catch (error) {
      // The failure is logged and then thrown on; swallowing it here would make settle report a
      // save that never happened.
      dispatch(logSubmission(false));
      throw error;
    }
    dispatch(logSubmission(true));
  };

/** Erases what was said about the span, which is that of the availability with the key. */
export const clearAvailability =
  (span: requests.AvailabilitySpan, guidKey: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const clear: AppThunk<Promise<unknown>> = async () => {
      const answer = await dispatch(send({ ...requests.clear(span), isSilent: true }));
      // Anything but a literal true in Success, a missing answer included, counts as refused.
      return answer?.Success === true || dispatch(refuse(answer, true));
    };
    // The span says what to erase, while the key serves only the reading request that orGone gets
    // along with the work.
    await dispatch(tellAtEnd(orGone(clear, requests.get(guidKey))));
  };

/** Resolves with whether it is done; if not, the person has been told. */
const settle =
  (work: AppThunk<Promise<void>>): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    // Turns each rejection into false after reporting it, so callers need no catch of their own.
    try {
      await dispatch(work);
      return true;
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return false;
    }
  };

export const saveForm =
  (form: AvailabilityForm): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // A mistake in the form is shown and ends the save before anything is sent. False keeps the
    // editor open, just as a failed request does.
    const mistake = validateFormData(form, screenTexts);
    if (mistake) {
      dispatch(setErrorSettings(mistake));
      return false;
    }
    return dispatch(settle(saveAvailability(collectData(form, getState().userReducer.guidKey))));
  };

export const clearSaved =
  (guidKey: string, saved: SavedTime): AppThunk<Promise<boolean>> =>
  (dispatch, getState) =>
    dispatch(
      settle(clearAvailability({ employeeGuidKey: getState().userReducer.guidKey, ...saved }, guidKey)),
    );
