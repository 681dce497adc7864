#!/usr/bin/env node
// Serves the app in demo mode: every call is answered from local files.
import { createServer } from 'node:net';
import { ensurePackages, run } from './packages.mjs';

const isFree = (port) =>
  new Promise((resolve) => {
    const server = createServer().once('error', () => resolve(false));
    server.listen(port, 'localhost', () => server.close(() => resolve(true)));
  });

ensurePackages();
run(process.execPath, ['scripts/demo/make-stubs.mjs']);
let port = Number(process.env.PORT ?? 4200);
// Finds a free port, because Angular would stop and ask whether to use another one.
while (!(await isFree(port))) port++;
console.log(`\nOnce it is built, the app runs in demo mode at http://localhost:${port}/\n`);
run('npx', ['ng', 'serve', 'kastrel', '--port', `${port}`, '--define', 'globalThis.forceDemoMode=true']);
