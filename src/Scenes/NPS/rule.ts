import { DateTimeHelper } from '@/core/dates';
import { CustomStorage } from '@/core/storage';

const LEAST_SESSIONS = 10;
const LEAST_DAYS = 30;
const LEAST_CLOCK_INS = 20;
const MONTHS_BETWEEN_SURVEYS = 3;

/** What the phone has counted, under the names it is stored by. */
export const COUNTERS = [
  CustomStorage.sessionsCount,
  CustomStorage.startDayTimestamp,
  CustomStorage.npsReceivedTimestamp,
  CustomStorage.successfulClockInsCount,
] as const;

export type Counters = Partial<Record<(typeof COUNTERS)[number], string | null>>;

/** A text that is no number meets no condition. */
export const getConditions = ({
  sessionsCount,
  startDayTimestamp,
  npsReceivedTimestamp,
  successfulClockInsCount,
}: Counters) => ({
  hasEnoughSessions: Number(sessionsCount) >= LEAST_SESSIONS,
  workedEnoughDays:
    !!startDayTimestamp && DateTimeHelper.getDaysDiff(Date.now(), startDayTimestamp) >= LEAST_DAYS,
  hasReceivedNpsSurvey:
    !!npsReceivedTimestamp &&
    DateTimeHelper.getMonthsDiff(Date.now(), npsReceivedTimestamp) < MONTHS_BETWEEN_SURVEYS,
  hasEnoughSuccessfulClockIns: Number(successfulClockInsCount) >= LEAST_CLOCK_INS,
});

/** Only people who know the app well are asked, and not all the time. */
export const isTimeForSurvey = (counters: Counters): boolean => {
  const conditions = getConditions(counters);
  return (
    conditions.hasEnoughSessions &&
    conditions.workedEnoughDays &&
    conditions.hasEnoughSuccessfulClockIns &&
    !conditions.hasReceivedNpsSurvey
  );
};
