import { availableParallelism } from 'node:os';

import { defineConfig } from '@playwright/test';

const port = Number(process.env.E2E_PORT ?? 8391);

/** Browser and service want a core each. */
const workers = Math.min(4, Math.max(1, Math.floor(availableParallelism() / 2)));
/** Each worker has a service, and with it a world, of its own. */
const portOf = (worker: number) => port + 100 * worker;
const addressOf = (worker: number) => `http://127.0.0.1:${portOf(worker)}`;

/**
 * The journeys begin between half past five and half past six in the morning, whenever they run, so that they meet
 * the same shifts and have half an hour before the next ones begin at seven. Workers read this file again, perhaps
 * in the next hour, and take over the zone of the first reading.
 */
const zone = (process.env.E2E_ZONE ??= zoneWhereItIs(new Date().getUTCMinutes() < 30 ? 6 : 5));

function zoneWhereItIs(hour: number): string {
  const east = ((hour - new Date().getUTCHours() + 35) % 24) - 11;
  // In these names the sign is the other way round.
  return `Etc/GMT${east > 0 ? '-' : '+'}${Math.abs(east)}`;
}

export default defineConfig({
  testDir: '.',
  testMatch: '*.e2e.ts',
  outputDir: '../test-results',
  workers,
  fullyParallel: true,
  timeout: 60_000,
  expect: { timeout: 10_000 },
  retries: process.env.CI ? 1 : 0,
  reporter: [['line'], ['json']],
  use: {
    baseURL: addressOf(Number(process.env.TEST_PARALLEL_INDEX ?? 0)),
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    isMobile: true,
    locale: 'en-AU',
    timezoneId: zone,
    screenshot: 'only-on-failure',
    launchOptions: {
      executablePath: process.env.CHROMIUM_PATH ?? '/usr/bin/chromium',
      // Cameras show a test picture, to pages that may use one.
      args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
    },
  },
  webServer: Array.from({ length: workers }, (_, worker) => ({
    command: 'node --import tsx service/server.ts',
    cwd: '..',
    env: { PORT: String(portOf(worker)), TZ: zone },
    url: `${addressOf(worker)}/_demo/requests`,
    reuseExistingServer: false,
  })),
});
