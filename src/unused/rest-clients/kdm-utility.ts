/** The object that a response wraps under the name `attribute`, or else the whole response. */
export function extractPaylod<T>(answer: unknown, attribute: string): T {
  const inner = (answer as Readonly<Record<string, unknown>> | null)?.[attribute];
  return (typeof inner === 'object' && inner !== null ? inner : answer) as T;
}
