#!/usr/bin/env node
// Serves the app in demo mode: every call is answered from local files.
import { ensurePackages, run } from './packages.mjs';

const port = process.env.PORT ?? '4200';
ensurePackages();
console.log(`\nThe app, in demo mode: http://localhost:${port}/?nobackend\n`);
run('npx', ['ng', 'serve', 'kastrel', '--port', port]);
