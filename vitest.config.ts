import { defineConfig } from 'vitest/config';

/** On a machine that has just started, the first imports take many times longer than later ones. */
const PATIENCE_MS = 60_000;

export default defineConfig({
  test: {
    // Ionic stays bound to the page of the first test file that loads it, and would open nothing in the next file.
    isolate: true,
    testTimeout: PATIENCE_MS,
    hookTimeout: PATIENCE_MS,
  },
});
