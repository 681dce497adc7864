import { afterEveryRender, provideAppInitializer } from '@angular/core';
import { offerToRead } from './reading-place';

/** Lets screen readers say the heading of a new screen, and again if another heading replaces it after loading. */
export const screenNames = provideAppInitializer(() => {
  let last: HTMLElement | null | undefined;
  afterEveryRender(() => {
    const screen = [...document.querySelectorAll('router-outlet')].at(-1)?.nextElementSibling;
    const heading = screen?.querySelector('h1');
    // Ionic draws the surrounding elements a moment later.
    if (heading && heading !== last) requestAnimationFrame(() => void offerToRead(heading));
    last = heading;
  });
});
