/**
 * Logs what has failed, with the exception behind it. Details of a failed request aren't logged here: its address and
 * response contain customer data, and the HTTP interceptors have already logged what is allowed.
 */
export function logError(what: string, error: unknown): void {
  console.error(what, ...(error instanceof Error ? [error] : []));
}
