#!/usr/bin/env node
// Finds text keys used by templates and classes that lack a text in one of the three languages, or whose part (text
// file) isn't loaded by the screens of that folder.
import { existsSync, readFileSync, readdirSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { root } from './packages.mjs';

const LANGUAGES = ['it', 'en', 'de'];
const KEY = /^[A-Za-z][\w-]*(?:\.[\w-]+)+(?<!\.(?:html|css))$/;

function keysOf(node, path = '') {
  return typeof node === 'string'
    ? [path]
    : Object.entries(node).flatMap(([name, child]) => keysOf(child, path ? `${path}.${name}` : name));
}

const texts = new Map(
  LANGUAGES.map((language) => {
    const folder = join(root, 'src/assets/main/i18n', language);
    const parts = readdirSync(folder).filter((file) => file.endsWith('.json'));
    return [
      language,
      new Set(parts.flatMap((file) => keysOf(JSON.parse(readFileSync(join(folder, file), 'utf8'))))),
    ];
  }),
);
/** Parts (text files) that contain each key. */
const partsOf = new Map();
for (const file of readdirSync(join(root, 'src/assets/main/i18n/it')).filter((name) =>
  name.endsWith('.json'),
)) {
  for (const key of keysOf(JSON.parse(readFileSync(join(root, 'src/assets/main/i18n/it', file), 'utf8')))) {
    partsOf.set(key, [...(partsOf.get(key) ?? []), file.split('.')[0]]);
  }
}
const all = new Set([...texts.values()].flatMap((keys) => [...keys]));
const groups = new Set([...all].map((key) => key.split('.')[0]));
const folders = new Set(
  [...all].flatMap((key) => key.split('.').map((_, end, steps) => steps.slice(0, end).join('.'))),
);
// The bank's translation service alone provides the names of provinces.
folders.add('dispositiva.bolloaci.provincia');
const lacking = (key) => LANGUAGES.filter((language) => !texts.get(language).has(key));

const problems = [...all]
  .filter((key) => lacking(key).length)
  .map((key) => `${key}: no text in ${lacking(key).join(', ')}`);

const ALWAYS = ['kastrel-generic', 'kastrel-auth'];
/** Parts loaded by the frame around every screen after the login. */
const SHELL = ['kastrel-main', 'kastrel-messaggi'];
/** Parts that matching files can use besides those of their feature, for example because they load them themselves. */
const WITHIN = [
  [/-views\.ts$/, 'kastrel-saldomovimenti'],
  [/\/rubrica\//, ['kastrel-rubrica', 'kastrel-home']],
  [/\/rsatoken\//, ['kastrel-rsatoken', 'kastrel-authenticators']],
  // Several features show these components.
  [/\/src\/(domain|unused)\//, SHELL],
  [/\/authenticators?\/|\/auth\/(enrolment|on-phone|second-step)\//, 'kastrel-authenticators'],
];

/** Source of the `feature.ts` that a file belongs to: the nearest one above it. */
function featureOf(file) {
  for (let folder = dirname(file); folder.startsWith(join(root, 'src/')); folder = dirname(folder)) {
    const feature = join(folder, 'feature.ts');
    if (existsSync(feature)) return readFileSync(feature, 'utf8');
  }
  return undefined;
}

/** Parts that are loaded when a component of this file is shown. */
function loadedFor(file) {
  const feature = featureOf(file);
  const named = feature ? [...SHELL, ...(feature.match(/(?<=')kastrel-[\w-]+(?=')/g) ?? [])] : [];
  return [...ALWAYS, ...named, ...WITHIN.flatMap(([files, part]) => (files.test(file) ? part : []))];
}

const sources = readdirSync(join(root, 'src'), { recursive: true, withFileTypes: true })
  .filter((entry) => entry.isFile() && /\.(ts|html)$/.test(entry.name) && !/\.test\.ts$/.test(entry.name))
  .map((entry) => join(entry.parentPath, entry.name));

/**
 * Keys that the filters of lists and inquiries compose at run time from the prefix `texts`. Only a prefix written in
 * the same file is known here, not one from a table, such as `this.kind.texts`.
 */
function filterKeys(source) {
  const filled = [...source.matchAll(/^const (\w+) = '([\w.]+)';$/gm)].reduce(
    (text, [, name, value]) =>
      text.replaceAll(`\${${name}}`, value).replaceAll(` texts: ${name},`, ` texts: '${value}',`),
    source,
  );
  const lists = filled.matchAll(/\b(?:AccountList|ListCriteria|inquiry)\b[^(\n]*\(\{\n(.*?)\n {2}\}\)/gs);
  return [...lists].flatMap(([, list]) => {
    const has = (names) => new RegExp(`^ {4}(${names})\\b`, 'm').test(list);
    const prefix = list.match(/^ {4}texts: ['`]([\w.]+)['`],$/m)?.[1];
    const hasPeriod = has('period|usualPeriod|hasPeriod');
    if (!prefix || !(hasPeriod || has('fields'))) return [];
    const names = ['titolo'];
    if (!has('applyLabel')) names.push('applica');
    if (hasPeriod && !has('periodLabel')) names.push('periodo');
    return names.map((name) => `${prefix}.${name}`);
  });
}

for (const file of sources) {
  const source = readFileSync(file, 'utf8');
  const loaded = loadedFor(file);
  const piped = new Set(
    [...source.matchAll(/(['"])([\w-][\w.-]*)\1\s*\|\s*translate/g)].map((match) => match[2]),
  );
  // Any other literal of that form counts as a key if its first segment is one that keys begin with, unless it is the
  // common prefix of several keys.
  const literals = [...source.matchAll(/(['"`])([\w.-]+)\1/g)]
    .map((match) => match[2])
    .filter((text) => KEY.test(text) && groups.has(text.split('.')[0]) && !folders.has(text));
  for (const key of new Set([...piped, ...literals, ...filterKeys(source)])) {
    if (lacking(key).length) {
      problems.push(`${relative(root, file)}: ${key} has no text in ${lacking(key).join(', ')}`);
    } else if (!partsOf.get(key).some((part) => loaded.includes(part))) {
      problems.push(`${relative(root, file)}: ${key} is in ${partsOf.get(key)}, which is not loaded there`);
    }
  }
}

const textsNamed = (source) => [...source.matchAll(/^ +texts: '([\w.]+)'/gm)].map((match) => match[1]);
// The keys for saving a draft are composed at run time, so the literals above don't contain them.
for (const file of sources) {
  const source = readFileSync(file, 'utf8');
  if (!source.includes('new OrderWizard') || !source.includes(' drafts: ')) continue;
  const neighbours = sources.filter((other) => dirname(other) === dirname(file));
  const folder = neighbours.map((other) => readFileSync(other, 'utf8')).join('\n');
  const [own] = textsNamed(source);
  for (const order of own ? [own] : textsNamed(folder)) {
    const needed = ['salvataggioBozza.titolo', 'salvataggioBozza.descrizione'];
    if (!folder.includes('[none]=')) needed.push('noBozze');
    const missing = needed.filter((text) => lacking(`${order}.${text}`).length);
    if (missing.length) problems.push(`${relative(root, file)}: ${order} lacks ${missing.join(', ')}`);
  }
}

if (problems.length) {
  console.error(problems.join('\n'));
  process.exit(1);
}
console.log(`${all.size} texts in ${LANGUAGES.length} languages`);
