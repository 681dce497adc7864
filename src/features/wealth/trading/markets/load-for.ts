import { effect, untracked } from '@angular/core';

/** Loads again whenever `choice` changes, unless it is undefined. Call it while the component is created. */
export function loadFor<Choice>(
  reading: { readonly load: (choice: Choice) => Promise<void> },
  choice: () => Choice | undefined,
): void {
  effect(() => {
    const chosen = choice();
    if (chosen !== undefined) untracked(() => void reading.load(chosen));
  });
}
