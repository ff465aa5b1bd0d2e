/*
 * Shows an employee the hours of one pay period and takes their confirmation of them. Both routes
 * first compare the key in the request with the one derived from the employee's GuidKey, and only
 * then build the summary or store the key. The summary is worked out anew from the timesheets on
 * each GET, while confirmed keys stay in the shared list.
 */
import { detailsOf, placeNames } from '../data/workDetails';
import { confirmationKeyOf } from '../keys';
import { filledText, read } from '../read';
import { refuse } from '../refusal';
import { tenant, type EmployeeCall } from '../router';
import { daysOfPayPeriod, isLeave, netMinutes, workedOn } from '../timesheets';
import { part } from '../world';

/** Confirmations that employees have sent. */
const confirmed = part<string[]>('confirmedHours', () => []);

const checkKey = ({ employee }: EmployeeCall, key: string): void => {
  if (key !== confirmationKeyOf(employee.GuidKey))
    refuse(404, 'There are no hours to confirm under this link.');
};

const summary = ({ company, employee }: EmployeeCall) => {
  const days = daysOfPayPeriod(1);
  // The first seven days, then whatever is left: 14 days give two weeks of seven.
  const halves = [days.slice(0, 7), days.slice(7)];
  const hoursOf = (span: string[]) => {
    const worked = workedOn(span, employee);
    // Net minutes become hours once, at the end: 450 and 480 add up to 930 minutes, so 15.5. An
    // empty list gives 0.
    const sum = (list: typeof worked) => list.reduce((minutes, entry) => minutes + netMinutes(entry), 0) / 60;
    return {
      worked,
      Period: { StartDate: `${span[0]}T00:00`, EndDate: `${span.at(-1)}T00:00` },
      WorkHrs: sum(worked.filter((entry) => !isLeave(entry))),
      LeaveHrs: sum(worked.filter(isLeave)),
    };
  };
  // The raw entries are taken out here, or the spread below would put them into the answer.
  const { worked: _all, ...total } = hoursOf(days);
  return {
    CompanyName: company.name,
    ...total,
    Breakdowns: halves.map((half) => {
      const { worked, ...hours } = hoursOf(half);
      return {
        ...hours,
        Timesheets: worked.map((entry) => {
          const details = detailsOf(company.id, entry.keys);
          return {
            StartDate: `${entry.start.slice(0, 10)}T00:00`,
            Hours: { StartTime: entry.start, EndTime: entry.end },
            ShiftTypeName: details.ShiftType?.Name,
            ShiftTypeStatus: isLeave(entry) ? 1 : 0,
            LDR: placeNames(details),
            Breaks: entry.breaks.map(({ start, end }) => ({ StartTime: start, EndTime: end })),
          };
        }),
      };
    }),
  };
};

export const annualWageRoutes = [
  tenant('GET /Timesheet/AnnualWage', (call) => {
    checkKey(call, read(call.query, { confirmationGuidKey: filledText }).confirmationGuidKey);
    return summary(call);
  }),

  tenant('POST /AnnualWage/Confirm', (call) => {
    const key = read(call.body, { AnnualWageConfirmationGuidKey: filledText }).AnnualWageConfirmationGuidKey;
    checkKey(call, key);
    // Sending the same key twice stores it once and succeeds both times.
    if (!confirmed().includes(key)) confirmed().push(key);
    return { Success: true };
  }),
];
