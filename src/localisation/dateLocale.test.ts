const mockDevice = { locale: '', language: '' };
jest.mock('@/core/device', () => ({ Device: mockDevice }));

test.each([
  ['en-au', 'en-au', 'DD/MM/YYYY'],
  ['en-us', 'en', 'MM/DD/YYYY'],
  ['de-li', 'de', 'DD.MM.YYYY'],
  ['pt-br', 'en', 'MM/DD/YYYY'],
])('a phone set to %s starts with the dates of %s and goes on to write %s', (locale, name, pattern) => {
  Object.assign(mockDevice, { locale, language: locale.split('-')[0] });
  jest.isolateModules(() => {
    require('./dateLocale');
    const dates = require('@/core/dates');
    expect(dates.getDateLocale().name).toBe(name);
    dates.setDateLanguage('en');
    expect(require('@/core/constants').c.DATE_FORMAT_CLIENT).toBe(pattern);
  });
});

export {};
