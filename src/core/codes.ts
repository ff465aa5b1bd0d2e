/**
 * The codes that the app and its services agree on, one table each. The stand-in service reads this module
 * too, so it imports nothing. "Service setting" marks values that a company's service may define otherwise.
 */

type Value<T> = T[keyof T];

// Talking to the services

export const HttpMethod = {
  get: 'GET',
  post: 'POST',
  put: 'PUT',
  patch: 'PATCH',
  delete: 'DELETE',
} as const;
export type HttpMethod = Value<typeof HttpMethod>;

export const HttpCode = {
  ok: 200,
  badRequest: 400,
  unauthorised: 401,
  forbidden: 403,
  notFound: 404,
  requestTimeout: 408,
  internalError: 500,
  badGateway: 502,
} as const;
export type HttpCode = Value<typeof HttpCode>;

export const Server = {
  /** The service of the company that the person works in. */
  kw: 'kw',
  centralApi: 'centralApi',
  /** The request's path is the whole address. */
  any: 'any',
} as const;
export type Server = Value<typeof Server>;

/** The regions a person can sign in to; `config` adds the address of each. */
export const Region = {
  auDev: { id: 'ap-southeast-2-test', name: 'Australia Test' },
  auProd: { id: 'ap-southeast-2', name: 'Asia-Pacific' },
  ukProd: { id: 'eu-west-1', name: 'Europe/USA' },
} as const;
export type RegionKey = keyof typeof Region;

// Session

export const LoginType = { email: 'email', sso: 'sso' } as const;
export type LoginType = Value<typeof LoginType>;

/** Where to go when a sign-in answer also brings an onboarding code. */
export const AppEntryPoint = { login: 'login', onboarding: 'onboarding' } as const;
export type AppEntryPoint = Value<typeof AppEntryPoint>;

export const UserType = { employee: 'Employee', manager: 'Manager' } as const;
export type UserType = Value<typeof UserType>;

export const Theme = { espresso: 'espresso', gelato: 'gelato' } as const;
export type Theme = Value<typeof Theme>;

/** Kinds of `Route` that a push notification can name. */
export const PushRouteType = {
  offer: 1,
  notification: 3,
  leaveApproval: 5,
  rosterDay: 9,
  secondNotification: 10,
  thirdNotification: 11,
} as const;

/** What a push notification's `Data` holds. */
export const PushActionType = { chatMessage: 0, notificationMessage: 1, messageStatuses: 2 } as const;

// Clocking

/** Service setting. */
export const ClockingStatus = { notWorking: 0, working: 1, onBreak: 2 } as const;
export type ClockingStatus = Value<typeof ClockingStatus>;

/** How the health survey was opened. */
export const CovidSurveyAction = { clockIn: 'clockIn', direct: 'direct' } as const;
export type CovidSurveyAction = Value<typeof CovidSurveyAction>;

// Calendar and leave

export const CalendarEventType = {
  available: 0,
  unavailable: 1,
  preferred: 2,
  leave: 3,
  roster: 4,
  rosterOffer: 5,
  publicHoliday: 6,
  grayOut: 7,
  blackOut: 8,
} as const;
export type CalendarEventType = Value<typeof CalendarEventType>;

export const CalendarEventStatus = {
  requested: 0,
  approved: 1,
  preApproved: 2,
  declined: 3,
  unauthorised: 4,
  cancelled: 5,
  unconfirmed: 6,
  confirmed: 7,
  offered: 8,
  confirmedFromOffer: 9,
  confirmationPending: 10,
  none: 11,
} as const;
export type CalendarEventStatus = Value<typeof CalendarEventStatus>;

/** Also the positions of the tabs. */
export const CalendarOptionsTab = { leave: 0, availability: 1 } as const;
export type CalendarOptionsTab = Value<typeof CalendarOptionsTab>;

export const LeaveRequestAction = {
  doNothing: 0,
  requested: 1,
  approved: 2,
  preApproved: 3,
  declined: 4,
  unauthorised: 5,
  delete: 6,
  cancelled: 7,
} as const;
export type LeaveRequestAction = Value<typeof LeaveRequestAction>;

/** How the hours of a leave request are worked out. Service setting. */
export const LeaveRequestHoursSourceType = {
  default: 0,
  custom: 1,
  profile: 2,
  rosterTemplate: 3,
  roster: 4,
} as const;
export type LeaveRequestHoursSourceType = Value<typeof LeaveRequestHoursSourceType>;

/** The analytics name of an hours source. */
export const HourType = {
  default: 'Default',
  custom: 'Custom',
  profile: 'Profile',
  template: 'Template',
  roster: 'Roster',
} as const;
export type HourType = Value<typeof HourType>;

/** Which shift types a list offers. Service setting. */
export const LeaveTypeFilter = { all: 'All', notLeaveTypes: 'NotLeaveTypes' } as const;
export type LeaveTypeFilter = Value<typeof LeaveTypeFilter>;

// Timesheets

/** `Status` of a timesheet in the employee's list; anything but 0 is not authorised. */
export const TimesheetStatus = { authorised: 0 } as const;

/** Service setting. */
export const PayPeriod = { current: 0, previous: 1 } as const;
export type PayPeriod = Value<typeof PayPeriod>;

/** The dimensions of work details and of manager filters. Service setting. */
export const FilterType = {
  location: 0,
  department: 1,
  role: 2,
  shiftType: 3,
  area: 4,
  event: 5,
  function: 6,
  period: 7,
} as const;
export type FilterType = Value<typeof FilterType>;

// Offers and bids

/** 0 assigns the shift when accepted; any other value asks for approval. */
export const OfferType = { roster: 0, shift: 1 } as const;

/** Service setting. */
export const BidStatus = { none: 0, requested: 1 } as const;
export type BidStatus = Value<typeof BidStatus>;

// Messages and noticeboard

/** Also the positions of the tabs. */
export const MessagesTab = { chats: 0, notifications: 1 } as const;
export type MessagesTab = Value<typeof MessagesTab>;

/** Service setting. */
export const ConversationType = { chats: 0, notifications: 1 } as const;
export type ConversationType = Value<typeof ConversationType>;

export const NoticeBoardPeriod = { active: 'Active', past: 'Past' } as const;
export type NoticeBoardPeriod = Value<typeof NoticeBoardPeriod>;

// Managers

/** The manager pages that keep filters of their own. */
export const MssPageEnum = {
  attendance: '100',
  timesheetAuth: '200',
  approvals: '300',
  dashboard: '400',
} as const;
export type MssPageEnum = Value<typeof MssPageEnum>;

export const AttendanceResponseStatus = {
  unknown: 0,
  waitingForStart: 1,
  noStart: 2,
  working: 3,
  onBreak: 4,
  finished: 5,
  manuallyAdded: 6,
  nonRostered: 7,
  checkedIn: 8,
  noShow: 9,
  lateStart: 10,
} as const;
export type AttendanceResponseStatus = Value<typeof AttendanceResponseStatus>;

/** Service setting. */
export const AttendanceSummarySection = { noStart: 1, nonRostered: 2, lateStart: 3 } as const;
export type AttendanceSummarySection = Value<typeof AttendanceSummarySection>;

/** The analytics name of an attendance-summary section. */
export const AttendanceType = {
  nonStart: 'Non Start',
  nonRostered: 'Non Rostered',
  lateStart: 'Late Start',
} as const;
export type AttendanceType = Value<typeof AttendanceType>;

export const DashboardType = {
  attendanceSummary: 'Attendance Summary',
  timesheetAuth: 'Timesheet authorisation',
  leaveApprovals: 'Leave approvals',
} as const;
export type DashboardType = Value<typeof DashboardType>;

/** Whether an employee can take an offered shift. */
export const EmployeeAvailability = { available: 0, unavailable: 1, partial: 2 } as const;
export type EmployeeAvailability = Value<typeof EmployeeAvailability>;

/** Also the positions of the tabs and of a day's lists. */
export const TimesheetType = { noShow: 0, unauthorised: 1, authorised: 2 } as const;
export type TimesheetType = Value<typeof TimesheetType>;

export const LeaveApprovalsStatusTab = { unprocessed: 0, processed: 1 } as const;
export type LeaveApprovalsStatusTab = Value<typeof LeaveApprovalsStatusTab>;
export const LeaveApprovalsTab = LeaveApprovalsStatusTab;

/** Service setting; `cancel` approves a cancellation that the employee asked for. */
export const LeaveApprovalsAction = {
  approve: 2,
  decline: 4,
  unauthorise: 5,
  delete: 6,
  cancel: 7,
} as const;
export type LeaveApprovalsAction = Value<typeof LeaveApprovalsAction>;

// Onboarding

export const OnboardingStatus = {
  draft: 0,
  forApproval: 1,
  approved: 2,
  deactivated: 3,
  none: 4,
  forChecking: 5,
  forSigning: 6,
  allOnboarding: 7,
  expired: 8,
} as const;
export type OnboardingStatus = Value<typeof OnboardingStatus>;

export const SuperFund = { apraRsa: 1, smsf: 2, employerNominated: 3 } as const;
export type SuperFund = Value<typeof SuperFund>;

/** The analytics name of a kind of superannuation fund. */
export const SuperAccountType = {
  apraRsa: 'APRA or RSA',
  smsf: 'SMSF',
  employerNominated: 'Employer nominated',
} as const;
export type SuperAccountType = Value<typeof SuperAccountType>;

/** Service setting. */
export const SmsfAcceptContributions = { yes: 1, no: 0 } as const;
export type SmsfAcceptContributions = Value<typeof SmsfAcceptContributions>;

export const TaxFileNumber = { enterTfn: 1 } as const;

/** Basis of payment by option number: full-time, part-time, labour hire, income stream, casual; 0 is none. */
export const TfnBasisLetters = ['', 'F', 'P', 'L', 'S', 'C'] as const;

/** Which way a face looks in a picture for face recognition. */
export const FacePictureSide = { front: 2, left: 3, right: 4 } as const;
export type FacePictureSide = Value<typeof FacePictureSide>;

// Surveys

export const WagestreamInterestChoice = { yes: 'Yes', no: 'No' } as const;
export type WagestreamInterestChoice = Value<typeof WagestreamInterestChoice>;

/** The actions after which the app may ask for a rating. */
export const NpsTrigger = {
  createNewTimesheet: { id: 0, description: 'Create new timesheet' },
  saveAuthorisedTimesheet: { id: 1, description: 'Save authorised timesheet' },
  approveLeave: { id: 2, description: 'Approve leave' },
  declineLeave: { id: 3, description: 'Decline leave' },
  deleteTimesheet: { id: 4, description: 'Delete timesheet' },
  clockIn: { id: 5, description: 'Clock in' },
  submitLeaveRequest: { id: 6, description: 'Submit leave request' },
  saveAvailability: { id: 7, description: 'Save availability' },
  bidSuccess: { id: 8, description: 'Bid Success' },
  acceptOffer: { id: 9, description: 'Accept Offer' },
} as const;
export type NpsTrigger = Value<typeof NpsTrigger>;
