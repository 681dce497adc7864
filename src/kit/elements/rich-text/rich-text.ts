import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** A text with markup from the server; unsafe markup is removed. */
@Component({
  selector: 'rich-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: '<div [innerHTML]="text()"></div>',
  styles: `
    :host {
      display: block;
      line-height: 1.5;
      overflow-wrap: anywhere;
    }

    /* Inside a paragraph of the app, the paragraph already keeps the outer distance. */
    :host-context(p) div ::ng-deep > :first-child {
      margin-top: 0;
    }

    :host-context(p) div ::ng-deep > :last-child {
      margin-bottom: 0;
    }

    div ::ng-deep a {
      color: var(--kst-brand);
    }

    div ::ng-deep :is(img, table) {
      max-width: 100%;
      height: auto;
    }
  `,
})
export class RichText {
  readonly text = input.required<string | null | undefined>();
}
