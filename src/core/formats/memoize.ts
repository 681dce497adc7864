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
