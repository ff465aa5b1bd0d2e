import type { ReactNode } from 'react';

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
  /** What a keyboard or an open picker has come to; it isn't chosen yet, and counts for nothing but what is shown. */
  onDraft: (draft: string) => void;
  /** Gets the day, "YYYY-MM-DD", or the time, "HH:mm". */
  onPick: (picked: string) => void;
  children: ReactNode;
}
