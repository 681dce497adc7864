import { Component } from '@angular/core';

/** The buttons of a step, at the bottom of the screen even while the step scrolls. */
@Component({
  selector: 'step-footer',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      position: sticky;
      /* Keeps the footer last, so that content added later doesn't push its buttons away from under a finger. */
      order: 1;
      bottom: calc(-1 * var(--padding-bottom, 0px));
      z-index: 1;
      gap: 12px;
      align-self: stretch;
      margin: auto calc(-1 * var(--padding-end, 0px)) calc(-1 * var(--padding-bottom, 0px))
        calc(-1 * var(--padding-start, 0px));
      padding: 8px var(--kst-gap) calc(8px + var(--ion-safe-area-bottom, 0px));
      border-top: 1px solid var(--kst-line);
      background: var(--kst-surface);
    }

    /* An open keyboard or a phone in landscape leaves too little room for a sticky footer. */
    @media (height < 480px) {
      :host {
        position: static;
        order: 0;
      }
    }

    :host ::ng-deep > * {
      flex: 1;
      min-width: fit-content;
    }
  `,
})
export class StepFooter {}
