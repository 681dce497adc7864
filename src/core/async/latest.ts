/**
 * A read for a choice that may change while it runs: only the answer to the latest call reaches the target.
 * The promise rejects when the latest read fails; what came of a former one no longer matters.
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
