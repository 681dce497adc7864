import { afterEveryRender, provideAppInitializer } from '@angular/core';
import { offerToRead } from './reading-place';

/** A new screen says its name, and again where another heading takes its place once the screen knows what it shows. */
export const screenNames = provideAppInitializer(() => {
  let last: HTMLElement | null | undefined;
  afterEveryRender(() => {
    const screen = [...document.querySelectorAll('router-outlet')].at(-1)?.nextElementSibling;
    const heading = screen?.querySelector('h1');
    // Ionic draws what is around it a moment later.
    if (heading && heading !== last) requestAnimationFrame(() => void offerToRead(heading));
    last = heading;
  });
});
