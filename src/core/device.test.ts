/*
 * Checks that a language tag is cut down to lower-case language and region, so that "zh-Hans-CN"
 * becomes "zh-cn".
 */
import { locales } from '@/platform/locales';

import { Device } from './device';

test.each([
  ['en-AU', 'en-au'],
  ['en-US-u-fw-mon', 'en-us'],
  ['de-u-ca-gregory-hc-h23', 'de'],
  ['zh-Hans-CN', 'zh-cn'],
  ['es-419', 'es-419'],
  ['fr', 'fr'],
])('the phone that calls itself %s speaks %s', (tag, locale) => {
  jest.spyOn(locales, 'getLanguageTags').mockReturnValue([tag]);
  expect(Device.locale).toBe(locale);
});
