/*
 * Answers the calendar's questions to the store: which events a day has, what became of a shift,
 * and what the person may open. Days come from getItems, which flattens the reducer's months. The
 * rights combine the access permissions with what the user's record says is supported, and the
 * visibility of the create button and the clickability of a card rest on the same checks.
 */
import { CalendarEventType } from '@/core/codes';
import { remember } from '@/core/helpers/remember';
import type { RootState } from '@/core/state';
import type { AccessLevelPermissionsState } from '@/core/state/accessLevelPermissions';
import type { CalendarEvent } from '@/core/state/calendar';

import { isAvailability } from './events';

/** Events by day, "YYYY-MM-DD"; a day that is missing is not loaded. */
export type ItemsByDay = Readonly<Record<string, readonly CalendarEvent[]>>;

export const getItems = remember(
  ({ calendarReducer }: RootState) => calendarReducer.itemsByMonth,
  (months): ItemsByDay => {
    const items: Record<string, CalendarEvent[]> = {};
    for (const [month, days] of Object.entries(months)) {
      for (const [date, events] of Object.entries(days)) {
        // The month "2024-03" and the date "04" give the key "2024-03-04". The list itself is
        // passed on, so a day that the reducer left alone keeps its identity here.
        items[`${month}-${date}`] = events;
      }
    }
    return items;
  },
);

/** The shift as the service has it by now; null when it was taken away, undefined while its day isn't loaded. */
export const findShift = (
  state: RootState,
  guidKey: string,
  day: string,
): CalendarEvent | null | undefined => {
  const items = getItems(state);
  const isShift = ({ GuidKey, Type }: CalendarEvent) =>
    GuidKey === guidKey && Type === CalendarEventType.roster;
  // Looks through all loaded days, so a shift that moved to another one is still found. Otherwise
  // an empty list is truthy and gives null, while a day that isn't loaded gives undefined.
  return Object.values(items).flat().find(isShift) ?? (items[day] && null);
};

export const getPermissions = ({ accessLevelPermissionsReducer }: RootState): AccessLevelPermissionsState =>
  accessLevelPermissionsReducer;

const canOpenLeave = (state: RootState): boolean => {
  const { canViewLeaveAndAvailability, canMakeLeaveRequests } = getPermissions(state);
  return (
    canViewLeaveAndAvailability && canMakeLeaveRequests && state.userReducer.addEditLeaveRequestSupported
  );
};

const canOpenAvailability = (state: RootState): boolean => {
  const { canViewLeaveAndAvailability, canMakeAvailabilityChanges } = getPermissions(state);
  return (
    canViewLeaveAndAvailability &&
    canMakeAvailabilityChanges &&
    state.userReducer.addEditAvailabilitySupported
  );
};

export const isCreateButtonVisible = (state: RootState): boolean =>
  canOpenLeave(state) || canOpenAvailability(state);

/** Whether a press on the event's card opens a page. */
export const isItemClickable = (state: RootState, { Type, Roster }: CalendarEvent): boolean => {
  switch (Type) {
    case CalendarEventType.roster:
      // No right is asked for; the event just has to carry its roster data.
      return !!Roster;
    case CalendarEventType.leave:
      return canOpenLeave(state);
    default:
      // Offers, public holidays and periods end here as well and can't be pressed, as they are no
      // availabilities.
      return isAvailability(Type) && canOpenAvailability(state);
  }
};
