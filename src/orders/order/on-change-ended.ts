import { onRootEvent } from '@/core/root-context';

/**
 * For a screen that shows what the bank has stored: `read` runs if a change with this function code was carried out
 * after the customer had left its approval, or if its outcome is unknown.
 */
export function onChangeEnded(code: () => string | undefined, read: () => unknown): void {
  onRootEvent('app:order-ended', ({ functionName }) => {
    if (functionName && functionName === code()) read();
  });
}
