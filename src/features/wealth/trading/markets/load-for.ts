import { effect, untracked } from '@angular/core';

/** Reads for each new choice, and nothing while there is none. Made while the component is created. */
export function loadFor<Choice>(
  reading: { readonly load: (choice: Choice) => Promise<void> },
  choice: () => Choice | undefined,
): void {
  effect(() => {
    const chosen = choice();
    if (chosen !== undefined) untracked(() => void reading.load(chosen));
  });
}
