#!/usr/bin/env node
// Writes the demo's responses into src/assets/main/stubs. All of them describe one invented customer, whose data is in
// life/. Each module of stubs/ returns the responses of one feature by file name. Dates are relative to today ("@-3d";
// see fill-dates.ts) and filled in when the app reads the file.
import { readdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const folder = fileURLToPath(new URL('../../src/assets/main/stubs/', import.meta.url));

/** Content of every response file by its name. */
export async function makeStubs() {
  const files = {};
  for (const module of readdirSync(new URL('stubs/', import.meta.url))) {
    const { default: answers } = await import(`./stubs/${module}`);
    for (const [name, answer] of Object.entries(answers)) {
      const file = name.endsWith('.pdf') ? name : `${name}.json`;
      if (files[file]) throw new Error(`${file} is written twice`);
      files[file] = name.endsWith('.pdf') ? answer : `${JSON.stringify(answer, null, 1)}\n`;
    }
  }
  return files;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const files = await makeStubs();
  for (const [file, text] of Object.entries(files)) writeFileSync(folder + file, text);
  console.log(`${Object.keys(files).length} responses written`);
}
