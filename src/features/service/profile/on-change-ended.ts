import { onRootEvent } from '@/core/root-context';

/**
 * For a screen that shows what the bank has noted: `read` runs once a change of this kind is over that he has left, or
 * when nobody knows whether it was made. Other orders leave the screen alone.
 */
export function onChangeEnded(
  isOwn: (functionName: string | undefined) => boolean,
  read: () => unknown,
): void {
  for (const event of ['app:order-ended', 'app:outcome-unknown'] as const) {
    onRootEvent(event, ({ functionName }) => {
      if (isOwn(functionName)) read();
    });
  }
}
