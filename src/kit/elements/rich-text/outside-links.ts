import { DestroyRef, inject, provideAppInitializer } from '@angular/core';
import { LinkOpener } from '@/device/link-opener';
import { openLink } from '@/core/utility/open-link';

/**
 * Only texts with markup hold links, and none of them takes the app's place: they open outside it. What such a text
 * lies in is not pressed.
 */
export const outsideLinks = provideAppInitializer(() => {
  const links = inject(LinkOpener);
  const follow = (event: Event) => {
    const link = (event.target as Element).closest('a, area');
    if (link) {
      event.preventDefault();
      event.stopPropagation();
      void openLink(links, link.getAttribute('href'));
    }
  };
  document.addEventListener('click', follow, true);
  inject(DestroyRef).onDestroy(() => document.removeEventListener('click', follow, true));
});
