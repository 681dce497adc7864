// Lint rule: imports go only to lower layers (see README.md), and never from one feature to another. Another layer is
// imported by its path in `src` ("@/core/…"), the same one by a relative path ("../http/…").
import { dirname, relative, resolve, sep } from 'node:path';
import { fileURLToPath } from 'node:url';

const src = fileURLToPath(new URL('../src', import.meta.url));
/** From the lowest layer up. '' are the files directly in `src`, which start the app. Nothing imports `unused`. */
const FLOORS = [
  'device',
  'core',
  'kit',
  'orders',
  'domain',
  'demo',
  'access',
  'features',
  'shell',
  '',
  'unused',
];

/** Layer of a file, for features with the feature's folders; undefined outside of `src`. */
function placeOf(file) {
  const [floor, ...folders] = relative(src, dirname(file)).split(sep);
  if (floor === '..') return undefined;
  return floor === 'features'
    ? [floor, ...folders.slice(0, 2)].join('/')
    : FLOORS.includes(floor)
      ? floor
      : '';
}

const heightOf = (place) => FLOORS.indexOf(place.split('/')[0]);

export const floors = {
  meta: {
    type: 'problem',
    schema: [],
    messages: {
      up: '{{from}} is a lower layer than {{to}}: imports go only to lower layers.',
      across: 'Features must not import each other ({{to}}): move what they share to a lower layer.',
      far: "Import another layer by its path in src: '@/…'.",
      near: 'Import from the same layer, or the same feature, by a relative path.',
      plugin: 'Only src/device may import native plug-ins: use its ports.',
    },
  },
  create(context) {
    const from = placeOf(context.filename);
    if (from === undefined) return {};
    const check = (node) => {
      const name = node.source?.value;
      if (typeof name !== 'string') return;
      if (/^@(capacitor|capacitor-community|capgo)\//.test(name) && from !== 'device') {
        context.report({ node, messageId: 'plugin' });
      }
      const isFar = name.startsWith('@/');
      if (!isFar && !name.startsWith('.')) return;
      const to = placeOf(isFar ? resolve(src, name.slice(2)) : resolve(dirname(context.filename), name));
      if (to === undefined) return;
      const data = { from: from || 'src', to: to || 'src' };
      if (isFar === (to === from)) context.report({ node, messageId: isFar ? 'near' : 'far', data });
      if (heightOf(to) > heightOf(from)) context.report({ node, messageId: 'up', data });
      else if (to !== from && heightOf(to) === heightOf(from))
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
