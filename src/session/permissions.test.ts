/*
 * Checks how a tree of rights becomes permission flags, and how a list of feature names becomes
 * feature flags. Each tree is compared with the whole set of defaults plus the expected changes,
 * so a flag that changes by accident fails a case too.
 */
import { initialState } from '@/core/state';
import type { Permission } from '@/core/state/accessLevelPermissions';

import { toFeatureFlags } from './features';
import { toPermissions, type PermissionTree } from './permissions';

const defaults = initialState.accessLevelPermissionsReducer;
const online = (node: object): PermissionTree => ({ Online: node });
const timesheet = (node: object) => online({ ViewTimesheet: node });

it('gives every right for a missing or empty tree, and the defaults for one that says nothing', () => {
  for (const tree of [undefined, null, {}]) {
    // The set shrinks to one member, so a single flag that is not true would show up as a second
    // one.
    expect(new Set(Object.values(toPermissions(tree)))).toEqual(new Set([true]));
  }
  // `Online: null` is still a key, so this tree does not count as empty and gives no full access.
  expect(toPermissions({ Online: null, Unknown: { Value: true } })).toEqual(defaults);
});

it.each<[string, PermissionTree, Partial<Record<Permission, boolean>>]>([
  ['a node', online({ ViewPayslip: { Value: true } }), { canViewPayslips: true }],
  ['a refusal', { MobileApp: { AllowTimesheetClocking: { Value: false } } }, { canClockIn: false }],
  ['a plain offer right', { AbsenceManager: { AllowOffer: true } }, { canSendOffer: true }],
  ['an offer node', { AbsenceManager: { AllowOffer: { Value: true } } }, { canSendOffer: true }],
  [
    'attachments in their older place',
    timesheet({ EditTimesheet: { AllowAttachments: { Value: false, AllowDownload: true } } }),
    { canUserViewAttachments: false, canUserDownloadAttachments: true },
  ],
  [
    'attachments in both places: the newer one alone counts',
    timesheet({
      AllowAttachments: { AllowAdd: false },
      EditTimesheet: { AllowAttachments: { Value: false, AllowDownload: true } },
    }),
    { canUserAddAttachments: false },
  ],
  [
    "the manager's paid-break right, for want of the employee's",
    online({ ViewTimesheetAuthorisation: { AllowEdit: { ChangePaidFlagBreak: false } } }),
    { canManagerChangePaidFlagBreak: false, canEmployeeChangePaidFlagBreak: false },
  ],
  [
    'a null, which leaves the default but hides the other place',
    online({
      ViewTimesheet: { EditTimesheet: { ChangePaidFlagBreak: null } },
      ViewTimesheetAuthorisation: { AllowEdit: { ChangePaidFlagBreak: false } },
    }),
    { canManagerChangePaidFlagBreak: false },
  ],
])('reads %s', (_case, tree, changed) => {
  expect(toPermissions(tree)).toEqual({ ...defaults, ...changed });
});

// The expected names are the flags that are on. Two of them don't simply follow their feature:
// `clockingShiftFeedbackSupported` is on until `clockingShiftFeedback` is listed, and
// `emptyStatesSupported` comes with `internetConnectionScreen`, not with `emptyStates`. An unknown
// name such as `somethingNew` adds nothing.
it.each([
  [undefined, ['clockingShiftFeedbackSupported']],
  [['clockingShiftFeedback', 'payslips', 'somethingNew'], ['payslipsSupported']],
  [['emptyStates'], ['clockingShiftFeedbackSupported']],
  [['internetConnectionScreen'], ['emptyStatesSupported', 'clockingShiftFeedbackSupported']],
])('turns the features %j into flags', (features, expected) => {
  const flags = Object.entries(toFeatureFlags(features));
  expect(flags.filter(([, isOn]) => isOn).map(([flag]) => flag)).toEqual(expected);
});
