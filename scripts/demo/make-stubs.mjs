#!/usr/bin/env node
// Writes the answers of the demo into src/assets/main/stubs. They all tell of one customer, whose life stands in
// life/; each module of stubs/ makes the answers of one feature from it, by the name of their file. A date is
// written as its distance from today ("@-3d"; see fill-dates.ts), and filled in when the app reads the file.
import { readdirSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

export const folder = fileURLToPath(new URL('../../src/assets/main/stubs/', import.meta.url));

/** The text of every file by its name. */
export async function makeStubs() {
  const files = {};
  for (const module of readdirSync(new URL('stubs/', import.meta.url))) {
    const { default: answers } = await import(`./stubs/${module}`);
    for (const [name, answer] of Object.entries(answers)) {
      const file = name.endsWith('.pdf') ? name : `${name}.json`;
      if (files[file]) throw new Error(`${file}: made twice`);
      files[file] = name.endsWith('.pdf') ? answer : `${JSON.stringify(answer, null, 1)}\n`;
    }
  }
  return files;
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const files = await makeStubs();
  for (const [file, text] of Object.entries(files)) writeFileSync(folder + file, text);
  console.log(`${Object.keys(files).length} answers written`);
}
