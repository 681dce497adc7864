/*
 * Lays a half-transparent spinner over projected content until `loaded` is true. The content stays
 * in place underneath, so it isn't built again when loading ends. While busy, a minimum height
 * leaves room for the spinner even if there is no content yet.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** Covers its content with a spinner while loading: `<spin-loading [loaded]="!loading()">...</spin-loading>`. */
@Component({
  selector: 'spin-loading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonSpinner, TranslatePipe],
  host: { '[class.busy]': '!loaded()', '[attr.aria-busy]': '!loaded()' },
  template: `
    <ng-content />
    @if (!loaded()) {
      <ion-spinner [attr.aria-label]="'GENERIC.LOADING' | translate" />
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }

    :host(.busy) {
      min-height: 64px;
    }

    ion-spinner {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
      background: color-mix(in srgb, var(--kst-surface) 70%, transparent);
      color: var(--kst-brand);
    }
  `,
})
export class SpinLoading {
  /**
   * Required, so a parent that forgets to bind it fails to compile.
   */
  readonly loaded = input.required<boolean>();
}
