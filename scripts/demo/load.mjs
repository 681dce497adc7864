import { readFileSync } from 'node:fs';
import ts from 'typescript';

/** A module of the app by its path in `src`. It belongs to the demo and imports nothing that is there when it runs. */
export function load(module) {
  const source = readFileSync(new URL(`../../src/${module}.ts`, import.meta.url), 'utf8');
  const options = { module: ts.ModuleKind.ESNext, target: ts.ScriptTarget.ES2022 };
  const script = ts.transpileModule(source, { compilerOptions: options }).outputText;
  return import(`data:text/javascript,${encodeURIComponent(script)}`);
}
