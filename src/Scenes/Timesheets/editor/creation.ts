import { loadList, send } from '@/core/api/answer';
import { askToRepeat, createTries, orFindOut, tellAtEnd } from '@/core/api/outcome';
import type { RequestTerms } from '@/core/api/types';
import { TimesheetType } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { toDay, toServer } from '@/core/dates';
import type { AppThunk } from '@/core/store';
import type { TimesheetPayload } from '@/core/timesheets/types';
import { screenTexts } from '@/localisation/l';

import * as requests from './requests';

/*
 * A timesheet is paid, so none may be made twice, whatever became of the answer. Before one is sent, it is noted which
 * are there already: what stands at its times afterwards and wasn't there before is the one that was made.
 */

/** Nobody should wait long for a note that is hardly ever needed. */
const NOTE_PATIENCE = 3_000;
const SEARCH_PATIENCE = 10_000;

/** An editor from its opening to its closing. It makes one timesheet, also when its times are corrected on the way. */
export interface Visit {
  isOpen: () => boolean;
}

interface Attempt {
  visit: Visit;
  payload: TimesheetPayload;
  /** The keys of the timesheets that were there before; unknown when they didn't come in time. */
  before?: readonly string[];
}

interface Listed {
  key: string;
  start: string;
  end: string;
}

const isSameTime = (a: TimesheetPayload, b: TimesheetPayload) =>
  a.DTAStart === b.DTAStart && a.DTAEnd === b.DTAEnd;

const tries = createTries<Attempt>(
  (a, b) =>
    a.payload.EmployeeGuidKey === b.payload.EmployeeGuidKey &&
    (a.visit === b.visit || isSameTime(a.payload, b.payload)),
);

const isOwn =
  ({ EmployeeGuidKey }: TimesheetPayload): AppThunk<boolean> =>
  (_dispatch, getState) =>
    EmployeeGuidKey === getState().userReducer.guidKey;

/** The employee's timesheets of the days of these attempts; undefined when they can't be had. */
const list =
  (attempts: readonly Attempt[], timeoutMs: number): AppThunk<Promise<Listed[] | undefined>> =>
  async (dispatch) => {
    const { payload } = attempts[0]!;
    const days = [...new Set(attempts.map((one) => toDay(one.payload.DTAStart)))].sort();
    const terms: RequestTerms = { isSilent: true, timeoutMs };
    try {
      if (dispatch(isOwn(payload))) {
        const own = await dispatch(
          loadList({ ...requests.findOwnTimesheets(days[0]!, days.at(-1)!), ...terms }),
        );
        return own.map((entry) => ({
          key: entry.TimesheetGuidKey,
          start: toServer(entry.AdjustedDateTimeStart),
          end: toServer(entry.AdjustedDateTimeEnd),
        }));
      }
      const { unauthorised, authorised } = TimesheetType;
      const lists = await Promise.all(
        days
          .flatMap((date) =>
            [unauthorised, authorised].map((type) => requests.findTimesheets({ date, type })),
          )
          .map((request) => dispatch(loadList({ ...request, ...terms }))),
      );
      return lists
        .flat()
        .filter(({ EmployeeGuidKey }) => EmployeeGuidKey === payload.EmployeeGuidKey)
        .map((row) => ({
          key: row.TimesheetGuidKey ?? '',
          start: toServer(row.DTAStart),
          end: toServer(row.DTAEnd),
        }));
    } catch (error) {
      CrashReporter.notifyDefect(error);
      return undefined;
    }
  };

const isAtTimesOf =
  ({ start, end }: Listed) =>
  ({ payload }: Attempt) =>
    start === payload.DTAStart && end === payload.DTAEnd;

/** The key of the one that these attempts have made. */
const findMade = (attempts: readonly Attempt[], listed: readonly Listed[] = []): string | undefined =>
  listed.find((one) =>
    attempts.filter(isAtTimesOf(one)).some(({ before }) => before && !before.includes(one.key)),
  )?.key;

/** Whether it is certain that these attempts, of which nothing was found, have made nothing. */
const haveMadeNothing =
  (attempts: readonly Attempt[], listed: readonly Listed[] | undefined): AppThunk<boolean> =>
  (dispatch) =>
    // Managers see the timesheets of others only as far as their filters let them.
    dispatch(isOwn(attempts[0]!.payload)) &&
    listed !== undefined &&
    listed.every((one) => attempts.filter(isAtTimesOf(one)).every(({ before }) => before));

/** Stores a new timesheet. When an earlier try may have made it, that one is looked for and takes the payload. */
export function createOnce(payload: TimesheetPayload, visit: Visit): AppThunk<Promise<unknown>> {
  const mine: Attempt = { visit, payload };
  const { msg_CreationUnknown, ttl_CreateAgain, msg_CreateAgain } = screenTexts.TimesheetEditor;

  const create =
    (earlier: readonly Attempt[]): AppThunk<Promise<unknown>> =>
    async (dispatch) => {
      const isFirst = earlier.length === 0;
      const listed = await dispatch(list([mine, ...earlier], isFirst ? NOTE_PATIENCE : SEARCH_PATIENCE));
      const madeKey = findMade(earlier, listed);
      mine.before = listed?.map(({ key }) => key).filter((key) => key !== madeKey);
      if (madeKey) {
        return dispatch(send({ ...requests.createNewTimesheet(payload, madeKey), isSilent: true }));
      }
      if (!isFirst && !dispatch(haveMadeNothing(earlier, listed))) {
        await askToRepeat(ttl_CreateAgain, msg_CreateAgain);
      }
      return dispatch(
        orFindOut<unknown>(send({ ...requests.createNewTimesheet(payload), isSilent: true }), async () =>
          findMade([mine], mine.before && (await dispatch(list([mine], SEARCH_PATIENCE)))),
        ),
      );
    };

  return tellAtEnd(tries.once(mine, create, visit.isOpen), msg_CreationUnknown);
}
