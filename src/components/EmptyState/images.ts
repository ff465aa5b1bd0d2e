/*
 * Maps the name of each empty state's picture to its bundled file. The paths are written out
 * because the bundler must find them in the source; a `require` with a computed path wouldn't
 * work.
 */
import type { ImageSourcePropType } from 'react-native';

/** What an empty list shows, by the list. Drawn by `scripts/draw-images.ts`. */
export const images = {
  messages: require('./images/messages.png'),
  notifications: require('./images/notifications.png'),
  offers: require('./images/offers.png'),
  bids: require('./images/bids.png'),
  timesheets: require('./images/timesheets.png'),
  noticeboard: require('./images/noticeboard.png'),
  attendanceAll: require('./images/attendanceAll.png'),
  attendanceNoStart: require('./images/attendanceNoStart.png'),
  attendanceNonRostered: require('./images/attendanceNonRostered.png'),
  attendanceLateStart: require('./images/attendanceLateStart.png'),
  timesheetAuth: require('./images/timesheetAuth.png'),
  approvals: require('./images/approvals.png'),
  search: require('./images/search.png'),
  internetConnection: require('./images/internetConnection.png'),
} satisfies Record<string, ImageSourcePropType>;

/**
 * `satisfies` checks the map but keeps its keys, so this is a union of those names and not just
 * `string`.
 */
export type EmptyImage = keyof typeof images;
