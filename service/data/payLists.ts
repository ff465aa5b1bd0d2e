import { guid } from '../keys';

/** What is paid on top of the hours, with the amount for one. */
export const allowanceTypes = [
  { name: 'Meal', rate: 18.5 },
  { name: 'Laundry', rate: 4.2 },
  { name: 'Travel (km)', rate: 0.95 },
].map(({ name, rate }) => ({
  AllowanceTypeGuidKey: guid('allowance', name),
  AllowanceTypeName: name,
  rate,
}));

export const findAllowance = (key: string) =>
  allowanceTypes.find(({ AllowanceTypeGuidKey }) => AllowanceTypeGuidKey === key);

/** One of them has never been given a name. */
export const timesheetAttachmentTypes = ['Receipt', 'Medical certificate', 'Signed timesheet', ''].map(
  (name) => ({ AttachmentTypeGuidKey: guid('timesheet-attachment', name), AttachmentTypeName: name || null }),
);

/** Times of the year that are paid by rules of their own. */
export const payPeriods = ['Standard', 'Peak season', 'Stocktake'].map((Name) => ({
  GuidKey: guid('pay-period', Name),
  Name,
  IsDefault: Name === 'Standard',
}));

export const hourlyRate = 28.5;
export const weekendFactor = 1.5;
