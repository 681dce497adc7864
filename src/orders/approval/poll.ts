/** Between two questions, where the server does not say how long. */
const PAUSE_MS = 5000;

/** How a wait goes on. */
export interface Polling {
  /** Whether the refusal says no more than that there is no answer yet. */
  readonly isOpen: (refusal: unknown) => boolean;
  /** Milliseconds between an answer and the next question. */
  readonly pause?: number;
  /** Ends the wait. */
  readonly signal?: AbortSignal;
}

/**
 * Asks until there is an answer: one request at a time, a pause, the next. Resolves with nothing once the wait has
 * been ended; the answer to the request that was under way then still counts.
 */
export async function poll<T>(
  ask: () => Promise<T>,
  { isOpen, pause, signal }: Polling,
): Promise<T | undefined> {
  while (!signal?.aborted) {
    try {
      return await ask();
    } catch (refusal) {
      if (!isOpen(refusal)) throw refusal;
    }
    await rest(pause || PAUSE_MS, signal);
  }
  return undefined;
}

function rest(milliseconds: number, signal?: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    if (signal?.aborted) {
      resolve();
      return;
    }
    const end = () => {
      clearTimeout(timer);
      signal?.removeEventListener('abort', end);
      resolve();
    };
    const timer = setTimeout(end, milliseconds);
    signal?.addEventListener('abort', end);
  });
}
