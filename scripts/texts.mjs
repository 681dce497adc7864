#!/usr/bin/env node
// Adds or changes texts of one part in all three languages at once, keys sorted:
//   node scripts/texts.mjs PART < texts.json
// texts.json: { "generic.mesi.gennaio": ["Gennaio", "January", "Januar"], ... } (Italian, English, German)
import { mkdirSync, existsSync, readFileSync, rmdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

const part = process.argv[2];
if (!part) {
  console.error('usage: node scripts/texts.mjs PART < texts.json');
  process.exit(2);
}
const texts = JSON.parse(readFileSync(0, 'utf8'));
const folder = fileURLToPath(new URL('../src/assets/main/i18n', import.meta.url));

const sorted = (node) =>
  typeof node === 'string'
    ? node
    : Object.fromEntries(
        Object.keys(node)
          .sort()
          .map((key) => [key, sorted(node[key])]),
      );

function set(tree, key, text) {
  const steps = key.split('.');
  const last = steps.pop();
  let node = tree;
  for (const step of steps) {
    node[step] ??= {};
    node = node[step];
    if (typeof node === 'string') throw new Error(`${key}: "${step}" is already a text`);
  }
  if (typeof node[last] === 'object') throw new Error(`${key} already contains other texts`);
  node[last] = text;
}

// A lock, because several calls of this script may run at the same time.
const lock = `${folder}/.lock`;
for (let tries = 0; ; tries++) {
  try {
    mkdirSync(lock);
    break;
  } catch (error) {
    if (tries > 100) throw error;
    await new Promise((ok) => setTimeout(ok, 50));
  }
}
try {
  ['it', 'en', 'de'].forEach((language, index) => {
    const file = `${folder}/${language}/${part}.${language}.json`;
    const tree = existsSync(file) ? JSON.parse(readFileSync(file, 'utf8')) : {};
    for (const [key, values] of Object.entries(texts)) {
      if (values.length !== 3 || values.some((value) => typeof value !== 'string')) {
        throw new Error(`${key} needs three texts: Italian, English, German`);
      }
      set(tree, key, values[index]);
    }
    writeFileSync(file, JSON.stringify(sorted(tree), null, 2) + '\n');
  });
} finally {
  rmdirSync(lock);
}
