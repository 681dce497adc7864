/**
 * Passes on an answer that has this field, and rejects any other. Around a request that a cache keeps, so that who
 * asks again after an unusable answer does not get the same one.
 */
export async function withField<T>(request: Promise<T>, field: string): Promise<T> {
  const answer = await request;
  if (!(answer as Readonly<Record<string, unknown>> | null)?.[field]) {
    throw new TypeError(`The answer holds no ${field}`);
  }
  return answer;
}
