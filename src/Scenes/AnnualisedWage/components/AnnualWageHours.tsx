/*
 * Turns the two totals into a pair of labelled rows, for the summary as well as for each
 * breakdown. The look props pass through unchanged, so both rows match.
 */
import type { AnnualWageTotals } from '@/core/state/annualisedWage';
import { useScreenTexts } from '@/localisation/l';

import { AnnualWageRow } from './AnnualWageRow';

interface AnnualWageHoursProps extends Pick<AnnualWageTotals, 'workHours' | 'leaveHours'> {
  isBold?: boolean;
  isSpaced?: boolean;
}

/** What was worked and what was leave. */
export function AnnualWageHours({ workHours, leaveHours, ...look }: AnnualWageHoursProps) {
  const { AnnualWage } = useScreenTexts();
  // The unit follows without a space, and zero is written out too.
  const toText = (hours: number) => `${hours}${AnnualWage.str_HoursShort}`;
  return (
    <>
      <AnnualWageRow {...look} label={AnnualWage.lbl_HoursWorked} value={toText(workHours)} />
      <AnnualWageRow {...look} label={AnnualWage.lbl_Leave} value={toText(leaveHours)} />
    </>
  );
}
