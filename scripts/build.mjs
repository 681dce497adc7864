#!/usr/bin/env node
// Builds the app for production. Its page gets a content security policy, and asks for the first texts at once.
import { readFileSync, writeFileSync } from 'node:fs';
import { ensurePackages, root, run } from './packages.mjs';

ensurePackages();
// Many small files cost a start more than a few large ones: each is a way to the server and back.
run('npx', ['ng', 'build', 'kastrel'], { env: { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '1' } });

const { default: ts } = await import('typescript');
const source = readFileSync(`${root}/src/assets/banche/07731/default/config.ts`, 'utf8');
const script = ts.transpileModule(source, {
  compilerOptions: { module: ts.ModuleKind.ESNext, target: ts.ScriptTarget.ES2022 },
}).outputText;
const { config } = await import(`data:text/javascript,${encodeURIComponent(script)}`);

/** Every host that a part of the settings names, and no other. */
function origins(value) {
  if (typeof value === 'string') {
    return URL.canParse(value) ? [new URL(value).origin] : [];
  }
  return value && typeof value === 'object' ? Object.values(value).flatMap(origins) : [];
}
const bank = [...new Set(origins([config.ENDPOINTS, config.SERVIZI_ESTERNI]))].join(' ');
const policy = [
  "default-src 'none'",
  "script-src 'self'",
  "style-src 'self' 'unsafe-inline'",
  // Messages of the bank show pictures from anywhere.
  "img-src 'self' data: blob: https: http:",
  "font-src 'self'",
  `connect-src 'self' ${bank}`,
  "base-uri 'self'",
  "form-action 'none'",
].join('; ');

/** Most customers read Italian; the others' texts are asked for once the app runs. */
const texts = ['kastrel-generic', 'kastrel-auth'].map(
  (part) => `<link rel="preload" as="fetch" crossorigin href="assets/main/i18n/it/${part}.it.json">`,
);

const page = `${root}/dist/app/index.html`;
const html = readFileSync(page, 'utf8');
const marked = html.replace(
  /<meta charset="utf-8"\s*\/?>/,
  [`$&`, `<meta http-equiv="Content-Security-Policy" content="${policy}">`, ...texts].join('\n    '),
);
if (marked === html) {
  throw new Error('The page has no place for its content security policy.');
}
writeFileSync(page, marked);
