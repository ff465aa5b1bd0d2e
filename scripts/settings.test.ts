/** @jest-environment node */
import { readSettings } from '../app.config';

/**
 * Checks how the app's settings are read from an environment: an empty one gives local addresses,
 * a production one is refused with a message about its gaps.
 */
const release = { APP_ENV: 'production' };

test('without an environment the app talks to the stand-in service', () => {
  expect(readSettings({}).centralApiUrls.auProd).toBe('/central/ap');
  expect(readSettings({ STAND_IN_URL: 'http://10.1.1.1:8080' }).sso.auProd.domain).toBe(
    'http://10.1.1.1:8080/sso/ap',
  );
});

test('a release build names every setting that is missing or malformed', () => {
  const build = () =>
    readSettings({
      ...release,
      CENTRAL_API_URL_GLOBAL: 'http://plain.example',
      CERTIFICATE_FILE_2023: '/Users/a person/root.cer',
    });
  // Each line builds anew and looks for its text within the one message, so a single error has to
  // name all the problems.
  expect(build).toThrow('CENTRAL_API_URL_GLOBAL is "http://plain.example", but must be a https address.');
  expect(build).toThrow('CERTIFICATE_FILE_2024 is missing');
  expect(build).not.toThrow('CERTIFICATE_FILE_2023');
  expect(build).toThrow('SSO_CLIENT_ID_EUROPE_USA is missing');
});
