import { actionTypes } from '@/core/actionTypes';
import { ApiError } from '@/core/api/errors';
import type { RequestAction } from '@/core/api/types';
import { ClockingStatus, HttpMethod, Server } from '@/core/codes';
import { readProblems } from '@/core/common/problems';
import { timezoneOffset } from '@/core/dates';
import { ObjectExt } from '@/core/helpers/ObjectExt';
import { type ClockingStatusRecord, initialClocking, type ShiftDetailsKeys } from '@/core/state/clocking';
import type { ServerProblem } from '@/core/state/records';

import type { ShiftTransferDetails } from './types';

const { CLOCKING, CLOCKING_SHIFT_TRANSFER } = actionTypes;

/** Decimal degrees. */
export interface Coordinates {
  latitude: number;
  longitude: number;
}

/** Null when the company doesn't want the position or the phone has none. */
export type Position = Coordinates | null;

/** What somebody says of the shift that they end. */
export interface Review {
  comments: string;
  /** 1 to 5; 0 is none. */
  rating: number;
  /** The service's questions with their answers. */
  problemsToOverride: ServerProblem[];
}

/** The work details that the next shift has, and the rostered shift that it is, if any. */
export interface ShiftTransfer extends ShiftDetailsKeys {
  RosterItemGuidKey?: string | null;
  ShiftTypeGuidKey?: string;
}

const post = <T>(type: RequestAction['type'], path: string, body?: object): RequestAction<T> => ({
  type,
  method: HttpMethod.post,
  server: Server.kw,
  path,
  body,
});

const withPosition = (position: Position, fields?: object) => ({
  ...fields,
  ...(position && { coordinates: { latitude: position.latitude, longitude: position.longitude } }),
});

export const getStatus = () => post<ClockingStatusRecord>(CLOCKING.GET_STATUS.REQUEST, '/clocking/GetStatus');

export const startWork = (position: Position, LDR: ShiftDetailsKeys) =>
  post<ClockingStatusRecord>(
    CLOCKING.START_WORK.REQUEST,
    '/clocking/StartWork',
    withPosition(position, { LDR }),
  );

export const startBreak = (position: Position) =>
  post<ClockingStatusRecord>(CLOCKING.START_BREAK.REQUEST, '/clocking/StartBreak', withPosition(position));

export const endBreak = (position: Position) =>
  post<ClockingStatusRecord>(CLOCKING.END_BREAK.REQUEST, '/clocking/EndBreak', withPosition(position));

export const endWork = (position: Position, { comments, rating, problemsToOverride }: Review) =>
  post<Partial<ClockingStatusRecord>>(
    CLOCKING.END_WORK.REQUEST,
    '/clocking/EndWork',
    withPosition(position, { comments, Rating: rating, ProblemsToOverride: problemsToOverride }),
  );

export const getTransferDetails = (): RequestAction<Partial<ShiftTransferDetails>> => ({
  type: CLOCKING_SHIFT_TRANSFER.GET_DATA.REQUEST,
  method: HttpMethod.get,
  server: Server.kw,
  path: `/Clocking/ShiftTransfer?timezoneOffset=${timezoneOffset()}`,
});

/** The one request that spells the position with capitals. */
export const transferShift = (position: Position, shift: ShiftTransfer) =>
  post<object>(
    CLOCKING_SHIFT_TRANSFER.TRANSFER_SHIFT.REQUEST,
    '/Clocking/ShiftTransfer',
    ObjectExt.sanitise({
      ...shift,
      Coordinates: position && { Latitude: position.latitude, Longitude: position.longitude },
    }),
  );

type StatusAnswer = Partial<ClockingStatusRecord> | null | undefined;

const isStatus = (status: unknown) => Object.values(ClockingStatus).some((known) => known === status);

const USUAL_BREAK = 60 * 60;

/**
 * An answer that doesn't tell the status, such as a page of the hotel's network, counts as lost: it throws. All the rest
 * may be missing; before a clock-in there need be neither a planned shift nor a timesheet.
 */
export function readStatus(answer: StatusAnswer): ClockingStatusRecord {
  const { Status, Roster, Timesheet, LDR } = answer ?? {};
  if (!isStatus(Status)) {
    throw new ApiError();
  }
  const empty = initialClocking();
  return {
    Status: Status!,
    Roster: {
      ...(Roster ?? empty.Roster),
      TotalRosterBreakSeconds: Roster?.TotalRosterBreakSeconds || USUAL_BREAK,
    },
    Timesheet: { ...empty.Timesheet, ...ObjectExt.sanitise(Timesheet ?? {}) },
    LDR: LDR ?? {},
  };
}

/**
 * The answer to a clock-out. Beside questions the status says nothing, unless it is that of somebody at work:
 * then the shift goes on.
 */
export function readClockOut(answer: StatusAnswer): Pick<ClockingStatusRecord, 'Status' | 'Problems'> {
  const { Status, Problems } = answer ?? {};
  const questions = Status === ClockingStatus.working ? [] : readProblems(Problems);
  if (!isStatus(Status) && questions.length === 0) {
    throw new ApiError();
  }
  return { Status: Status!, Problems: questions };
}
