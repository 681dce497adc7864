import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LinkOpener } from '../../../device/link-opener';
import { openLink } from '../../../kastrel-core/utility/open-link';

/** Text of the server with markup, without what could run. Its links open outside the app, which stays. */
@Component({
  selector: 'rich-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'follow($event)' },
  template: '<div [innerHTML]="text()"></div>',
  styles: `
    :host {
      display: block;
      line-height: 1.5;
      overflow-wrap: anywhere;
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

  private readonly links = inject(LinkOpener);

  protected follow(event: Event): void {
    const link = (event.target as Element).closest('a');
    if (link) {
      event.preventDefault();
      void openLink(this.links, link.getAttribute('href'));
    }
  }
}
