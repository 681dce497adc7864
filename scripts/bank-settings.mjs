// The settings of the bank of this build, as the app has them.
import { readFileSync } from 'node:fs';
import ts from 'typescript';
import { root } from './packages.mjs';

const source = readFileSync(`${root}/src/assets/banche/07731/default/config.ts`, 'utf8');
const script = ts.transpileModule(source, {
  compilerOptions: { module: ts.ModuleKind.ESNext, target: ts.ScriptTarget.ES2022 },
}).outputText;

export const { config } = await import(`data:text/javascript,${encodeURIComponent(script)}`);

/** Every host that a part of the settings names, and no other. */
export function origins(value) {
  if (typeof value === 'string') {
    return URL.canParse(value) ? [new URL(value).origin] : [];
  }
  return value && typeof value === 'object' ? [...new Set(Object.values(value).flatMap(origins))] : [];
}
