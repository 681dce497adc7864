/** On a machine that has just started, the first imports take many times longer than later ones. */
const PATIENCE_MS = 30_000;

const { waitFor } = vi;
vi.waitFor = (callback, options) =>
  waitFor(callback, {
    timeout: PATIENCE_MS,
    ...(typeof options === 'number' ? { timeout: options } : options),
  });

/** Never reports that an element is visible, so tests don't draw what is further down a long list. */
globalThis.IntersectionObserver ??= class {
  observe = () => undefined;
  disconnect = () => undefined;
} as never;

/** Never reports a change, because elements have no size in these tests. */
globalThis.ResizeObserver ??= class {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
} as never;

/** Every test begins on a working day, in the middle of the morning, whenever and wherever it runs. */
const { now } = Date;
const ahead = Date.parse('2026-12-22T10:00:00+01:00') - now();
Date.now = () => now() + ahead;
globalThis.Date = new Proxy(Date, {
  construct: (Real, values: []) => new Real(...(values.length ? values : ([Real.now()] as never))),
});
