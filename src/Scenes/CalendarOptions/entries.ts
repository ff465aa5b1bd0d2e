import { askToRepeat, createTries, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { CalendarEventStatus } from '@/core/codes';
import { lookIntoCalendar } from '@/core/common/calendar';
import { DateTimeHelper, toDay, toServer } from '@/core/dates';
import type { CalendarEvent } from '@/core/state/calendar';
import type { AppThunk } from '@/core/store';
import { fill } from '@/localisation/fill';
import { screenTexts } from '@/localisation/l';

/** What somebody says about their own time, as the calendar shows it once the service has it. */
export interface Entry {
  /** As of a calendar event. */
  type: number;
  /** Of leave: its type by name. */
  name?: string;
  /** "YYYY-MM-DDTHH:mm"; a weekly one has one time for each of its days. */
  times: readonly { start: string; end: string }[];
}

const { declined, unauthorised, cancelled } = CalendarEventStatus;
const isInForce = ({ Status }: CalendarEvent) =>
  ![declined, unauthorised, cancelled].some((s) => s === Status);

/** Whether the calendar holds the whole entry. */
const isStored =
  ({ type, name, times }: Entry): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const days = times.flatMap(({ start, end }) => [toDay(start), toDay(end)]).sort();
    const events = (await dispatch(lookIntoCalendar(days[0]!, days.at(-1)!))).filter(
      (event) =>
        event.Type === type && isInForce(event) && (!name || !event.ShiftType || event.ShiftType === name),
    );
    return times.every(({ start, end }) =>
      events.some(
        ({ DateTimeStart, DateTimeEnd }) =>
          toServer(DateTimeStart) === start && toServer(DateTimeEnd) === end,
      ),
    );
  };

const tries = createTries<Entry>(() => true);

/** For the same time the service takes what it is sent in place of what it has; for another one it would keep both. */
const hasOtherTime = (a: Entry, b: Entry) => JSON.stringify(a.times) !== JSON.stringify(b.times);

/**
 * Does `work`, which sends the entry, and answers `done` when only its answer was lost. The person is asked before an
 * entry joins one that was sent just before, went unanswered and may have arrived after all.
 */
export const enterOnce = <T>(entry: Entry, work: AppThunk<Promise<T>>, done: T): AppThunk<Promise<T>> =>
  tellAtEnd(
    tries.once(entry, (earlier) => async (dispatch) => {
      for (const other of earlier) {
        const mayStand = () => dispatch(isStored(other)).catch(() => true);
        if (hasOtherTime(other, entry) && (await mayStand())) {
          const { ttl_SendAnother, msg_SendAnother } = screenTexts.Calendar;
          const day = DateTimeHelper.formatDay(other.times[0]?.start, 'dddd D MMMM');
          await askToRepeat(ttl_SendAnother, fill(msg_SendAnother, day));
        }
      }
      const findOut = async () => ((await dispatch(isStored(entry))) ? done : undefined);
      return dispatch(orFindOut(work, findOut));
    }),
  );

/** Does `work`, which ends an entry of these days. When its answer is lost, the calendar tells whether it still stands. */
export const endEntry = (
  guidKey: string | null,
  firstDay: string,
  lastDay: string,
  work: AppThunk<Promise<unknown>>,
): AppThunk<Promise<unknown>> =>
  tellAtEnd(
    orFindOut(work, async (dispatch) => {
      const events = await dispatch(lookIntoCalendar(firstDay, lastDay));
      const stands = events.some(
        (event) => event.GuidKey === guidKey && isInForce(event) && !event.IsCancellationRequested,
      );
      return stands ? undefined : true;
    }),
  );
