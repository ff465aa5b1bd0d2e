import { UserType } from '@/core/codes';
import type { RootState } from '@/core/state';

export { UserType };

type Instance = Partial<RootState['userReducer']['instances'][number]>;

/** Identifies a person in one company. */
export class BaseKey {
  readonly sfoGuidKey: string;
  readonly userGuidKey: string;

  constructor({ sfoGuidKey, userGuidKey }: Instance) {
    // After a sign-out there is no instance, and events still go out.
    this.sfoGuidKey = (sfoGuidKey ?? '').trim();
    this.userGuidKey = (userGuidKey ?? '').trim();
  }

  toString(): string {
    return `${this.sfoGuidKey}-${this.userGuidKey}`.toLowerCase();
  }
}

/** Remembers who the client was last told about: one key and its user id. */
export class AnalyticsCache {
  data: Record<string, string> = {};

  add(key: string, userId: string): void {
    this.data = { [key]: userId };
  }

  has(key: string): boolean {
    return Object.prototype.hasOwnProperty.call(this.data, key);
  }

  clear(): void {
    this.data = {};
  }
}

/** Anything else than a full permission tree is an employee's. */
function getUserType(instance: Instance): string {
  const online = instance.permissions?.Online;
  const { ViewAttendanceInfo, ViewTimesheetAuthorisation, ViewLeaveAuthorisation } = online ?? {};
  if (!ViewAttendanceInfo || !ViewTimesheetAuthorisation) {
    return UserType.employee;
  }
  const isManager =
    ViewAttendanceInfo.Value === true ||
    ViewTimesheetAuthorisation.Value === true ||
    ViewLeaveAuthorisation === true;
  return isManager ? UserType.manager : UserType.employee;
}

/** What the analytics service knows about a person. */
export class Traits {
  [trait: string]: unknown;

  constructor(instance: Instance) {
    this.accessLevel = instance.accessLevel;
    this.managementGroup = instance.managementGroup;
    this.companyId = instance.sfoGuidKey;
    this.instanceType = instance.instanceType || 'unknown';
    this.instanceName = instance.name;
    this.instanceVersion = instance.kwVersion;
    this.channel = 'Tamblor App';
    this.userType = getUserType(instance);
    for (const place of ['defaultLocation', 'defaultDepartment', 'defaultRole'] as const) {
      if (instance[place]) {
        this[place] = instance[place];
      }
    }
  }

  setUserDetails(email: string, firstName: string, lastName: string): void {
    Object.assign(this, { email, firstName, lastName, userName: `${firstName} ${lastName}` });
  }

  setLanguage(uiLanguage: string): void {
    this.uiLanguage = uiLanguage;
  }

  setRegion(regionId: string): void {
    this.awsRegion = regionId.replace('-test', '');
  }
}
