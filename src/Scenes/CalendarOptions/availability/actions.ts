import { analyticsActions } from '@/core/analytics';
import { asList, load, refuse, send } from '@/core/api/answer';
import type { AppThunk } from '@/core/store';

import * as requests from './requests';

export const getAvailability =
  (guidKey: string): AppThunk<Promise<requests.AvailabilityRecord>> =>
  async (dispatch) => {
    const record = await dispatch(load(requests.get(guidKey)));
    return { ...record, RecurringDays: record.RecurringDays ?? [] } as requests.AvailabilityRecord;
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
      await dispatch(send(requests.save(payload)));
    } catch (error) {
      dispatch(logSubmission(false));
      throw error;
    }
    dispatch(logSubmission(true));
  };

/** Erases what was said about the span. */
export const clearAvailability =
  (span: requests.AvailabilitySpan): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const answer = await dispatch(send(requests.clear(span)));
    if (answer?.Success !== true) {
      dispatch(refuse(answer));
    }
  };

export const getAvailabilityTypes =
  (dateStart?: string | null, dateEnd?: string | null): AppThunk<Promise<requests.AvailabilityType[]>> =>
  async (dispatch) => {
    const { AvailabilityTypes } = await dispatch(load(requests.getAvailabilityTypes(dateStart, dateEnd)));
    return asList(AvailabilityTypes);
  };
