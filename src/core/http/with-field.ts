/**
 * Rejects a response in which this field is missing or null. Use it within cached reads: an unusable response then
 * isn't cached, and the next read asks the server again.
 */
export async function withField<T>(request: Promise<T>, field: string): Promise<T> {
  const answer = await request;
  if (!(answer as Readonly<Record<string, unknown>> | null)?.[field]) {
    throw new TypeError(`The response contains no ${field}`);
  }
  return answer;
}

/** Like `withField`, for a list on a screen: null counts as an empty list. */
export async function withList<T>(request: Promise<T>, field: string): Promise<T> {
  const answer = await request;
  const isNone = (answer as Readonly<Record<string, unknown>> | null)?.[field] === null;
  return isNone ? { ...answer, [field]: [] } : withField(request, field);
}
