import { ClockingStatus } from '@/core/codes';
import type { ClockingStatusRecord } from '@/core/state/clocking';
import { http } from '@/platform/http';

const codes = { off: ClockingStatus.notWorking, work: ClockingStatus.working, break: ClockingStatus.onBreak };

/** What the service says of a shift of which an hour is worked. */
export const status = (state: keyof typeof codes, TimesheetGuidKey = 'shift'): ClockingStatusRecord => ({
  Status: codes[state],
  Roster: {
    RosterStart: null,
    RosterEnd: null,
    RosterBreakStart: null,
    RosterBreakEnd: null,
    TotalRosterSeconds: 7200,
    TotalRosterBreakSeconds: 0,
  },
  Timesheet: {
    TimesheetGuidKey,
    TimesheetStart: '2026-07-06T06:00',
    TimesheetEnd: '',
    TimesheetBreaks: [],
    TotalTimesheetSeconds: 3600,
    TotalBreakSeconds: 120,
  },
  LDR: { Location: 'Pier' },
});

type Answer = object | Error | ((body: any) => unknown);

/** Stands in for the network. Answers go by the last part of the address; an `Error` is a cut connection. */
export function answerWith(answers: Record<string, Answer>) {
  const asked: string[] = [];
  jest.spyOn(http, 'request').mockImplementation(async (url, { body, method }) => {
    const name = url.split('?')[0]!.split('/').at(-1)!;
    const key = answers[`${method} ${name}`] ? `${method} ${name}` : name;
    asked.push(key);
    const answer = answers[key];
    const data = typeof answer === 'function' ? await answer(body && JSON.parse(String(body))) : answer;
    if (data instanceof Error) {
      throw data;
    }
    return { status: data ? 200 : 404, bodyString: JSON.stringify(data ?? {}) };
  });
  return asked;
}

export { later } from '@/core/answers.testing';
