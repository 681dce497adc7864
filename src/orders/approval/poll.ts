/** Default pause between two requests. */
const PAUSE_MS = 5000;

export interface Polling {
  /** Whether the rejection only means that there is no result yet, so that polling goes on. */
  readonly isOpen: (refusal: unknown) => boolean;
  /** Milliseconds between a response and the next request. */
  readonly pause?: number;
  /** Abort it to stop polling. */
  readonly signal?: AbortSignal;
}

/**
 * Repeats a request until it gives a result. Resolves with undefined once `signal` is aborted, unless the request that
 * was pending then still gives a result.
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
