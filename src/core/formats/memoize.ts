/** Keeps what was made for the same arguments: an `Intl` formatter costs far more to make than to use. */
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
