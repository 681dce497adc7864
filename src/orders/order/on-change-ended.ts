import { onRootEvent } from '@/core/root-context';

/**
 * For a screen that shows what the bank has stored: `read` runs when a change with this function code ends after the
 * customer has left it, or ends with its outcome unknown. Other orders are ignored.
 */
export function onChangeEnded(code: () => string | undefined, read: () => unknown): void {
  onRootEvent('app:order-ended', ({ functionName }) => {
    if (functionName && functionName === code()) read();
  });
}
