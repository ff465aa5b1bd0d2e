import http from 'node:http';
import path from 'node:path';

import { createService } from '../service/server';
import { webApp } from '../service/web';

/** The app and the lab, each beside a stand-in service, and the empty app, on addresses of their own. */
const dist = path.join(__dirname, '../dist');
const empty = webApp(path.join(dist, 'bench/empty/web'));

const servers = {
  app: createService(path.join(dist, 'web')),
  lab: createService(path.join(dist, 'bench/lab/web')),
  empty: http.createServer(
    (request, response) =>
      void empty(request, response, new URL(request.url ?? '/', 'http://localhost').pathname),
  ),
};

const start = (server: http.Server) =>
  new Promise<string>((resolve) => {
    server.listen(0, '127.0.0.1', () => {
      const address = server.address() as { port: number };
      resolve(`http://127.0.0.1:${address.port}`);
    });
  });

const open = async () => {
  const started = Object.entries(servers).map(async ([name, server]) => [name, await start(server)] as const);
  // The benchmark reads the addresses from the first line.
  console.log(JSON.stringify(Object.fromEntries(await Promise.all(started))));
};
void open();
