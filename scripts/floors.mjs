// Lint rule: imports go down only (see "What stands where" in README.md), and never from one feature to another.
import { dirname, relative, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const src = fileURLToPath(new URL('../src', import.meta.url));
const DEVICES = ['kastrel-auth', 'kastrel-rsatoken', 'kastrel-fingerprint', 'kastrel-applinking'];

/** The floor of a folder below src/, counted from the ground. */
function floorOf(folder) {
  if (folder === 'device') return 0;
  if (folder === 'kastrel-core') return 1;
  if (folder === 'kastrel-domain-model') return 2;
  if (DEVICES.includes(folder)) return 3;
  if (folder === 'kastrel-hb-main') return 5;
  return folder.startsWith('kastrel-') ? 4 : 6;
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
      if (/^@(capacitor|capacitor-community)\//.test(name) && from !== 'device') {
        context.report({ node, messageId: 'plugin' });
      }
      if (!name.startsWith('.')) return;
      const to = folderOf(resolve(dirname(context.filename), name));
      if (to === undefined || to === from) return;
      const data = { from: from || 'src', to: to || 'src' };
      if (floorOf(to) > floorOf(from)) context.report({ node, messageId: 'up', data });
      else if (floorOf(from) === 4 && floorOf(to) === 4) context.report({ node, messageId: 'across', data });
    };
    return {
      ImportDeclaration: check,
      ImportExpression: check,
      ExportNamedDeclaration: check,
      ExportAllDeclaration: check,
    };
  },
};
