/** Like `withField`, for a response that must be a list. */
export async function onlyList<T>(request: Promise<readonly T[]>): Promise<readonly T[]> {
  const answer = await request;
  if (!Array.isArray(answer)) throw new TypeError('The answer is no list');
  return answer;
}
