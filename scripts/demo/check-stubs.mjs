#!/usr/bin/env node
// Checks the demo's responses: their files, and the rules that choose a file for each request.
import { readFileSync, readdirSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { isValidIBAN } from 'ibantools';
import { load } from './load.mjs';
import { folder, makeStubs } from './make-stubs.mjs';

const { RULES, rulesOf } = await load('demo/url-path');
const { STUB_RESPONSES } = await load('demo/stub-responses');
const src = fileURLToPath(new URL('../../src/', import.meta.url));
const features = readdirSync(src, { recursive: true })
  .filter((file) => basename(file) === 'demo.ts')
  .map(dirname);
const parts = await Promise.all(features.map((feature) => load(`${feature}/demo`)));
const rules = [
  ...parts.flatMap(({ demo }) => [...(demo.answers ?? []), ...rulesOf(demo.rules ?? '')]),
  ...STUB_RESPONSES,
  ...RULES,
];

const lists = ['all', 'start'].map((name) => readFileSync(`${src}shell/${name}-demos.ts`, 'utf8'));
/**
 * The search includes the opening quote and the closing `/demo'`, so a feature isn't taken as
 * listed just because its path is the start or the end of another one's.
 */
const problems = features
  .filter((feature) => !lists.join().includes(`'@/${feature}/demo'`))
  .map((feature) => `${feature}/demo.ts is in no list: add it to shell/all-demos.ts.`);
const made = await makeStubs();
const files = readdirSync(folder);
/**
 * Starts with every file. The loop below takes out those that some rule can respond with, and
 * several rules may share one.
 */
const unused = new Set(files);

for (const { method, url, mock, later } of rules) {
  const name = mock.endsWith('.pdf') ? mock : `${mock}.json`;
  // The dots are escaped before `$1` becomes `.+`, since the other order would escape that
  // wildcard too. A mock `conto-$1` thus gives `^conto-.+\.json$`, which finds every file with
  // something in that place.
  const named = new RegExp(`^${name.replaceAll('.', '\\.').replace('$1', '.+')}$`);
  const found = files.filter((file) => named.test(file));
  found.forEach((file) => unused.delete(file));
  // A rule marked `later` may lack its file. The mark has to go once a file matches, or the loss
  // of that file would go unnoticed.
  if (later && found.length) {
    problems.push(`${name} exists: remove "later" from the rule for ${method} ${url.source}.`);
  } else if (!later && !found.length) {
    problems.push(`The rule for ${method} ${url.source} responds with ${name}, which does not exist.`);
  }
}
unused.forEach((file) => problems.push(`No rule uses ${file}.`));

for (const file of files) {
  const text = readFileSync(folder + file, 'utf8');
  // A file that `makeStubs` doesn't produce is reported as well, because `made[file]` is then
  // undefined.
  if (text !== made[file]) {
    problems.push(
      `${file} differs from what scripts/demo/make-stubs.mjs writes: change its source and run that.`,
    );
  }
  try {
    if (file.endsWith('.json')) JSON.parse(text);
  } catch {
    problems.push(`${file} is not JSON.`);
  }
  for (const [iban] of text.matchAll(/\b[A-Z]{2}\d{2}[A-Z0-9]{11,30}\b/g)) {
    // A SEPA creditor identifier looks like an IBAN, except for "ZZZ".
    const isCreditor = iban.startsWith('ZZZ', 4);
    if (!isCreditor && !isValidIBAN(iban)) problems.push(`${file}: ${iban} is not a valid IBAN.`);
  }
}

if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}
console.log(`${files.length} responses for ${rules.length} rules`);
