import { readFileSync } from 'node:fs';
import ts from 'typescript';

/** Loads a demo module of the app by its path in `src`. It may import only types: imports aren't resolved. */
export function load(module) {
  const source = readFileSync(new URL(`../../src/${module}.ts`, import.meta.url), 'utf8');
  const options = { module: ts.ModuleKind.ESNext, target: ts.ScriptTarget.ES2022 };
  const script = ts.transpileModule(source, { compilerOptions: options }).outputText;
  return import(`data:text/javascript,${encodeURIComponent(script)}`);
}
