#!/usr/bin/env node
// Builds the app for production. Its page gets a content security policy, and asks for the first texts at once.
import { readFileSync, writeFileSync } from 'node:fs';
import { ensurePackages, root, run } from './packages.mjs';

ensurePackages();
// Many small files cost a start more than a few large ones: each is a way to the server and back.
run('npx', ['ng', 'build', 'kastrel'], { env: { ...process.env, NG_BUILD_OPTIMIZE_CHUNKS: '1' } });

// It needs the packages that have just come.
const { config, origins } = await import('./bank-settings.mjs');
const bank = origins([config.ENDPOINTS, config.SERVIZI_ESTERNI]).join(' ');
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
