/*
 * Serves small settings of the app: the identifier of a region, a version number and the push
 * options of an employee. The options live in shared state by employee key and are filled with
 * defaults the first time either notification route needs them. GET returns the employee or the
 * manager list, and POST switches one option in place, so the next GET shows the change.
 */
import { bool, filledText, number, oneOf, read } from '../read';
import { refuse } from '../refusal';
import { centralOpen, tenant } from '../router';
import { part } from '../world';
import { guid } from '../keys';

const regionIds = { ap: 'ap-southeast-2', eu: 'eu-west-1', test: 'ap-southeast-2-test' };

interface PushOption {
  NotificationGuidKey: string;
  NotificationName: string;
  Description: string;
  IsActive: boolean;
}

/**
 * The name goes into the key, and a change looks for its key in both lists together, so no name
 * should occur in both.
 */
const option = (NotificationName: string, Description: string): PushOption => ({
  NotificationGuidKey: guid('push-option', NotificationName),
  NotificationName,
  Description,
  IsActive: true,
});

const employeeOptions = (): PushOption[] => [
  option('Shift offers', 'When a shift is offered to you'),
  option('Roster changes', 'When your roster is published or changed'),
  option('Leave decisions', 'When your leave request is approved or declined'),
  option('Messages', 'When somebody writes to you'),
];

const managerOptions = (): PushOption[] => [
  option('Leave requests', 'When somebody in your team asks for leave'),
  option('No-shows', 'When somebody has not started a rostered shift'),
  option('Offer answers', 'When an offer is accepted or declined'),
];

/** The options of each employee, as they changed them. */
const pushOptions = part<Record<string, { employee: PushOption[]; manager: PushOption[] }>>(
  'pushOptions',
  () => ({}),
);

/**
 * Stores the defaults on first use instead of just returning them; otherwise a change made to them
 * would be lost.
 */
const optionsOf = (employeeKey: string) =>
  (pushOptions()[employeeKey] ??= { employee: employeeOptions(), manager: managerOptions() });

export const appRoutes = [
  centralOpen('GET /termsandconditions', ({ region }) => ({ region: regionIds[region] })),

  centralOpen('POST /getlatestappinfo', ({ body }) => {
    // Read for its checks alone: the answer is the same for each platform.
    read(body, { platform: number });
    return { version: '10.5.6' };
  }),

  tenant('GET /Notification', ({ employee, query }) => {
    const { isESS } = read(query, { isESS: oneOf('true', 'false') });
    return optionsOf(employee.GuidKey)[isESS === 'true' ? 'employee' : 'manager'];
  }),

  tenant('POST /Notification', ({ employee, body }) => {
    const { NotificationGuidKey, IsActive } = read(body, { NotificationGuidKey: filledText, IsActive: bool });
    const own = optionsOf(employee.GuidKey);
    const changed =
      [...own.employee, ...own.manager].find((entry) => entry.NotificationGuidKey === NotificationGuidKey) ??
      refuse(404, 'There is no such notification setting.');
    // The spread above copied the lists but not the options in them, so this changes the stored
    // option.
    changed.IsActive = IsActive;
    return { Success: true };
  }),
];
