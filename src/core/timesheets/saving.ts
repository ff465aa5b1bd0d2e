import { actionTypes } from '@/core/actionTypes';
import { setErrorSettings } from '@/core/alert';
import { send } from '@/core/api/answer';
import { NotSentError } from '@/core/api/errors';
import { createTries, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { HttpMethod } from '@/core/codes';
import { isSame } from '@/core/helpers/records';
import type { AppThunk } from '@/core/store';
import { screenText } from '@/core/texts';

import { loadTimesheet } from './actions';
import { toPayload } from './payload';
import { timesheetRequest } from './requests';
import type { TimesheetPayload, TimesheetRecord } from './types';

interface Save {
  guidKey: string;
  /** Names the form that it came from. */
  seen: TimesheetRecord;
  payload: TimesheetPayload;
}

const saves = createTries<Save>((a, b) => a.guidKey === b.guidKey);

const toSet = <T>(list: readonly T[] | undefined, ...fields: (keyof T)[]) =>
  list?.map((entry) => fields.map((field) => entry[field]).join()).sort();

/** What counts. The order of the lists is the service's own, and it may name a new break anew. */
const toContent = ({ Breaks, Allowances, Attachments, ...payload }: TimesheetPayload) => ({
  ...payload,
  Breaks: toSet(Breaks, 'BreakStart', 'BreakEnd', 'IsPaid'),
  Allowances: toSet(Allowances, 'PayTypeGuidKey', 'Quantity'),
  Attachments: toSet(Attachments, 'ContentGuidKey', 'AttachmentTypeGuidKey'),
});

/** Whether sending this would change nothing. Lists and comments that aren't sent stay as they are. */
const holds = (record: TimesheetRecord, { Details, ...payload }: TimesheetPayload): boolean => {
  const now = toPayload(record);
  const { Comments = now.Details.Comments, ...details } = Details;
  const then = { ...now, ...payload, Details: { ...details, Comments: Comments?.trim() || null } };
  return isSame(toContent(now), toContent(then));
};

/**
 * Saves a timesheet that was loaded as `seen`. What somebody else has changed since would be undone, and people are
 * paid by it: `takeOver` then gets the timesheet as it is now. It shows it, and nothing is sent, or answers what to send
 * all the same.
 */
export const saveTimesheet = (
  guidKey: string,
  payload: TimesheetPayload,
  seen: TimesheetRecord,
  takeOver: (now: TimesheetRecord) => TimesheetPayload | undefined,
): AppThunk<Promise<unknown>> => {
  const { REQUEST } = actionTypes.TIMESHEET_AUTHORISATION.UPDATE_TIMESHEET;
  const update = { ...timesheetRequest(REQUEST, guidKey, HttpMethod.put), isSilent: true };
  const mine: Save = { guidKey, seen, payload };
  return saves.once(mine, (earlier) => async (dispatch) => {
    const now = await dispatch(loadTimesheet(REQUEST, guidKey));
    // What an earlier try has stored, whose answer was lost, is nobody else's change. One from another form doesn't show
    // in this one.
    const own = earlier.filter((each) => each.seen === seen);
    const known = [toPayload(seen), payload, ...own.map((each) => each.payload)];
    if (!known.some((each) => holds(now, each))) {
      const changed = takeOver(now);
      if (!changed) {
        dispatch(setErrorSettings(screenText('TimesheetEditor', 'msg_ChangedMeanwhile')));
        throw new NotSentError();
      }
      mine.payload = changed;
    }
    const isSaved: AppThunk<Promise<boolean>> = async () =>
      holds(await dispatch(loadTimesheet(REQUEST, guidKey)), mine.payload);
    return dispatch(tellAtEnd(orFindOut<unknown>(send({ ...update, body: mine.payload }), isSaved)));
  });
};
