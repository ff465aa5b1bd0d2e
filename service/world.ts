import { seedEmployees, type Employee } from './data/employees';
import { seedPeople, type Person, type RegionKey } from './data/people';

/** A sign-in at a region's central service. */
export interface CentralSession {
  token: string;
  personId: string;
  region: RegionKey;
  deviceToken: string;
  /** False until the code of a two-step sign-in was entered. */
  isAuthorised: boolean;
  /** The employment that the person entered last in this session. */
  currentKey: string | null;
}

/** The right to call one company's service as one of its employees; it ends with its central session. */
export interface TenantSession {
  token: string;
  centralToken: string;
  companyId: string;
  employeeKey: string;
}

export interface OutboxMessage {
  kind: 'sms' | 'email';
  to: string;
  text: string;
  code: string;
  sentAt: string;
}

export interface World {
  people: Person[];
  employees: Employee[];
  centralSessions: Record<string, CentralSession>;
  tenantSessions: Record<string, TenantSession>;
  outbox: OutboxMessage[];
  /** What single features remember, by the feature's name (see `part`). */
  parts: Record<string, unknown>;
}

const seed = (): World => ({
  people: seedPeople(),
  employees: seedEmployees(),
  centralSessions: {},
  tenantSessions: {},
  outbox: [],
  parts: {},
});

/** Everything the service remembers. Plain data only, so that a refused request can be undone as a whole. */
export const world: World = seed();

export const reset = (): void => {
  Object.assign(world, seed());
};

export const findEmployee = (key: string | null | undefined): Employee | undefined =>
  world.employees.find(({ GuidKey }) => GuidKey === key);

/** Runs a handler so that it either ends well or leaves the world as it was. */
export const transaction = <T>(handler: () => T, keepsChanges: (error: unknown) => boolean): T => {
  const before = structuredClone(world);
  try {
    return handler();
  } catch (error) {
    if (!keepsChanges(error)) Object.assign(world, before);
    throw error;
  }
};

/**
 * State of one feature: `const shifts = part('shifts', () => seedShifts())`, then `shifts()` wherever it is
 * read or changed. It is seeded at first use after a start or a reset. Never keep the result in a variable
 * of the module: a reset or an undone request replaces it.
 */
export const part =
  <T extends object>(name: string, seedPart: () => T): (() => T) =>
  () => {
    world.parts[name] ??= seedPart();
    return world.parts[name] as T;
  };
