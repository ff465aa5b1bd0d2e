import { defineConfig } from '@playwright/test';

const port = Number(process.env.E2E_PORT ?? 8391);

/**
 * It is always between six and seven in the morning, whenever the journeys run, so that they meet the same
 * shifts. Workers read this file again, perhaps in the next hour, and take over the zone of the first reading.
 */
const zone = (process.env.E2E_ZONE ??= zoneWhereItIs(6));

function zoneWhereItIs(hour: number): string {
  const east = ((hour - new Date().getUTCHours() + 35) % 24) - 11;
  // In these names the sign is the other way round.
  return `Etc/GMT${east > 0 ? '-' : '+'}${Math.abs(east)}`;
}

/** The journeys share one service and its world, so they run one after the other. */
export default defineConfig({
  testDir: '.',
  testMatch: '*.e2e.ts',
  outputDir: '../test-results',
  workers: 1,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  retries: process.env.CI ? 1 : 0,
  reporter: [['line'], ['json']],
  use: {
    baseURL: `http://127.0.0.1:${port}`,
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'en-AU',
    timezoneId: zone,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium' },
  },
  webServer: {
    command: 'node --import tsx service/server.ts',
    cwd: '..',
    env: { PORT: String(port), TZ: zone },
    url: `http://127.0.0.1:${port}/_demo/requests`,
    reuseExistingServer: false,
  },
});
