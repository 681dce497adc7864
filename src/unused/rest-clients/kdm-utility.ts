/** The order that an answer holds under its name, or else the whole answer. */
export function extractPaylod<T>(answer: unknown, attribute: string): T {
  const inner = (answer as Readonly<Record<string, unknown>> | null)?.[attribute];
  return (typeof inner === 'object' && inner !== null ? inner : answer) as T;
}
