/*
 * Works out payslips from the timesheets whenever they are asked for; none is stored. The list and
 * the download both build the same row of past pay periods, so a key from the list finds its
 * period again as long as it depends only on the employee and the first day.
 */
import { fullName } from '../data/employees';
import { detailsOf } from '../data/workDetails';
import { guid } from '../keys';
import { pdf } from '../pdf';
import { day, pageOf, read } from '../read';
import { refuse } from '../refusal';
import { FileReply, tenant, type EmployeeCall } from '../router';
import { daysOfPayPeriod, isLeave, netMinutes, workedOn, type Timesheet } from '../timesheets';

/** Nearly two years of fortnights: more than two pages of the list. */
const periods = 45;

/** The pay periods that are over, the newest first. */
const payslipsOf = ({ employee }: EmployeeCall) =>
  Array.from({ length: periods }, (_, i) => {
    // The index is moved by one, giving periods 1 to 45 back and leaving out the current one.
    const days = daysOfPayPeriod(i + 1);
    return { days, key: guid('payslip', employee.GuidKey, days[0]!) };
  });

/**
 * 450 minutes become "7.50".
 */
const hours = (minutes: number): string => (minutes / 60).toFixed(2);
/**
 * Adds minutes and rounds once at the end. Three shifts of 20 minutes give "1.00", while their
 * rounded hours would add up to 0.99.
 */
const sum = (timesheets: Timesheet[]): string =>
  hours(timesheets.reduce((total, timesheet) => total + netMinutes(timesheet), 0));

const document = ({ company, employee }: EmployeeCall, days: string[]): Buffer => {
  const timesheets = workedOn(days, employee);
  return pdf('Payslip', [
    company.name,
    `${fullName(employee)}, ${employee.EmployeeCode}`,
    `${days[0]} to ${days.at(-1)}`,
    '',
    ...timesheets.map((timesheet) => {
      // Moments are text such as "2030-03-07T09:00": the first ten characters are the day, those
      // from the eleventh on the time. The code counts on workedOn to return only timesheets that
      // have an end.
      const { start, end } = timesheet;
      const { ShiftType } = detailsOf(company.id, timesheet.keys);
      const span = `${start.slice(11)} to ${end!.slice(11)}`;
      return `${start.slice(0, 10)}   ${span}   ${hours(netMinutes(timesheet))} h   ${ShiftType?.Name ?? ''}`;
    }),
    '',
    `Hours worked: ${sum(timesheets.filter((timesheet) => !isLeave(timesheet)))}`,
    `Hours of leave: ${sum(timesheets.filter(isLeave))}`,
  ]);
};

export const payslipRoutes = [
  tenant('GET /Payslips', (call) => {
    const { startDate, endDate } = read(call.query, { startDate: day, endDate: day });
    // A period has to lie wholly within the range; one that is cut by either end is left out. Days
    // written year first compare correctly as text.
    const found = payslipsOf(call).filter(({ days }) => days[0]! >= startDate && days.at(-1)! <= endDate);
    return pageOf(found, call.query).map(({ key, days }) => ({
      PayslipGuidKey: key,
      // Days, though they are written as moments of UTC.
      DTPStart: `${days[0]}T00:00:00Z`,
      DTPEnd: `${days.at(-1)}T00:00:00Z`,
    }));
  }),

  tenant('GET /Payslips/:key', (call) => {
    const payslip = payslipsOf(call).find(({ key }) => key === call.params.key);
    if (!payslip) return refuse(404, 'There is no such payslip.');
    return new FileReply(document(call, payslip.days), 'application/pdf', `Payslip ${payslip.days[0]}.pdf`);
  }),
];
