#!/usr/bin/env node
// Runs all checks that must pass before a merge. With files, runs only these tests:
//   npm test src/core/formats/dates.test.ts
//   npm test -- --watch src/core/formats/dates.test.ts
//   npm test e2e/home.test.mjs
import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { relative, resolve } from 'node:path';
import { ensureBrowser } from './browser.mjs';
import { ensurePackages, root, run } from './packages.mjs';

const files = process.argv.slice(2).filter((word) => word !== '--watch');
const watch = process.argv.includes('--watch');
const env = { ...process.env, NG_CLI_ANALYTICS: 'false' };
const build = ['npm', ['run', 'build']];

/** Options to compile only these tests and what they import. By default, the whole app is compiled. */
function only(tests) {
  const config = `dist/tsconfig.${process.pid}.json`;
  const include = ['src/test-setup.ts', ...tests].map((file) => resolve(root, file));
  mkdirSync(`${root}/dist`, { recursive: true });
  writeFileSync(`${root}/${config}`, JSON.stringify({ extends: '../tsconfig.spec.json', include }));
  process.on('exit', () => rmSync(`${root}/${config}`, { force: true }));
  return ['--ts-config', config, ...tests.flatMap((file) => ['--include', file])];
}

const unitTests = (chosen) => [
  'npx',
  ['ng', 'test', 'kastrel', ...(chosen.length ? only(chosen) : []), ...(watch ? ['--watch'] : [])],
];
/** Time limit for a whole file, so that a test that hangs ends, too. */
const FILE_LIMIT_MS = 10 * 60_000;
const browserTests = (chosen, atOnce = 4, options = []) => [
  process.execPath,
  ['--test', `--test-timeout=${FILE_LIMIT_MS}`, `--test-concurrency=${atOnce}`, ...options, ...chosen],
];

/** Independent steps that run in parallel. Each step's output is printed in one piece when it ends. */
const SIDE_BY_SIDE = {
  lint: ['npm', ['run', 'lint']],
  'demo responses': [process.execPath, ['scripts/demo/check-stubs.mjs']],
  phones: [process.execPath, ['scripts/phones/settings.mjs', '--check']],
  format: ['npx', ['prettier', '--check', '--log-level', 'warn', '.']],
  types: ['npx', ['ngc', '--project', 'tsconfig.spec.json', '--noEmit']],
  build,
  'unit tests': unitTests([]),
};

const seconds = (start) => Math.round((Date.now() - start) / 1000);

/** Resolves with whether the step succeeded. */
function runBeside([name, [command, args]]) {
  const start = Date.now();
  const output = [];
  const child = spawn(command, args, { cwd: root, env, stdio: ['ignore', 'pipe', 'pipe'] });
  child.stdout.on('data', (text) => output.push(text));
  child.stderr.on('data', (text) => output.push(text));
  return new Promise((resolve) => {
    child.on('error', (error) => output.push(Buffer.from(`${error}`)));
    child.on('close', (code) => {
      console.log(`\n== ${name}: ${code ? 'FAILED after ' : ''}${seconds(start)} s`);
      process.stdout.write(Buffer.concat(output));
      resolve(code === 0);
    });
  });
}

function fail(names) {
  console.error(`\nFailed: ${names}`);
  process.exit(1);
}

/** Returns whether the step succeeded. */
function runAlone(name, [command, args]) {
  const start = Date.now();
  console.log(`\n== ${name}`);
  try {
    run(command, args, { env });
  } catch {
    return false;
  }
  console.log(`== ${name}: ${seconds(start)} s`);
  return true;
}

/** If more files fail than this, the fault is real, and none of them runs again. */
const FEW = 3;

/**
 * Runs four files at once, which can make a test time out on a busy machine. Therefore a few failed files run again,
 * one by one. Files that pass only then are reported as unsteady, because the app may be at fault.
 */
function runAllInBrowser(files) {
  const list = 'dist/failed-files';
  const reports = [
    ['tap', 'stdout'],
    ['./scripts/failed-files.mjs', list],
  ].flatMap(([reporter, to]) => [`--test-reporter=${reporter}`, `--test-reporter-destination=${to}`]);
  if (runAlone('browser tests', browserTests(files, 4, reports))) return;
  const failed = readFileSync(`${root}/${list}`, 'utf8').split('\n').filter(Boolean);
  const again = 'browser tests, second run';
  if (!failed.length || failed.length > FEW || !runAlone(again, browserTests(failed, 1)))
    fail('browser tests');
  console.warn(`\nUnsteady: ${failed.join(', ')}`);
}

ensurePackages();
const inBrowser = files.filter((file) => file.endsWith('.mjs'));
// Unit tests may also be named by their path below `src`.
const asUnits = files
  .filter((file) => !file.endsWith('.mjs'))
  .map((file) => relative(root, resolve(root, file)).replace(/^(?!src\b)/, 'src/'));
if (inBrowser.length || !files.length) env.CHROMIUM = ensureBrowser();
// Most of a build's time goes into checking types. Without files, all types are checked.
if (files.length) env.NG_BUILD_TYPE_CHECK = '0';

if (!files.length && !watch) {
  const steps = Object.entries(SIDE_BY_SIDE);
  const went = await Promise.all(steps.map(runBeside));
  const failed = steps.flatMap(([name], index) => (went[index] ? [] : [name]));
  if (failed.length) fail(failed.join(', '));
  // Not in parallel with the steps above, because browser tests check animations and timing.
  const all = readdirSync(`${root}/e2e`).filter((file) => file.endsWith('.test.mjs'));
  runAllInBrowser(all.map((file) => `e2e/${file}`));
} else {
  const steps = {
    ...(inBrowser.length && { build, 'browser tests': browserTests(inBrowser) }),
    ...((asUnits.length || watch) && { 'unit tests': unitTests(asUnits) }),
  };
  const failed = Object.entries(steps).find(([name, command]) => !runAlone(name, command));
  if (failed) fail(failed[0]);
}
