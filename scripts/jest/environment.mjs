import { createRequire } from 'node:module';

const load = createRequire(import.meta.url);

// Node takes its time to free the memory of a worker that has ended, and Jest, which waits half a second, then
// reports a leak that isn't there.
if (process.send) process.once('exit', () => process.exit());

export default load(load('jest-expo/jest-preset').testEnvironment);
