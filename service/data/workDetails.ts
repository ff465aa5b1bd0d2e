/*
 * Holds the companies' places of work as a tree of names and turns its branches into lists of
 * items with keys. No key is stored: each is derived from the names on the path to the item, and a
 * lookup builds the list again and compares. This relies on `guid` giving the same key for the
 * same parts. Lists further down the tree need the parent's key, so `keysOf` and `detailsOf` work
 * from the location downwards.
 */
import { guid } from '../keys';

/** An entry of a list that the app's pickers offer. */
export interface ReferenceItem {
  GuidKey: string;
  Name: string;
  IsDefault: boolean;
}

interface Place {
  /**
   * Department names, each with the roles that exist in it.
   */
  departments: Record<string, string[]>;
  areas: string[];
  /** Events of the place with what people do at them. */
  events: Record<string, string[]>;
}

/**
 * By company id, then by location name. These names go into the keys, so renaming an entry changes
 * its key and the keys of everything below it.
 */
const places: Record<string, Record<string, Place>> = {
  harbour: {
    'Harbour Street': {
      departments: {
        'Front of house': ['Barista', 'Waiter', 'Supervisor'],
        Kitchen: ['Cook', 'Kitchen hand', 'Supervisor'],
      },
      areas: ['Terrace', 'Dining room', 'Bar'],
      events: { 'Sunday brunch': ['Buffet', 'Coffee cart'] },
    },
    'Pier Hall': {
      departments: { Events: ['Waiter', 'Event lead', 'Barista'] },
      areas: ['Main hall', 'Deck'],
      events: {
        'Company dinner': ['Canapés', 'Bar', 'Cloakroom'],
        'Wedding party': ['Bar', 'Table service'],
      },
    },
  },
  northside: {
    'Northside House': {
      departments: {
        'Day care': ['Care worker', 'Nurse', 'Team leader'],
        'Night care': ['Care worker', 'Nurse'],
      },
      areas: ['East wing', 'West wing'],
      events: {},
    },
  },
};

const work = ['Ordinary hours', 'Training', 'On call'];
const leave = ['Annual leave', 'Sick leave', 'Parental leave', 'Unpaid leave'];

/**
 * The names in `of` are the parents, outermost first. They keep equal names apart: 'Supervisor'
 * exists in 'Front of house' and in 'Kitchen', and gets a different path in each. An empty `usual`
 * marks nothing as default, since no entry has an empty name.
 */
const item = (
  companyId: string,
  kind: string,
  Name: string,
  usual: string,
  ...of: string[]
): ReferenceItem => ({
  GuidKey: guid(companyId, kind, ...of, Name),
  Name,
  IsDefault: Name === usual,
});

/**
 * An unknown company gives an empty list, and so do the lists that build on this one.
 */
export const locations = (companyId: string, usual = ''): ReferenceItem[] =>
  Object.keys(places[companyId] ?? {}).map((name) => item(companyId, 'location', name, usual));

/**
 * The filter leaves one location or none, so an unknown key ends in an empty list rather than an
 * error.
 */
export const departments = (companyId: string, locationKey: string, usual = ''): ReferenceItem[] =>
  locations(companyId)
    .filter(({ GuidKey }) => GuidKey === locationKey)
    .flatMap(({ Name: place }) =>
      Object.keys(places[companyId]?.[place]?.departments ?? {}).map((name) =>
        item(companyId, 'department', name, usual, place),
      ),
    );

/**
 * Both keys are first turned back into names, because the tree is indexed by name. A key that
 * isn't found becomes '', which matches no entry and leads to an empty list.
 */
export const roles = (
  companyId: string,
  locationKey: string,
  departmentKey: string,
  usual = '',
): ReferenceItem[] => {
  const place = locations(companyId).find(({ GuidKey }) => GuidKey === locationKey)?.Name ?? '';
  const department =
    departments(companyId, locationKey).find(({ GuidKey }) => GuidKey === departmentKey)?.Name ?? '';
  return (places[companyId]?.[place]?.departments[department] ?? []).map((name) =>
    item(companyId, 'role', name, usual, place, department),
  );
};

export const areas = (companyId: string, locationKey: string): ReferenceItem[] =>
  locations(companyId)
    .filter(({ GuidKey }) => GuidKey === locationKey)
    .flatMap(({ Name: place }) =>
      (places[companyId]?.[place]?.areas ?? []).map((name) => item(companyId, 'area', name, '', place)),
    );

export const events = (companyId: string, locationKey: string): ReferenceItem[] =>
  locations(companyId)
    .filter(({ GuidKey }) => GuidKey === locationKey)
    .flatMap(({ Name: place }) =>
      Object.keys(places[companyId]?.[place]?.events ?? {}).map((name) =>
        item(companyId, 'event', name, '', place),
      ),
    );

/**
 * Needs no location key: the event's key already contains its place, so the search goes through
 * all locations of the company. 'Bar' at 'Company dinner' and 'Bar' at 'Wedding party' get
 * different keys because the event is part of the path.
 */
export const functions = (companyId: string, eventKey: string): ReferenceItem[] =>
  locations(companyId).flatMap(({ Name: place, GuidKey }) =>
    events(companyId, GuidKey)
      .filter((event) => event.GuidKey === eventKey)
      .flatMap(({ Name: event }) =>
        (places[companyId]?.[place]?.events[event] ?? []).map((name) =>
          item(companyId, 'function', name, '', place, event),
        ),
      ),
  );

/**
 * These belong to the company as a whole, so their keys contain no place. With leave there are
 * seven entries, without it three.
 */
export const shiftTypes = (companyId: string, withLeave = true): ReferenceItem[] =>
  [...work, ...(withLeave ? leave : [])].map((name) => item(companyId, 'shift-type', name, 'Ordinary hours'));

/**
 * Filtered from the shift types rather than built separately, so a kind of leave has the same key
 * in both lists.
 */
export const leaveTypes = (companyId: string): ReferenceItem[] =>
  shiftTypes(companyId).filter(({ Name }) => leave.includes(Name));

/** The details of a piece of work, as keys. Absent ones are open. */
export interface WorkDetailKeys {
  LocationGuidKey?: string;
  DepartmentGuidKey?: string;
  RoleGuidKey?: string;
  AreaGuidKey?: string;
  EventGuidKey?: string;
  FunctionGuidKey?: string;
  ShiftTypeGuidKey?: string;
}

/** The keys of a place of work that is given by its names. */
export const keysOf = (
  companyId: string,
  { location, department, role }: { location: string; department: string; role: string },
): WorkDetailKeys => {
  // Gives '' for an unknown name. That finds nothing one level down either, so a misspelt location
  // leaves location, department and role all empty, while the shift type is still found.
  const find = (list: ReferenceItem[], name: string) => list.find(({ Name }) => Name === name)?.GuidKey ?? '';
  const LocationGuidKey = find(locations(companyId), location);
  const DepartmentGuidKey = find(departments(companyId, LocationGuidKey), department);
  const RoleGuidKey = find(roles(companyId, LocationGuidKey, DepartmentGuidKey), role);
  const ShiftTypeGuidKey = find(shiftTypes(companyId), 'Ordinary hours');
  return { LocationGuidKey, DepartmentGuidKey, RoleGuidKey, ShiftTypeGuidKey };
};

export type WorkDetails = Record<
  'Location' | 'Department' | 'Role' | 'Area' | 'Event' | 'Function' | 'ShiftType',
  ReferenceItem | null
>;

/** The records behind the keys; null for a key that is absent or doesn't exist under the chosen ones. */
export const detailsOf = (companyId: string, keys: WorkDetailKeys): WorkDetails => {
  // The parents' keys default to '' because the list functions need a string; the other keys may
  // stay undefined, which equals no GuidKey and so gives null.
  const { LocationGuidKey = '', DepartmentGuidKey = '', EventGuidKey = '' } = keys;
  const find = (list: ReferenceItem[], key?: string) => list.find(({ GuidKey }) => GuidKey === key) ?? null;
  return {
    Location: find(locations(companyId), LocationGuidKey),
    Department: find(departments(companyId, LocationGuidKey), DepartmentGuidKey),
    Role: find(roles(companyId, LocationGuidKey, DepartmentGuidKey), keys.RoleGuidKey),
    Area: find(areas(companyId, LocationGuidKey), keys.AreaGuidKey),
    Event: find(events(companyId, LocationGuidKey), EventGuidKey),
    Function: find(functions(companyId, EventGuidKey), keys.FunctionGuidKey),
    ShiftType: find(shiftTypes(companyId), keys.ShiftTypeGuidKey),
  };
};

export const placeNames = ({ Location, Department, Role }: WorkDetails) => ({
  Location: Location?.Name ?? null,
  Department: Department?.Name ?? null,
  Role: Role?.Name ?? null,
});
