#!/usr/bin/env node
// Finds folders of one floor or feature that import each other in a ring: none of them can be read, or moved, alone.
import { readFileSync, readdirSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { root } from './packages.mjs';

/** What was there when the check came. It only shrinks. */
const KNOWN = [
  'access/auth/enrolment access/auth/login access/auth/on-phone access/auth/session',
  'core/http core/utility',
  'kit/elements kit/fields kit/list kit/overlays',
  'orders/approval orders/authenticator',
];

const src = join(root, 'src');
const files = readdirSync(src, { recursive: true }).filter((file) => /(?<!\.test)\.ts$/.test(file));
/** How many folders lead into one of a floor, such as "orders/order", or of a feature. */
const depthOf = (file) => ({ access: 3, features: 4 })[file.split('/')[0]] ?? 2;
/** Files that stand beside such folders belong to none. */
const folderOf = (file) => file.split('/').slice(0, -1).slice(0, depthOf(file)).join('/');
const isWithin = (folder) => folder.split('/').length === depthOf(folder);

/** The folders that each one imports, within the same floor or feature. */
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

/** Another one that had all of these folders, and more. */
const wasLarger = (ring) =>
  KNOWN.some((known) => ring.split(' ').every((folder) => known.split(' ').includes(folder)));
const problems = [
  ...[...rings]
    .filter((ring) => !KNOWN.includes(ring))
    .map(
      (ring) =>
        `${wasLarger(ring) ? 'A smaller ring, for the list' : 'These import each other in a ring'}: ${ring}`,
    ),
  ...KNOWN.filter((ring) => !rings.has(ring)).map(
    (ring) => `No longer a ring, take it off the list: ${ring}`,
  ),
];
if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}
