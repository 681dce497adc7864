import { Component, afterEveryRender, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { KstLoader } from '../elements/kst-loader/kst-loader';
import { LoadingService } from '@/core/async/loading-service';
import { translate } from '@/core/utility/utility';
import { Announcement } from './announced';

/**
 * Covers the app while it waits for a response. Must come before Ionic's modals and popups in the page: one that opens
 * during a load may have the same z-index as the cover, and must lie above it.
 */
@Component({
  selector: 'loading-overlay',
  imports: [KstLoader],
  template: `
    @let level = loading.veil();
    <div role="status" class="spoken">{{ level ? loadingText() : '' }}</div>
    <div role="status" class="spoken">{{ announcement() }}</div>
    @if (level) {
      <div class="cover" [class.veil]="isVeiled()" [style.z-index]="level + 1">
        @if (isVeiled()) {
          <kst-loader />
        }
      </div>
    }
  `,
  styleUrl: 'loading-overlay.css',
  // Also set while taps are blocked without a visible cover.
  host: { '[class.busy]': '!!loading.level()' },
})
export class LoadingOverlay {
  protected readonly loading = inject(LoadingService);
  /** Shows a veil and the loading picture, unless the tapped button already shows that it is busy. */
  protected readonly isVeiled = signal(false);
  private button?: HTMLElement;

  protected readonly announcement = inject(Announcement).text;
  private readonly translate = inject(TranslateService);

  constructor() {
    afterEveryRender(() => {
      const button = this.loading.button();
      if (button !== this.button) {
        this.button?.classList.remove('busy');
        button?.classList.add('busy');
        this.button = button;
      }
      this.isVeiled.set(!!this.loading.veil() && !button);
    });
  }

  /** Empty until texts are loaded, because screen readers would say the key. */
  protected loadingText(): string {
    return translate(this.translate, 'GENERIC.LOADING', '');
  }
}
