/** 1 when the first version is the newer one, -1 when it is the older one, 0 when they are the same. */
export function compareVersions(one: string, other: string): number {
  const [parts, others] = [one.split('.'), other.split('.')];
  for (let i = 0; i < Math.min(parts.length, others.length); i++) {
    // Parts that aren't numbers are skipped.
    const difference = parseInt(parts[i] ?? '') - parseInt(others[i] ?? '');
    if (difference) {
      return Math.sign(difference);
    }
  }
  return Math.sign(parts.length - others.length);
}
