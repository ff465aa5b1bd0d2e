import { DATE_STUB } from '@/core/dates';
import type { AccessLevelPermissionsState } from '@/core/state/accessLevelPermissions';
import type { CalendarEvent } from '@/core/state/calendar';
import { LineHeight, Space } from '@/core/theme';

import { isAllDayEvent, isAvailability, isShift } from '../events';
import { getChain } from './AvailabilityItem';

type Permissions = AccessLevelPermissionsState;

/** Where and as what, as far as the person may see it. */
export function getDetails({ LDR }: CalendarEvent, permissions: Permissions): string {
  const { canViewLocationField, canViewDepartmentField, canViewRoleField } = permissions;
  return [
    canViewLocationField && LDR?.Location,
    canViewDepartmentField && LDR?.Department,
    canViewRoleField && LDR?.Role,
  ]
    .filter(Boolean)
    .join(', ');
}

export const getEnd = (
  { Type, DateTimeEnd }: CalendarEvent,
  { canViewRosterEndTimes }: Permissions,
): string => (isShift(Type) && !canViewRosterEndTimes ? DATE_STUB : DateTimeEnd);

export const cardPadding = {
  paddingVertical: Space.size1_5x,
  paddingRight: Space.size2x,
  paddingLeft: Space.size3x,
} as const;

/** A letter of the small text is about this wide; one of the Chinese, Japanese or Korean script is twice that. */
const LETTER = 6.5;
const WIDE_LETTERS = /[\u1100-\uffdc]/g;

const widthOf = (text: string) => LETTER * (text.length + (text.match(WIDE_LETTERS)?.length ?? 0));

/** Long details take a second line; `width` is that of the card. */
export const getDetailLines = (details: string, width: number): 0 | 1 | 2 => {
  if (!details) return 0;
  return widthOf(details) > width - cardPadding.paddingLeft - cardPadding.paddingRight ? 2 : 1;
};

/**
 * How high an event's card is. The agenda has to know it before it draws the card: so it opens at any day at once,
 * and nothing moves while it scrolls.
 */
export function getCardHeight(event: CalendarEvent, permissions: Permissions, width: number): number {
  const padding = 2 * cardPadding.paddingVertical;
  if (isAvailability(event.Type)) {
    return padding + Space.size0_25x + LineHeight.small * (1 + getChain(event).length);
  }
  const times = isAllDayEvent(event.Type) ? 0 : LineHeight.caption;
  const details = getDetailLines(getDetails(event, permissions), width);
  return padding + times + LineHeight.small * (1 + details);
}
