// Loads the settings of this build's bank from the app's sources.
import { readFileSync } from 'node:fs';
import ts from 'typescript';
import { root } from './packages.mjs';

const source = readFileSync(`${root}/src/assets/banche/07731/default/config.ts`, 'utf8');
const script = ts.transpileModule(source, {
  compilerOptions: { module: ts.ModuleKind.ESNext, target: ts.ScriptTarget.ES2022 },
}).outputText;

export const { config } = await import(`data:text/javascript,${encodeURIComponent(script)}`);

/** Distinct origins of all URLs within a settings value, however deeply nested. */
export function origins(value) {
  if (typeof value === 'string') {
    return URL.canParse(value) ? [new URL(value).origin] : [];
  }
  return value && typeof value === 'object' ? [...new Set(Object.values(value).flatMap(origins))] : [];
}
