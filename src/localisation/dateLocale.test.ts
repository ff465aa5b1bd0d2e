/**
 * Checks which date locale is in force once dateLocale has loaded on a given phone.
 */
const mockDevice = { locale: '', language: '' };
jest.mock('@/core/device', () => ({ Device: mockDevice }));

test.each([
  ['en-au', 'en-au'],
  ['en-us', 'en'],
  ['de-li', 'de'],
  ['pt-br', 'en'],
])('a phone set to %s starts with the dates of %s', (locale, name) => {
  Object.assign(mockDevice, { locale, language: locale.split('-')[0] });
  // dateLocale sets the locale as it loads, so each case needs fresh modules.
  jest.isolateModules(() => {
    require('./dateLocale');
    expect(require('@/core/dates').getDateLocale().name).toBe(name);
  });
});

export {};
