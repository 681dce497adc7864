/** Remembers results by their arguments: an `Intl` formatter takes far longer to create than to use. */
export function memoize<A extends readonly (string | number)[], R>(
  make: (...args: A) => R,
): (...args: A) => R {
  const made = new Map<string, R>();
  return (...args) => {
    const key = args.join();
    const found = made.get(key) ?? make(...args);
    made.set(key, found);
    return found;
  };
}

/**
 * Remembers results by the first argument, an object such as a cached response. An order made from a response must be
 * the same object each time, because the app remembers by object which actions the customer has already done.
 */
export function memoizeByObject<T extends object, A extends readonly unknown[], R>(
  make: (source: T, ...more: A) => R,
): (source: T, ...more: A) => R {
  const made = new WeakMap<T, R>();
  return (source, ...more) => {
    const found = made.get(source) ?? make(source, ...more);
    made.set(source, found);
    return found;
  };
}
