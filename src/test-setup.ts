/** On a machine that has just started, what a test loads first takes many times longer than later. */
const PATIENCE_MS = 30_000;

const { waitFor } = vi;
vi.waitFor = (callback, options) =>
  waitFor(callback, {
    timeout: PATIENCE_MS,
    ...(typeof options === 'number' ? { timeout: options } : options),
  });

/** Nothing shows here: what stands further down a long list is not drawn. */
globalThis.IntersectionObserver ??= class {
  observe = () => undefined;
  disconnect = () => undefined;
} as never;

/** Every test begins on a working day, in the middle of the morning, whenever and wherever it runs. */
const { now } = Date;
const ahead = Date.parse('2026-12-22T10:00:00+01:00') - now();
Date.now = () => now() + ahead;
globalThis.Date = new Proxy(Date, {
  construct: (Real, values: []) => new Real(...(values.length ? values : ([Real.now()] as never))),
});
