import { loadList, send } from '@/core/api/answer';
import { askToRepeat, createTries, orFindOut, tellAtEnd } from '@/core/api/outcome';
import type { RequestTerms } from '@/core/api/types';
import { TimesheetType } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { toDay, toServer } from '@/core/dates';
import { atMost } from '@/core/helpers/atMost';
import type { AppThunk } from '@/core/store';
import type { TimesheetPayload } from '@/core/timesheets/types';
import { fill } from '@/localisation/fill';
import { screenTexts } from '@/localisation/l';

import * as requests from './requests';

/*
 * A timesheet is paid, so none may be made twice, whatever became of the answer. While the form is filled in, it is
 * noted which are there already: what stands at its times afterwards and wasn't there before is the one that was made.
 */

/** Nobody should wait long for a note that is hardly ever needed. */
const NOTE_PATIENCE = 3_000;
const SEARCH_PATIENCE = 10_000;

/** Whose timesheets of which day. */
type Place = Pick<TimesheetPayload, 'EmployeeGuidKey' | 'DTAStart'>;

interface Listed {
  key: string;
  start: string;
  end: string;
}

/** An editor from its opening to its closing. It makes one timesheet, also when its times are corrected on the way. */
export interface Visit {
  isOpen: () => boolean;
  /** The timesheets that were there when the form came to this place. */
  note?: { of: string; listed: Promise<Listed[] | undefined> };
}

interface Attempt {
  visit: Visit;
  payload: TimesheetPayload;
  employeeName: string | undefined;
  /** The keys of the timesheets that were there before; unknown when they didn't come in time. */
  before?: readonly string[];
}

const isSameTime = (a: TimesheetPayload, b: TimesheetPayload) =>
  a.DTAStart === b.DTAStart && a.DTAEnd === b.DTAEnd;

const tries = createTries<Attempt>(
  (a, b) =>
    a.payload.EmployeeGuidKey === b.payload.EmployeeGuidKey &&
    (a.visit === b.visit || isSameTime(a.payload, b.payload)),
);

/** In one form somebody else can be chosen after a try, whose timesheet may stay then. */
const forms = createTries<Attempt>((a, b) => a.visit === b.visit);

const isOwn =
  ({ EmployeeGuidKey }: Place): AppThunk<boolean> =>
  (_dispatch, getState) =>
    EmployeeGuidKey === getState().userReducer.guidKey;

/** One employee's timesheets of these days; undefined when they can't be had. */
const list =
  (places: readonly Place[]): AppThunk<Promise<Listed[] | undefined>> =>
  async (dispatch) => {
    const { EmployeeGuidKey: employeeKey } = places[0]!;
    const days = [...new Set(places.map(({ DTAStart }) => toDay(DTAStart)))].sort();
    const terms: RequestTerms = { isSilent: true, timeoutMs: SEARCH_PATIENCE };
    try {
      if (dispatch(isOwn(places[0]!))) {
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
        .filter(({ EmployeeGuidKey }) => EmployeeGuidKey === employeeKey)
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

/** Asks once for each place, unless there was no answer. */
export const noteExisting =
  (visit: Visit, place: Place): AppThunk<Promise<Listed[] | undefined>> =>
  (dispatch) => {
    const of = `${place.EmployeeGuidKey} ${toDay(place.DTAStart)}`;
    if (visit.note?.of !== of) {
      const note = { of, listed: dispatch(list([place])) };
      visit.note = note;
      void note.listed.then((listed) => {
        if (!listed && visit.note === note) visit.note = undefined;
      });
    }
    return visit.note.listed;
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

const payloadsOf = (attempts: readonly Attempt[]) => attempts.map(({ payload }) => payload);

/** Sends a new timesheet. When an earlier try may have made it, that one is looked for and takes the payload. */
const create =
  (mine: Attempt, earlier: readonly Attempt[]): AppThunk<Promise<unknown>> =>
  async (dispatch) => {
    const { payload, visit } = mine;
    const isFirst = earlier.length === 0;
    const listed = await (isFirst
      ? atMost(dispatch(noteExisting(visit, payload)), NOTE_PATIENCE)
      : dispatch(list(payloadsOf([mine, ...earlier]))));
    const madeKey = findMade(earlier, listed);
    mine.before = listed?.map(({ key }) => key).filter((key) => key !== madeKey);
    if (madeKey) {
      return dispatch(send({ ...requests.createNewTimesheet(payload, madeKey), isSilent: true }));
    }
    if (!isFirst && !dispatch(haveMadeNothing(earlier, listed))) {
      const { ttl_CreateAgain, msg_CreateAgain } = screenTexts.TimesheetEditor;
      await askToRepeat(ttl_CreateAgain, msg_CreateAgain);
    }
    return dispatch(
      orFindOut<unknown>(send({ ...requests.createNewTimesheet(payload), isSilent: true }), async () =>
        findMade([mine], mine.before && (await dispatch(list([payload])))),
      ),
    );
  };

/** Stores a new timesheet, once. */
export const createOnce =
  (payload: TimesheetPayload, visit: Visit): AppThunk<Promise<unknown>> =>
  (dispatch, getState) => {
    const { EmployeeName: employeeName } = getState().timesheetEditorReducer.employee;
    const mine: Attempt = { visit, payload, employeeName };
    const work = forms.once(mine, (earlier) => async () => {
      const others = earlier.filter((one) => one.payload.EmployeeGuidKey !== payload.EmployeeGuidKey);
      if (others.length > 0) {
        const { ttl_CreateForOther, msg_CreateForOther } = screenTexts.TimesheetEditor;
        const names = new Set(others.map((one) => one.employeeName));
        await askToRepeat(ttl_CreateForOther, fill(msg_CreateForOther, [...names].join(', ')));
      }
      return dispatch(tries.once(mine, (same) => create(mine, same), visit.isOpen));
    });
    return dispatch(tellAtEnd(work, screenTexts.TimesheetEditor.msg_CreationUnknown));
  };
