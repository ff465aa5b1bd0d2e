import { Platform } from 'react-native';

import {
  DATE_STUB,
  DateTimeHelper,
  DAY_FORMAT,
  getNumericDayFormat,
  MONTH_FORMAT,
  SERVER_FORMAT,
} from '@/core/dates';
import { screenText } from '@/core/texts';

const CALENDAR_TYPES = [
  'available',
  'unavailable',
  'preferred',
  'leave',
  'roster',
  'rosterOffer',
  'publicHoliday',
  'grayOut',
  'blackOut',
];

const CALENDAR_STATUSES = [
  'requested',
  'approved',
  'preApproved',
  'declined',
  'unauthorised',
  'cancelled',
  'unconfirmed',
  'confirmed',
  'offered',
  'confirmedFromOffer',
  'confirmationPending',
  'none',
];

const labels = (names: string[], prefix: string): string[] =>
  names.map((name) => screenText('Calendar', `${prefix}_${name}`));

/** Numbers of the lists that are fetched page by page. */
export const Generic = { listBatchSize: 20 } as const;

/** Fixed values that many screens share. */
export const c = {
  FONT_WEIGHTS: { THIN: '300', NORMAL: '400', BOLD: '700' },
  TABBAR_HEIGHT: 52,
  /** Labels of calendar entries by `CalendarEventType`, in the current strings. */
  get CALENDAR_TYPES(): string[] {
    return labels(CALENDAR_TYPES, 'str_CalendarTypes');
  },
  /** Labels of calendar entries by `CalendarEventStatus`, in the current strings. */
  get CALENDAR_STATUSES(): string[] {
    return labels(CALENDAR_STATUSES, 'str_CalendarStatuses');
  },
  /** How long the version footer and the logo are pressed for their hidden switches, in ms. */
  DELAY_LONG_PRESS_LOGIN_OPEN_API_URL: 6000,
  Australia: 'Australia',
  /** The longest that a request or a download may take, in ms. */
  TIMEOUT: 180000,
  /** The same for answers that only help, such as proposed values: people go on without them. */
  HELP_TIMEOUT: 10_000,
  DATE_FORMAT_SERVER: SERVER_FORMAT,
  get DATE_FORMAT_CLIENT(): string {
    return getNumericDayFormat();
  },
  get TIME_FORMAT_CLIENT(): string {
    return DateTimeHelper.timeFormat;
  },
  DATE_FORMAT_YEAR_MONTH_DAY: DAY_FORMAT,
  DATE_FORMAT_YEAR_MONTH: MONTH_FORMAT,
  MESSAGES_BATCH_SIZE: 20,
  IS_IOS: Platform.OS === 'ios',
  IS_ANDROID: Platform.OS === 'android',
  /** Shown in place of a date or time that is hidden or not set. */
  DATE_STUB,
} as const;
