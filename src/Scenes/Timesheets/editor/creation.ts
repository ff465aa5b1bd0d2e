import { loadList, send } from '@/core/api/answer';
import { askToRepeat, createTries, lookUp, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { TimesheetType } from '@/core/codes';
import { CrashReporter } from '@/core/crashReporter';
import { DateTimeHelper, toDay, toServer } from '@/core/dates';
import { isSame } from '@/core/helpers/records';
import type { AppThunk } from '@/core/store';
import type { TimesheetPayload } from '@/core/timesheets/types';
import { fill } from '@/localisation/fill';
import { screenTexts } from '@/localisation/l';

import * as requests from './requests';

/*
 * A timesheet is paid, so none may be made twice, whatever became of the answer. While the form is filled in, it is noted
 * which are there already: what stands at its times afterwards and wasn't there before is the one that was made.
 */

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
  /** The keys of the timesheets that were there before, unless they can't be had. Nobody waits for them in vain. */
  before?: Promise<readonly string[] | undefined>;
}

/** Times that are corrected in the form still overlap those of the last try. */
const isSameShift = ({ visit, payload: a }: Attempt, { visit: next, payload: b }: Attempt): boolean =>
  a.EmployeeGuidKey === b.EmployeeGuidKey &&
  ((a.DTAStart === b.DTAStart && a.DTAEnd === b.DTAEnd) ||
    (visit === next && a.DTAStart! < b.DTAEnd! && b.DTAStart! < a.DTAEnd!));

const tries = createTries(isSameShift);

/** In one form another shift can be entered after a try, whose timesheet may stay then. */
const forms = createTries<Attempt>((a, b) => a.visit === b.visit);

/** One employee's timesheets of these days; undefined when they can't be had. */
const list = (places: readonly Place[]) =>
  lookUp<Promise<Listed[] | undefined>>(async (dispatch, getState) => {
    const { EmployeeGuidKey: employeeKey } = places[0]!;
    const days = [...new Set(places.map(({ DTAStart }) => toDay(DTAStart)))].sort();
    const { userReducer, accessLevelPermissionsReducer: can } = getState();
    try {
      if (employeeKey === userReducer.guidKey) {
        const own = await dispatch(loadList(requests.findOwnTimesheets(days[0]!, days.at(-1)!)));
        return own.map((entry) => ({
          key: entry.TimesheetGuidKey,
          start: toServer(entry.AdjustedDateTimeStart),
          end: toServer(entry.AdjustedDateTimeEnd),
        }));
      }
      if (!can.canViewTimesheetAuthorization) {
        return undefined;
      }
      const { unauthorised, authorised } = TimesheetType;
      const lists = await Promise.all(
        days
          .flatMap((date) =>
            [unauthorised, authorised].map((type) => requests.findTimesheets({ date, type })),
          )
          .map((request) => dispatch(loadList(request))),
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
  });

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

/** The key of the one that these attempts have made. */
async function findMade(attempts: readonly Attempt[], listed: readonly Listed[] = []) {
  for (const { payload, before } of attempts) {
    const known = await before;
    const made = listed.find(
      ({ key, start, end }) =>
        known && !known.includes(key) && start === payload.DTAStart && end === payload.DTAEnd,
    );
    if (made) return made.key;
  }
  return undefined;
}

/** Sends a new timesheet. When an earlier try may have made it, that one is looked for and takes the payload. */
const create =
  (mine: Attempt, earlier: readonly Attempt[]): AppThunk<Promise<unknown>> =>
  async (dispatch) => {
    const { payload, visit } = mine;
    const isFirst = earlier.length === 0;
    const listing = dispatch(
      isFirst ? noteExisting(visit, payload) : list([payload, ...earlier.map((one) => one.payload)]),
    );
    const keysWithout = async (madeKey?: string) =>
      (await listing)?.map(({ key }) => key).filter((key) => key !== madeKey);
    mine.before = keysWithout();
    if (!isFirst) {
      const madeKey = await findMade(earlier, await listing);
      if (madeKey) {
        mine.before = keysWithout(madeKey);
        // It holds all that was sent, and perhaps what a manager has decided since.
        const isStored = earlier.every((one) => isSame(one.payload, payload));
        return (
          isStored || dispatch(send({ ...requests.createNewTimesheet(payload, madeKey), isSilent: true }))
        );
      }
      // One that can't be found may still be on its way to the list.
      const { ttl_CreateAgain, msg_CreateAgain } = screenTexts.TimesheetEditor;
      await askToRepeat(ttl_CreateAgain, msg_CreateAgain);
    }
    return dispatch(
      orFindOut<unknown>(send({ ...requests.createNewTimesheet(payload), isSilent: true }), async () =>
        findMade([mine], await dispatch(list([payload]))),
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
      const others = earlier.filter((one) => !isSameShift(one, mine));
      if (others.length > 0) {
        const { ttl_CreateForOther, msg_CreateForOther } = screenTexts.TimesheetEditor;
        const names = new Set(
          others.map(({ employeeName: name, payload: { DTAStart: start, DTAEnd: end } }) => {
            const day = DateTimeHelper.formatDay(start, 'ddd D MMM');
            return `${name} (${day}, ${DateTimeHelper.formatTimeRange(start, end)})`;
          }),
        );
        await askToRepeat(ttl_CreateForOther, fill(msg_CreateForOther, [...names].join(', ')));
      }
      return dispatch(tries.once(mine, (same) => create(mine, same), visit.isOpen));
    });
    return dispatch(tellAtEnd(work, screenTexts.TimesheetEditor.msg_CreationUnknown));
  };
