/**
 * Wraps a read whose choice may change while it is running: only the response to the latest call reaches `target`.
 * A call rejects only if it is still the latest when its read fails.
 *
 *     protected readonly choose = latest((id: number) => this.services.getGoals(id), this.goals);
 */
export function latest<A extends unknown[], T>(
  read: (...choice: A) => Promise<T>,
  target: { set(value: T): void },
): (...choice: A) => Promise<void> {
  let calls = 0;
  return async (...choice) => {
    const call = ++calls;
    try {
      const value = await read(...choice);
      if (call === calls) target.set(value);
    } catch (error) {
      if (call === calls) throw error;
    }
  };
}
