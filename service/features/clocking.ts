/*
 * Handles an employee's clocking: starting work, breaks, moving to another shift, and the route
 * for ending work. Each change is made on the shift in the shared list and then passed to
 * recordShift, so the timesheet follows the shift. Starting and transferring both go through
 * beginShift, which settles the place of work. A transfer ends the current shift and begins a new
 * one instead of altering the old.
 */
import { coordinates, currentShift, nextRoster, offsetOf, status } from '../clockingStatus';
import { detailsOf, keysOf, type WorkDetailKeys } from '../data/workDetails';
import { number, optional, read, record, text } from '../read';
import { refuse } from '../refusal';
import { tenant, type EmployeeCall } from '../router';
import { rosterOf, type RosterItem } from '../roster';
import { endShift, newShift, runningBreak, runningShift, shifts, type Position, type Shift } from '../shifts';
import { recordShift } from '../timesheets';

import { endWork } from './clockOut';

const key = optional(text);
/**
 * The names matter: workAt cuts GuidKey off each to find the detail, so RoleGuidKey must have a
 * Role in what detailsOf returns.
 */
const workKeys = {
  LocationGuidKey: key,
  DepartmentGuidKey: key,
  RoleGuidKey: key,
  AreaGuidKey: key,
  EventGuidKey: key,
  FunctionGuidKey: key,
  ShiftTypeGuidKey: key,
};
/** The usual details with the chosen ones over them; refuses chosen ones that don't exist. */
const workAt = (companyId: string, usual: WorkDetailKeys, chosen: WorkDetailKeys): WorkDetailKeys => {
  // Missing and empty choices are dropped, or the spread below would write them over the usual
  // details.
  const given = Object.fromEntries(Object.entries(chosen).filter(([, value]) => value));
  // Another place has other departments and roles, so nothing of the usual place is left.
  const isElsewhere = chosen.LocationGuidKey && chosen.LocationGuidKey !== usual.LocationGuidKey;
  // What was chosen comes last and wins: a usual department A with a chosen B gives B, and the
  // usual role stays. With another location, just the chosen keys remain.
  const keys: WorkDetailKeys = { ...(isElsewhere ? {} : usual), ...given };
  const found = detailsOf(companyId, keys);
  // Only what was chosen is checked; a usual detail that can't be found is not a reason to refuse.
  for (const name of Object.keys(given)) {
    if (!found[name.replace('GuidKey', '') as keyof typeof found])
      refuse(400, 'This place of work does not exist.');
  }
  return keys;
};

/** Begins a shift at the planned place or the running one's, with what was chosen over it. */
const beginShift = (
  call: EmployeeCall,
  roster: RosterItem | undefined,
  usual: WorkDetailKeys,
  chosen: WorkDetailKeys,
  position?: Position,
): void => {
  const { company, employee } = call;
  // The place of work is settled while the shift is being made, so a refused choice leaves no new
  // shift in the list. The keys of a roster take precedence over the usual ones.
  const shift = newShift(
    {
      companyId: company.id,
      employeeKey: employee.GuidKey,
      rosterKey: roster?.GuidKey ?? null,
      keys: workAt(company.id, roster?.keys ?? usual, chosen),
      startedAt: Date.now(),
    },
    position,
  );
  shifts().push(shift);
  recordShift(shift, offsetOf(call));
};

const startWork = (call: EmployeeCall) => {
  const { company, employee } = call;
  const asked = read(call.body, { LDR: optional(record(workKeys)), coordinates });
  // Keeps an employee to one running shift; beginShift itself doesn't check this, so its callers
  // have to.
  if (runningShift(employee.GuidKey)) refuse(409, 'You are clocked in already.');
  // Without a next roster, the shift begins with the employee's own usual details.
  beginShift(call, nextRoster(call), keysOf(company.id, employee), asked.LDR ?? {}, asked.coordinates);
  return status(call);
};

/** Starts or ends a break of the running shift. */
const changeBreak = (call: EmployeeCall, apply: (shift: Shift) => void) => {
  const { coordinates: position } = read(call.body, { coordinates });
  const shift = currentShift(call);
  // The change comes first because it can refuse; then neither a position is added nor anything
  // recorded.
  apply(shift);
  if (position) shift.positions.push(position);
  recordShift(shift, offsetOf(call));
  return status(call);
};

const startBreak = (shift: Shift): void => {
  // Keeps at most one break open, which endBreak relies on when it closes the one it finds.
  if (runningBreak(shift)) refuse(409, 'You are on a break already.');
  shift.breaks.push({ startedAt: Date.now(), endedAt: null });
};

const endBreak = (shift: Shift): void => {
  const open = runningBreak(shift) ?? refuse(409, 'You are not on a break.');
  open.endedAt = Date.now();
};

const proposeTransfer = (call: EmployeeCall) => {
  // Called for its check alone: a transfer needs a shift to move from.
  currentShift(call);
  const next = nextRoster(call);
  // With no next shift the three fields are null, and the details are looked up with no keys at
  // all.
  return {
    RosterItemGuidKey: next?.GuidKey ?? null,
    DTRStart: next?.start ?? null,
    DTREnd: next?.end ?? null,
    ...detailsOf(call.company.id, next?.keys ?? {}),
  };
};

const transferShift = (call: EmployeeCall) => {
  // What remains in chosen after the two named fields are exactly the keys of workKeys, ready for
  // workAt.
  const { RosterItemGuidKey, Coordinates, ...chosen } = read(call.body, {
    RosterItemGuidKey: key,
    ...workKeys,
    Coordinates: optional(record({ Latitude: number, Longitude: number })),
  });
  const current = currentShift(call);
  // Without a key there is no roster, and the new shift takes its place of work from the current
  // one. A key has to belong to the caller's own roster.
  const roster = RosterItemGuidKey
    ? (rosterOf(call.employee.GuidKey).find(({ GuidKey }) => GuidKey === RosterItemGuidKey) ??
      refuse(404, 'This shift is not yours any more.'))
    : undefined;
  const position = Coordinates && { latitude: Coordinates.Latitude, longitude: Coordinates.Longitude };
  // The old shift is ended and recorded before the new one begins, so the two don't run side by
  // side.
  endShift(current);
  recordShift(current, offsetOf(call));
  beginShift(call, roster, current.keys, chosen, position);
  return { Success: true };
};

export const clockingRoutes = [
  tenant('POST /clocking/GetStatus', (call) => status(call)),
  tenant('POST /clocking/StartWork', startWork),
  tenant('POST /clocking/StartBreak', (call) => changeBreak(call, startBreak)),
  tenant('POST /clocking/EndBreak', (call) => changeBreak(call, endBreak)),
  tenant('POST /clocking/EndWork', endWork),
  tenant('GET /Clocking/ShiftTransfer', proposeTransfer),
  tenant('POST /Clocking/ShiftTransfer', transferShift),
];
