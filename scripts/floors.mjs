// Lint rule: imports go down only (see "What stands where" in README.md), and never from one feature to another.
import { dirname, relative, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const src = fileURLToPath(new URL('../src', import.meta.url));
/** From the ground up. Features stand above them, the shell above the features, the start above all. */
const FLOORS = [
  ['device'],
  ['kastrel-core'],
  ['kastrel-kit'],
  ['kastrel-orders'],
  ['kastrel-domain-model'],
  [
    'kastrel-auth',
    'kastrel-rsatoken',
    'kastrel-fingerprint',
    'kastrel-applinking',
    'kastrel-pushnotification',
  ],
];
const FEATURES = FLOORS.length;

function floorOf(folder) {
  const floor = FLOORS.findIndex((folders) => folders.includes(folder));
  if (floor >= 0) return floor;
  if (folder === 'kastrel-hb-main') return FEATURES + 1;
  return folder.startsWith('kastrel-') ? FEATURES : FEATURES + 2;
}

const folderOf = (file) => {
  const path = relative(src, file);
  return path.startsWith('..') ? undefined : path.includes(sep) ? path.split(sep)[0] : '';
};

export const floors = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      up: '{{from}} stands below {{to}}: imports go down only.',
      across: 'A feature never imports another one ({{to}}): what they share lies lower.',
      plugin: 'Plug-ins of the phone are reached through the ports of src/device only.',
    },
  },
  create(context) {
    const from = folderOf(context.filename);
    if (from === undefined) return {};
    const check = (node) => {
      const name = node.source?.value;
      if (typeof name !== 'string') return;
      if (/^@(capacitor|capacitor-community|capgo)\//.test(name) && from !== 'device') {
        context.report({ node, messageId: 'plugin' });
      }
      if (!name.startsWith('.')) return;
      const to = folderOf(resolve(dirname(context.filename), name));
      if (to === undefined || to === from) return;
      const data = { from: from || 'src', to: to || 'src' };
      if (floorOf(to) > floorOf(from)) context.report({ node, messageId: 'up', data });
      else if (floorOf(from) === FEATURES && floorOf(to) === FEATURES)
        context.report({ node, messageId: 'across', data });
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};
