// `npm run dev`: app and service start anew whenever a file of theirs changes. Phones in the same network use them
// too, so the app's addresses name this machine.
import { spawn } from 'node:child_process';
import { networkInterfaces } from 'node:os';

import { ensurePackages, root } from './tools.mjs';

await ensurePackages();

const own = Object.values(networkInterfaces())
  .flat()
  .find((address) => address?.family === 'IPv4' && !address.internal);
const host = own?.address ?? 'localhost';
const port = process.env.PORT ?? '8080';
// A development build on a phone looks for the bundler at this port only.
const appPort = '8081';
const env = {
  ...process.env,
  PORT: port,
  STAND_IN_URL: process.env.STAND_IN_URL ?? `http://${host}:${port}`,
  APP_ADDRESS: `http://localhost:${appPort}, or in a phone's browser http://${host}:${appPort}`,
};
console.log(
  `For a development build on a phone: STAND_IN_URL=${env.STAND_IN_URL} npx expo run:android --no-bundler (or run:ios)`,
);
// Not through npx, which would keep a signal to itself.
const start = (args) => spawn(process.execPath, args, { cwd: root, env, stdio: 'inherit' });
const running = [
  start(['node_modules/tsx/dist/cli.mjs', 'watch', 'service/server.ts']),
  start(['node_modules/expo/bin/cli', 'start', '--web', '--offline', '--port', appPort]),
];
const stop = () => running.forEach((child) => child.kill('SIGTERM'));
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, stop);
running.forEach((child) => child.on('exit', stop));
