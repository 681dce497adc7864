/**
 * Rejects an answer that lacks this field. For requests that are cached: an unusable answer is then not kept, and the
 * next try asks the server again.
 */
export async function withField<T>(request: Promise<T>, field: string): Promise<T> {
  const answer = await request;
  if (!(answer as Readonly<Record<string, unknown>> | null)?.[field]) {
    throw new TypeError(`The answer holds no ${field}`);
  }
  return answer;
}

/** The same for a list that a screen shows: null says that there is nothing in it. */
export async function withList<T>(request: Promise<T>, field: string): Promise<T> {
  const answer = await request;
  const isNone = (answer as Readonly<Record<string, unknown>> | null)?.[field] === null;
  return isNone ? { ...answer, [field]: [] } : withField(request, field);
}
