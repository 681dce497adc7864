/**
 * Logs what has failed, with the exception behind it. A failed call is none: its address and its answer speak of
 * the customer, and what may be known of it the HTTP chain has logged.
 */
export function logError(what: string, error: unknown): void {
  console.error(what, ...(error instanceof Error ? [error] : []));
}
