/** Like `withField`, for a response that must be a list. */
export async function onlyList<T>(request: Promise<readonly T[]>): Promise<readonly T[]> {
  const answer = await request;
  if (!Array.isArray(answer)) throw new TypeError('The response is not a list');
  return answer;
}
