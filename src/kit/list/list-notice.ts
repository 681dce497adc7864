import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { fileTrayOutline } from 'ionicons/icons';
import { IconCircle } from './icon-circle';

/** Replaces a list without items, or content that couldn't be loaded. */
@Component({
  selector: 'list-notice',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconCircle, TranslatePipe],
  template: `
    <icon-circle class="large" [icon]="icon()" />
    <p>{{ text() | translate }}</p>
    <ng-content />
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: 12px;
      padding: 24px var(--kst-gap);
      text-align: center;
    }

    p {
      max-width: 100%;
      margin: 0;
    }
  `,
})
export class ListNotice {
  /** Text key or ready text. */
  readonly text = input.required<string>();
  readonly icon = input(fileTrayOutline);
}
