import { defineConfig } from 'vitest/config';

/** On a machine that has just started, what a test loads first takes many times longer than later. */
const PATIENCE_MS = 60_000;

export default defineConfig({
  test: {
    // Ionic stays with the page of the first file that loads it: the next one's would never open.
    isolate: true,
    testTimeout: PATIENCE_MS,
    hookTimeout: PATIENCE_MS,
  },
});
