#!/usr/bin/env node
// The whole check, as it runs before anything lands.
import { readdirSync } from 'node:fs';
import { ensureBrowser } from './browser.mjs';
import { ensurePackages, root, run } from './packages.mjs';

ensurePackages();
const env = { ...process.env, CHROMIUM: ensureBrowser(), NG_CLI_ANALYTICS: 'false' };

const steps = {
  lint: ['npm', ['run', 'lint']],
  'demo answers': [process.execPath, ['scripts/demo/check-stubs.mjs']],
  format: ['npx', ['prettier', '--check', '--log-level', 'warn', '.']],
  types: ['npx', ['ngc', '--project', 'tsconfig.spec.json', '--noEmit']],
  'unit tests': ['npx', ['ng', 'test', 'kastrel']],
  build: ['npm', ['run', 'build']],
  'browser tests': [
    process.execPath,
    [
      '--test',
      '--test-concurrency=4',
      ...readdirSync(`${root}/e2e`).flatMap((f) => (f.endsWith('.test.mjs') ? [`e2e/${f}`] : [])),
    ],
  ],
};
for (const [name, [command, args]] of Object.entries(steps)) {
  const start = Date.now();
  console.log(`\n== ${name}`);
  try {
    run(command, args, { env });
  } catch {
    console.error(`\nFailed: ${name}`);
    process.exit(1);
  }
  console.log(`== ${name}: ${Math.round((Date.now() - start) / 1000)} s`);
}
