import { OfferType } from '../src/core/codes';
import { keysOf, areas, events, functions, type WorkDetailKeys } from './data/workDetails';
import { at, now } from './dates';
import { guid, newGuid } from './keys';
import { refuse } from './refusal';
import { roster, type RosterItem } from './roster';
import { part, world } from './world';

/** Where and when somebody is wanted. Times are on the clock of the place of work. */
export interface Work {
  companyId: string;
  start: string;
  end: string;
  breakStart: string | null;
  breakEnd: string | null;
  keys: WorkDetailKeys;
  comments: string | null;
}

export interface Offer {
  GuidKey: string;
  employeeKey: string;
  type: number;
  answer: 'accepted' | 'declined' | null;
}

/** A shift without anybody on it: offered to some, open for the bids of others, or both. */
export interface OpenShift extends Work {
  GuidKey: string;
  offers: Offer[];
  isOpenForBids: boolean;
  /** Employees who asked for it. */
  bids: string[];
  /** Who got it; only the first one to accept does. */
  takenBy: string | null;
}

type Place = [location: string, department: string, role: string, event?: string, task?: string];

const companyId = 'harbour';
const barista: Place = ['Harbour Street', 'Front of house', 'Barista'];
const brunch: Place = ['Harbour Street', 'Front of house', 'Waiter', 'Sunday brunch', 'Buffet'];
const wedding: Place = ['Pier Hall', 'Events', 'Waiter', 'Wedding party', 'Table service'];
const dinner: Place = ['Pier Hall', 'Events', 'Waiter', 'Company dinner', 'Bar'];

const workAt = ([location, department, role, event, task]: Place): WorkDetailKeys => {
  const keys = keysOf(companyId, { location, department, role });
  const { LocationGuidKey = '' } = keys;
  const EventGuidKey = events(companyId, LocationGuidKey).find(({ Name }) => Name === event)?.GuidKey;
  if (!EventGuidKey) return keys;
  return {
    ...keys,
    AreaGuidKey: areas(companyId, LocationGuidKey)[0]?.GuidKey,
    EventGuidKey,
    FunctionGuidKey: functions(companyId, EventGuidKey).find(({ Name }) => Name === task)?.GuidKey,
  };
};

interface Seed {
  place: Place;
  day: number;
  /** Start and end, then those of the break. */
  times: string;
  comments?: string;
  offeredTo?: string[];
  type?: number;
}

const seeds: Seed[] = [
  {
    place: wedding,
    day: 5,
    times: '16:00 23:30 19:30 20:00',
    offeredTo: ['Ava', 'Ivy', 'Sam'],
    type: OfferType.shift,
    comments: 'Black shirt and trousers, please. The kitchen keeps a meal for you.',
  },
  { place: barista, day: 5, times: '06:30 11:00', offeredTo: ['Ava', 'Mia'] },
  {
    place: brunch,
    day: 6,
    times: '08:00 14:00 11:00 11:30',
    offeredTo: ['Ava', 'Ben', 'Zoe'],
    comments: 'Two buses are booked for ten o’clock.',
  },
  { place: barista, day: 12, times: '07:00 15:00 11:00 11:30', offeredTo: ['Ava', 'Ivy'] },
  { place: dinner, day: 2, times: '19:00 01:00 22:00 22:15', comments: 'The last bus leaves at 1:20.' },
  { place: barista, day: 3, times: '06:30 10:30' },
  { place: brunch, day: 6, times: '09:00 13:00' },
  { place: wedding, day: 6, times: '15:00 22:00 18:00 18:30' },
  { place: barista, day: 8, times: '07:00 15:00 11:00 11:30' },
];

const seedOpenShifts = (): OpenShift[] =>
  seeds.map(({ place, day, times, comments = null, offeredTo = [], type = OfferType.roster }) => {
    const GuidKey = guid('open-shift', ...place.map(String), day, times);
    const [start = '', ...others] = times.split(' ');
    const [end = '', breakStart, breakEnd] = others.map((time) => at(time < start ? day + 1 : day, time));
    return {
      GuidKey,
      companyId,
      start: at(day, start),
      end,
      breakStart: breakStart ?? null,
      breakEnd: breakEnd ?? null,
      keys: workAt(place),
      comments,
      offers: world.employees
        .filter((employee) => employee.companyId === companyId && offeredTo.includes(employee.FirstName))
        .map((employee) => ({
          GuidKey: guid('offer', GuidKey, employee.GuidKey),
          employeeKey: employee.GuidKey,
          type,
          answer: null,
        })),
      isOpenForBids: offeredTo.length === 0,
      bids: [],
      takenBy: null,
    };
  });

/** Every shift that looks for somebody, and what became of it. */
export const openShifts = part<OpenShift[]>('openShifts', seedOpenShifts);

/** Offers work to employees; the first one to accept gets it. */
export const offerShift = (work: Work, employeeKeys: string[], type: number = OfferType.shift): OpenShift => {
  const shift: OpenShift = {
    ...work,
    GuidKey: newGuid(),
    offers: employeeKeys.map((employeeKey) => ({ GuidKey: newGuid(), employeeKey, type, answer: null })),
    isOpenForBids: false,
    bids: [],
    takenBy: null,
  };
  openShifts().push(shift);
  return shift;
};

/** Nobody has it, and it isn't over. */
const isOpen = ({ takenBy, end }: OpenShift): boolean => takenBy === null && end > now();

/** The offers that the employee can still answer. */
export const offersTo = (employeeKey: string): { shift: OpenShift; offer: Offer }[] =>
  openShifts()
    .filter(isOpen)
    .flatMap((shift) =>
      shift.offers
        .filter((offer) => offer.employeeKey === employeeKey && offer.answer === null)
        .map((offer) => ({ shift, offer })),
    );

const findOffer = (employeeKey: string, key: string) => {
  for (const shift of openShifts()) {
    const offer = shift.offers.find((one) => one.GuidKey === key && one.employeeKey === employeeKey);
    if (offer) return { shift, offer };
  }
  return refuse(404, 'There is no such offer.');
};

const toRosterItem = (
  { GuidKey, companyId: company, ...shift }: OpenShift,
  employeeKey: string,
): RosterItem => ({
  GuidKey: guid('roster', GuidKey),
  companyId: company,
  employeeKey,
  start: shift.start,
  end: shift.end,
  breakStart: shift.breakStart,
  breakEnd: shift.breakEnd,
  keys: shift.keys,
});

/**
 * The shift goes onto the employee's roster at once: where a manager has to approve, the demo's approve
 * everything. Accepting again, after an answer that was lost on the way, changes nothing.
 * Answers whose offers have changed by it.
 */
export const acceptOffer = (employeeKey: string, key: string): string[] => {
  const { shift, offer } = findOffer(employeeKey, key);
  if (shift.takenBy === employeeKey) return [];
  if (shift.takenBy) refuse(409, 'Somebody else has taken this shift already.');
  if (!isOpen(shift)) refuse(409, 'This shift is over.');
  offer.answer = 'accepted';
  shift.takenBy = employeeKey;
  roster().push(toRosterItem(shift, employeeKey));
  return shift.offers.map((other) => other.employeeKey);
};

export const declineOffer = (employeeKey: string, key: string): void => {
  const { shift, offer } = findOffer(employeeKey, key);
  if (offer.answer === 'accepted' || shift.takenBy === employeeKey) {
    refuse(409, 'You have accepted this shift. Please talk to your manager.');
  }
  offer.answer = 'declined';
};

/** The shifts that the employee can ask for. */
export const biddableShifts = (company: string): OpenShift[] =>
  openShifts().filter((shift) => shift.companyId === company && shift.isOpenForBids && isOpen(shift));

export const setBid = (company: string, employeeKey: string, key: string, isPlaced: boolean): void => {
  const shift =
    biddableShifts(company).find(({ GuidKey }) => GuidKey === key) ??
    refuse(409, 'This shift is not open any more.');
  shift.bids = shift.bids.filter((bidder) => bidder !== employeeKey);
  if (isPlaced) shift.bids.push(employeeKey);
};
