/*
 * Ends the running shift unless something has to be asked first. A missing required comment is
 * refused; then questions are worked out from the shift, its roster, the comment and the rating,
 * and matched with the answers sent along. While one is open, the questions go back and nothing
 * changes, so the request has to be sent again with answers. Otherwise the shift is ended,
 * completed and recorded, or left running if the employee chose so.
 */
import { ClockingStatus } from '../../src/core/codes';
import { coordinates, currentShift, offsetOf, status } from '../clockingStatus';
import { minutesBetween } from '../dates';
import { problemsToOverride, sortAnswers, type Question } from '../questions';
import { oneOf, optional, read, text } from '../read';
import { refuse } from '../refusal';
import type { EmployeeCall } from '../router';
import { rosterOf, type RosterItem } from '../roster';
import { endShift, type Shift } from '../shifts';
import { recordShift } from '../timesheets';

// Answers to the questions at clocking out.
const goOn = 1;
const keepWorking = 2;
const clockOutOr = (label: string) => [
  { Response: goOn, ResponseLabel: label },
  { Response: keepWorking, ResponseLabel: 'Keep working' },
];

const questionsAbout = (
  shift: Shift,
  roster: RosterItem | undefined,
  comments: string,
  rating: number,
): Question[] => {
  const questions: Question[] = [];
  // Asked only if the roster plans a break and the shift has none recorded, not even an unfinished
  // one.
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
  // Five minutes are forgiven: a roster from 09:00 to 17:00 has 480 minutes, so the question comes
  // up before 475 minutes of work and no longer after that. The factor turns minutes into the
  // milliseconds of Date.now().
  if (roster && Date.now() - shift.startedAt < (minutesBetween(roster.start, roster.end) - 5) * 60_000) {
    questions.push({
      kind: 'early end',
      Title: 'Early end',
      Message: 'Your rostered shift is longer than this. Do you want to clock out now?',
      PossibleResponses: clockOutOr('Clock out'),
    });
  }
  // Ratings 1 and 2 lead to the question; 0 doesn't, and neither does 3 or more. A comment of
  // spaces counts as none.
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

/**
 * A comment is demanded only where the permission is explicitly false; a missing setting leaves it
 * optional.
 */
const isCommentNeeded = ({ company, employee }: EmployeeCall): boolean => {
  const tree = (employee.isManager ? company.permissions.manager : company.permissions.staff) as {
    MobileApp?: { AllowClockOutWithoutComment?: boolean };
  };
  return tree.MobileApp?.AllowClockOutWithoutComment === false;
};

export const endWork = (call: EmployeeCall) => {
  const asked = read(call.body, {
    comments: optional(text),
    Rating: oneOf(0, 1, 2, 3, 4, 5),
    ProblemsToOverride: problemsToOverride,
    coordinates,
  });
  const comments = asked.comments ?? '';
  const shift = currentShift(call);
  if (isCommentNeeded(call) && !comments.trim()) refuse(400, 'Clock out comment is required');

  // A shift that was begun without a roster finds none here, and then neither the break nor the
  // early end is asked about.
  const roster = rosterOf(call.employee.GuidKey).find(({ GuidKey }) => GuidKey === shift.rosterKey);
  const questions = questionsAbout(shift, roster, comments, asked.Rating);
  const { answers, open } = sortAnswers(questions, asked.ProblemsToOverride, shift.GuidKey);
  // Nothing was done, so the rest of the answer is left as it is made.
  if (open.length > 0) {
    return { Status: ClockingStatus.notWorking, Roster: null, Timesheet: null, LDR: null, Problems: open };
  }
  // The answer about the missed break is left out on purpose of this list: its 2 means too busy,
  // not keep working. A question that was not asked gives undefined and so doesn't hold up the
  // end.
  const responses = [answers.get('early end')?.Response, answers.get('missing comment')?.Response];
  if (responses.includes(keepWorking)) return status(call);

  // The comment and the rating are put on the shift before it is recorded, so that recordShift
  // gets the finished shift.
  endShift(shift, asked.coordinates);
  Object.assign(shift, { comments, rating: asked.Rating });
  recordShift(shift, offsetOf(call));
  return { ...status(call, shift), Problems: null };
};
