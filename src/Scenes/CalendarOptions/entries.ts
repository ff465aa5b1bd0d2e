import { askToRepeat, createTries, orFindOut, tellAtEnd } from '@/core/api/outcome';
import { CalendarEventType } from '@/core/codes';
import { lookIntoCalendar } from '@/core/common/calendar';
import { DateTimeHelper, toDay, toServer } from '@/core/dates';
import { isSame } from '@/core/helpers/records';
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

/** Whether the calendar holds the whole entry. */
const isStored =
  ({ type, name, times }: Entry): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const days = times.flatMap(({ start, end }) => [toDay(start), toDay(end)]).sort();
    const events = (await dispatch(lookIntoCalendar(days[0]!, days.at(-1)!))).filter(
      ({ Type, ShiftType }) => Type === type && (!name || !ShiftType || ShiftType === name),
    );
    return times.every(({ start, end }) =>
      events.some(
        ({ DateTimeStart, DateTimeEnd }) =>
          toServer(DateTimeStart) === start && toServer(DateTimeEnd) === end,
      ),
    );
  };

const isLeave = ({ type }: Entry) => type === CalendarEventType.leave;

/** Leave and availability don't wait for each other. */
const tries = createTries<Entry>((a, b) => isLeave(a) === isLeave(b));

/** There is nothing to ask about these, though the next one may have waited for them. */
const answered = new WeakSet<Entry>();

/**
 * Does `work`, which sends the entry, and answers `done` when only its answer was lost. The person is asked before an
 * entry joins one that was sent just before, went unanswered and may have arrived after all.
 */
export const enterOnce = <T>(entry: Entry, work: AppThunk<Promise<T>>, done: T): AppThunk<Promise<T>> =>
  tellAtEnd(
    tries.once(entry, (earlier) => async (dispatch) => {
      for (const other of earlier) {
        // For the same time the service takes what it is sent in place of what it has.
        const isReplaced = isSame(other.times, entry.times);
        if (!answered.has(other) && !isReplaced && (await dispatch(isStored(other)).catch(() => true))) {
          const { ttl_SendAnother, msg_SendAnother } = screenTexts.Calendar;
          const day = DateTimeHelper.formatDay(other.times[0]?.start, 'dddd D MMMM');
          await askToRepeat(ttl_SendAnother, fill(msg_SendAnother, day));
        }
      }
      const findOut = async () => (await dispatch(isStored(entry))) && done;
      const result = await dispatch(orFindOut(work, findOut));
      answered.add(entry);
      return result;
    }),
  );
