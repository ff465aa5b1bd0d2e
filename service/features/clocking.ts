import { ClockingStatus } from '../../src/core/codes';
import { detailsOf, keysOf, type WorkDetailKeys } from '../data/workDetails';
import { addMinutes, minutesBetween } from '../dates';
import { guid } from '../keys';
import { anything, filledText, list, number, oneOf, optional, read, record, text } from '../read';
import { refuse } from '../refusal';
import { tenant, type EmployeeCall } from '../router';
import { rosterOf, type RosterItem } from '../roster';
import {
  breakSeconds,
  newShift,
  onClock,
  runningBreak,
  runningShift,
  shifts,
  workSeconds,
  type Shift,
} from '../shifts';

const offsetOf = ({ headers }: EmployeeCall): number =>
  Number(headers['timezoneoffset'] ?? new Date().getTimezoneOffset());

const key = optional(text);
const workKeys = {
  LocationGuidKey: key,
  DepartmentGuidKey: key,
  RoleGuidKey: key,
  AreaGuidKey: key,
  EventGuidKey: key,
  FunctionGuidKey: key,
  ShiftTypeGuidKey: key,
};
const coordinates = optional(record({ latitude: number, longitude: number }));

/** The next planned shift within a day that is not worked yet. */
const nextRoster = ({ employee, ...call }: EmployeeCall): RosterItem | undefined => {
  const now = onClock(Date.now(), offsetOf({ employee, ...call }));
  const worked = new Set(shifts().map(({ rosterKey }) => rosterKey));
  return rosterOf(employee.GuidKey).find(
    (item) => !worked.has(item.GuidKey) && item.end > now && item.start < addMinutes(now, 24 * 60),
  );
};

const seconds = (from: string | null | undefined, to: string | null | undefined): number =>
  from && to ? minutesBetween(from, to) * 60 : 0;

const status = (call: EmployeeCall, last?: Shift) => {
  const { company, employee } = call;
  const offset = offsetOf(call);
  const shift = last ?? runningShift(employee.GuidKey);
  const roster = shift
    ? rosterOf(employee.GuidKey).find(({ GuidKey }) => GuidKey === shift.rosterKey)
    : nextRoster(call);
  const details = detailsOf(company.id, shift?.keys ?? roster?.keys ?? keysOf(company.id, employee));
  const moment = (time: number | null | undefined) => (time ? onClock(time, offset) : '');
  const isRunning = shift?.endedAt === null;
  return {
    Status: !isRunning
      ? ClockingStatus.notWorking
      : runningBreak(shift)
        ? ClockingStatus.onBreak
        : ClockingStatus.working,
    Roster: {
      RosterStart: roster?.start ?? null,
      RosterEnd: roster?.end ?? null,
      RosterBreakStart: roster?.breakStart ?? null,
      RosterBreakEnd: roster?.breakEnd ?? null,
      TotalRosterSeconds: seconds(roster?.start, roster?.end),
      TotalRosterBreakSeconds: seconds(roster?.breakStart, roster?.breakEnd),
    },
    Timesheet: {
      TimesheetGuidKey: shift?.GuidKey ?? '',
      TimesheetStart: moment(shift?.startedAt),
      TimesheetEnd: moment(shift?.endedAt),
      TimesheetBreaks: (shift?.breaks ?? []).map((entry) => ({
        BreakStart: moment(entry.startedAt),
        BreakEnd: moment(entry.endedAt),
      })),
      TotalTimesheetSeconds: shift ? workSeconds(shift) : 0,
      TotalBreakSeconds: shift ? breakSeconds(shift) : 0,
    },
    LDR: {
      Location: details.Location?.Name,
      Department: details.Department?.Name,
      Role: details.Role?.Name,
    },
  };
};

/** The usual details with the chosen ones over them; refuses chosen ones that don't exist. */
const workAt = (companyId: string, usual: WorkDetailKeys, chosen: WorkDetailKeys): WorkDetailKeys => {
  const given = Object.fromEntries(Object.entries(chosen).filter(([, value]) => value));
  // Another place has other departments and roles, so nothing of the usual place is left.
  const isElsewhere = chosen.LocationGuidKey && chosen.LocationGuidKey !== usual.LocationGuidKey;
  const keys: WorkDetailKeys = { ...(isElsewhere ? {} : usual), ...given };
  const found = detailsOf(companyId, keys);
  for (const name of Object.keys(given)) {
    if (!found[name.replace('GuidKey', '') as keyof typeof found])
      refuse(400, 'This place of work does not exist.');
  }
  return keys;
};

const currentShift = ({ employee }: EmployeeCall): Shift =>
  runningShift(employee.GuidKey) ?? refuse(409, 'You are not clocked in.');

const endShift = (shift: Shift): void => {
  const now = Date.now();
  const open = runningBreak(shift);
  if (open) open.endedAt = now;
  shift.endedAt = now;
};

// Answers to the questions at clocking out.
const goOn = 1;
const keepWorking = 2;
const clockOutOr = (label: string) => [
  { Response: goOn, ResponseLabel: label },
  { Response: keepWorking, ResponseLabel: 'Keep working' },
];

interface Question {
  kind: string;
  Title: string;
  Message: string;
  PossibleResponses: { Response: number; ResponseLabel: string }[];
}

const questionsAbout = (
  shift: Shift,
  roster: RosterItem | undefined,
  comments: string,
  rating: number,
): Question[] => {
  const questions: Question[] = [];
  if (roster?.breakStart && shift.breaks.length === 0) {
    questions.push({
      kind: 'missed break',
      Title: 'Missed break',
      Message: 'You have not recorded your break. What happened?',
      PossibleResponses: [
        { Response: 1, ResponseLabel: 'I took it and forgot to record it' },
        { Response: 2, ResponseLabel: 'It was too busy to take it' },
        { Response: 3, ResponseLabel: 'I did not want one' },
      ],
    });
  }
  if (roster && (Date.now() - shift.startedAt) / 1000 < seconds(roster.start, roster.end) - 300) {
    questions.push({
      kind: 'early end',
      Title: 'Early end',
      Message: 'Your rostered shift is longer than this. Do you want to clock out now?',
      PossibleResponses: clockOutOr('Clock out'),
    });
  }
  if (rating > 0 && rating < 3 && !comments.trim()) {
    questions.push({
      kind: 'missing comment',
      Title: 'Missing comment',
      Message: 'You gave this shift a low rating without a comment. Clock out without one?',
      PossibleResponses: clockOutOr('Clock out without a comment'),
    });
  }
  return questions;
};

const isCommentNeeded = ({ company, employee }: EmployeeCall): boolean => {
  const tree = (employee.isManager ? company.permissions.manager : company.permissions.staff) as {
    MobileApp?: { AllowClockOutWithoutComment?: boolean };
  };
  return tree.MobileApp?.AllowClockOutWithoutComment === false;
};

const endWork = (call: EmployeeCall) => {
  const asked = read(call.body, {
    comments: optional(text),
    Rating: oneOf(0, 1, 2, 3, 4, 5),
    ProblemsToOverride: list(record({ ProblemHash: filledText, Response: anything })),
    coordinates,
  });
  const comments = asked.comments ?? '';
  const shift = currentShift(call);
  if (isCommentNeeded(call) && !comments.trim()) refuse(400, 'Clock out comment is required');

  const roster = rosterOf(call.employee.GuidKey).find(({ GuidKey }) => GuidKey === shift.rosterKey);
  const answers: Record<string, number> = {};
  const open = questionsAbout(shift, roster, comments, asked.Rating).flatMap(({ kind, ...question }) => {
    const ProblemHash = guid('problem', shift.GuidKey, kind);
    const given = asked.ProblemsToOverride.find((entry) => entry.ProblemHash === ProblemHash)?.Response;
    const answer = question.PossibleResponses.find(({ Response }) => Response === given);
    if (answer) answers[kind] = answer.Response;
    return answer ? [] : [{ ...question, ProblemHash, Response: null }];
  });
  if (open.length > 0) return { Problems: open };
  if (answers['early end'] === keepWorking || answers['missing comment'] === keepWorking) return status(call);

  endShift(shift);
  Object.assign(shift, { comments, rating: asked.Rating, answers });
  if (asked.coordinates) shift.positions.push(asked.coordinates);
  return { ...status(call, shift), Problems: null };
};

const transferShift = (call: EmployeeCall) => {
  const { company, employee } = call;
  const asked = read(call.body, {
    RosterItemGuidKey: key,
    ...workKeys,
    Coordinates: optional(record({ Latitude: number, Longitude: number })),
  });
  const { RosterItemGuidKey, Coordinates, ...chosen } = asked;
  const current = currentShift(call);
  const roster = RosterItemGuidKey
    ? (rosterOf(employee.GuidKey).find(({ GuidKey }) => GuidKey === RosterItemGuidKey) ??
      refuse(404, 'This shift is not yours any more.'))
    : undefined;
  const keys = workAt(company.id, roster?.keys ?? current.keys, chosen);
  const position = Coordinates && { latitude: Coordinates.Latitude, longitude: Coordinates.Longitude };
  endShift(current);
  shifts().push(
    newShift(
      {
        companyId: company.id,
        employeeKey: employee.GuidKey,
        rosterKey: roster?.GuidKey ?? null,
        keys,
        startedAt: Date.now(),
      },
      position,
    ),
  );
  return { Success: true };
};

export const clockingRoutes = [
  tenant('POST /clocking/GetStatus', (call) => status(call)),

  tenant('POST /clocking/StartWork', (call) => {
    const { company, employee } = call;
    const asked = read(call.body, { LDR: optional(record(workKeys)), coordinates });
    if (runningShift(employee.GuidKey)) refuse(409, 'You are clocked in already.');
    const roster = nextRoster(call);
    const keys = workAt(company.id, roster?.keys ?? keysOf(company.id, employee), asked.LDR ?? {});
    shifts().push(
      newShift(
        {
          companyId: company.id,
          employeeKey: employee.GuidKey,
          rosterKey: roster?.GuidKey ?? null,
          keys,
          startedAt: Date.now(),
        },
        asked.coordinates,
      ),
    );
    return status(call);
  }),

  tenant('POST /clocking/StartBreak', (call) => {
    const asked = read(call.body, { coordinates });
    const shift = currentShift(call);
    if (runningBreak(shift)) refuse(409, 'You are on a break already.');
    shift.breaks.push({ startedAt: Date.now(), endedAt: null });
    if (asked.coordinates) shift.positions.push(asked.coordinates);
    return status(call);
  }),

  tenant('POST /clocking/EndBreak', (call) => {
    const asked = read(call.body, { coordinates });
    const shift = currentShift(call);
    const open = runningBreak(shift) ?? refuse(409, 'You are not on a break.');
    open.endedAt = Date.now();
    if (asked.coordinates) shift.positions.push(asked.coordinates);
    return status(call);
  }),

  tenant('POST /clocking/EndWork', endWork),

  tenant('GET /Clocking/ShiftTransfer', (call) => {
    currentShift(call);
    const next = nextRoster(call);
    return {
      RosterItemGuidKey: next?.GuidKey ?? null,
      DTRStart: next?.start ?? null,
      DTREnd: next?.end ?? null,
      ...detailsOf(call.company.id, next?.keys ?? {}),
    };
  }),

  tenant('POST /Clocking/ShiftTransfer', transferShift),
];
