import { HttpErrorResponse } from '@angular/common/http';

/** For `.catch(rejectBody)`: callers that show the error only need the response body. */
export function rejectBody(failure: unknown): never {
  throw failure instanceof HttpErrorResponse ? failure.error : failure;
}

/** A copy of the failure with another status or body. */
export function changeFailure(
  failure: HttpErrorResponse,
  change: { readonly status?: number; readonly error?: unknown },
): HttpErrorResponse {
  const { error, headers, status, statusText, url } = failure;
  return new HttpErrorResponse({ error, headers, status, statusText, url: url ?? undefined, ...change });
}
