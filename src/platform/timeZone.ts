import { reloadAppAsync } from 'expo';
import { getCalendars } from 'expo-localization';

import type { TimeZone } from './timeZone.types';

const read = () => getCalendars()[0]?.timeZone;

/** That of the JavaScript engine, which keeps the one in which it started. */
let known = read();

export const timeZone: TimeZone = {
  hasChanged: () => read() !== known,
  restart() {
    known = read();
    return reloadAppAsync();
  },
};
