import { PeriodSwitch } from '@/components/PeriodSwitch';
import { DateTimeHelper, now, parse, type Dayjs } from '@/core/dates';

interface MonthSwitchProps {
  /** A day of the month that shows; today's month without a valid one. */
  currentDate: string;
  /** The month doesn't count now. */
  isDisabled?: boolean;
  onChange: (date: Dayjs) => void;
}

export function MonthSwitch({ currentDate, isDisabled, onChange }: MonthSwitchProps) {
  const parsed = parse(currentDate);
  const date = parsed.isValid() ? parsed : now();
  const getMonth = (by: 1 | -1) => date.add(by, 'month');
  const getName = (by: 1 | -1) => DateTimeHelper.formatDay(getMonth(by), 'MMMM YYYY');
  return (
    <PeriodSwitch
      titleID="month-text"
      title={DateTimeHelper.formatDay(date, 'MMM YYYY')}
      labels={[getName(-1), getName(1)]}
      arrowIDs={['month-arrow-left-button', 'month-arrow-right-button']}
      isDisabled={isDisabled}
      onTurn={(by) => onChange(getMonth(by))}
    />
  );
}
