#!/usr/bin/env node
// Finds import cycles between folders of one layer or feature: such folders can't be understood or moved alone.
import { readFileSync, readdirSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { root } from './packages.mjs';

/** Known cycles. Remove each one that is resolved, and never add one. */
const KNOWN = [
  'access/auth/enrolment access/auth/login access/auth/on-phone access/auth/session',
  'core/http core/utility',
  'kit/elements kit/fields kit/list kit/overlays',
  'orders/approval orders/authenticator',
];

const src = join(root, 'src');
const files = readdirSync(src, { recursive: true }).filter((file) => /(?<!\.test)\.ts$/.test(file));
/** Number of path segments of the folders to compare, such as 2 for "orders/order". */
const depthOf = (file) => ({ access: 3, features: 4 })[file.split('/')[0]] ?? 2;
/** Folder to compare that contains the file. Shorter than `depthOf` for a file above such folders. */
const folderOf = (file) => file.split('/').slice(0, -1).slice(0, depthOf(file)).join('/');
const isWithin = (folder) => folder.split('/').length === depthOf(folder);

/** For each folder, the folders of the same layer or feature that it imports. */
const imports = new Map();
for (const file of files) {
  const from = folderOf(file);
  if (!isWithin(from)) continue;
  const named = [...readFileSync(join(src, file), 'utf8').matchAll(/(?:from|import\()\s*'(\.[^']+)'/g)];
  const folders = named.map(([, path]) => folderOf(relative(src, join(src, dirname(file), path))));
  const others = folders.filter((to) => to !== from && isWithin(to) && dirname(to) === dirname(from));
  imports.set(from, new Set([...(imports.get(from) ?? []), ...others]));
}

function reached(from, seen = new Set()) {
  for (const to of imports.get(from) ?? []) {
    if (!seen.has(to)) reached(to, seen.add(to));
  }
  return seen;
}

const ways = new Map([...imports.keys()].map((folder) => [folder, reached(folder)]));
const rings = new Set(
  [...ways]
    .filter(([folder, way]) => way.has(folder))
    .map(([folder, way]) =>
      [...way]
        .filter((other) => ways.get(other)?.has(folder))
        .sort()
        .join(' '),
    ),
);

/** Whether the cycle is a part of a larger known one. */
const wasLarger = (ring) =>
  KNOWN.some((known) => ring.split(' ').every((folder) => known.split(' ').includes(folder)));
const problems = [
  ...[...rings]
    .filter((ring) => !KNOWN.includes(ring))
    .map(
      (ring) =>
        `${wasLarger(ring) ? 'An import cycle has become smaller, update KNOWN' : 'New import cycle'}: ${ring}`,
    ),
  ...KNOWN.filter((ring) => !rings.has(ring)).map(
    (ring) => `No longer an import cycle, remove it from KNOWN: ${ring}`,
  ),
];
if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}
