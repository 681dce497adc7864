import { DestroyRef, inject, provideAppInitializer } from '@angular/core';
import { LinkOpener } from '@/device/link-opener';
import { openLink } from '@/core/utility/open-link';

/**
 * Opens tapped links outside the app, so that no web page replaces the app. A tap on a link inside a button doesn't
 * press the button.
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
