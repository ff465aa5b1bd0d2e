import type { ReactNode } from 'react';

import type { DateValue } from '@/core/dates';

import type { DateTimeMode } from './pickDate';

export interface PickerAreaProps {
  mode: DateTimeMode;
  /** "YYYY-MM-DDTHH:mm", or empty */
  value: string;
  /** Where an empty one opens; today when this is empty too. */
  startsAt: string;
  isFutureAllowed: boolean;
  /** Name and value for screen readers. */
  label: string;
  displayValue: string;
  isRequired: boolean;
  onPick: (picked: DateValue) => void;
  children: ReactNode;
}
