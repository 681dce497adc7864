#!/usr/bin/env node
// Builds the app for production and writes its content security policy into the page.
import { readFileSync, writeFileSync } from 'node:fs';
import { ensurePackages, root, run } from './packages.mjs';

ensurePackages();
run('npx', ['ng', 'build', 'kastrel']);

const { default: ts } = await import('typescript');
const source = readFileSync(`${root}/src/assets/banche/07731/default/config.ts`, 'utf8');
const script = ts.transpileModule(source, {
  compilerOptions: { module: ts.ModuleKind.ESNext, target: ts.ScriptTarget.ES2022 },
}).outputText;
const { config } = await import(`data:text/javascript,${encodeURIComponent(script)}`);

/** Every host that the endpoint set names, and no other. */
function origins(value) {
  if (typeof value === 'string') {
    return URL.canParse(value) ? [new URL(value).origin] : [];
  }
  return value && typeof value === 'object' ? Object.values(value).flatMap(origins) : [];
}
const bank = [...new Set(origins(config.ENDPOINTS))].join(' ');
const policy = [
  "default-src 'none'",
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  `img-src 'self' data: blob: ${bank}`,
  "font-src 'self'",
  `connect-src 'self' ${bank}`,
  "base-uri 'self'",
  "form-action 'none'",
].join('; ');

const page = `${root}/dist/app/index.html`;
const html = readFileSync(page, 'utf8');
const marked = html.replace(
  /<meta charset="utf-8"\s*\/?>/,
  `$&\n    <meta http-equiv="Content-Security-Policy" content="${policy}">`,
);
if (marked === html) {
  throw new Error('The page has no place for its content security policy.');
}
writeFileSync(page, marked);
