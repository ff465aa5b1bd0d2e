// `npm start`: the app in a browser beside the stand-in service, on one local address.
import { spawn } from 'node:child_process';

import { ensurePackages, ensureWebApp, root } from './tools.mjs';

await ensurePackages();
await ensureWebApp();

const service = spawn(process.execPath, ['--import', 'tsx', 'service/server.ts'], {
  cwd: root,
  stdio: 'inherit',
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => service.kill(signal));
service.on('exit', (code) => process.exit(code ?? 0));
