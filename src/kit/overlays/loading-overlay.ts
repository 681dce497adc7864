import { Component, afterEveryRender, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { KstLoader } from '../elements/kst-loader/kst-loader';
import { LoadingService } from '@/core/async/loading-service';

/** Stands once in the app's root, before the modals and popups that Ionic adds there. */
@Component({
  selector: 'loading-overlay',
  imports: [KstLoader, TranslatePipe],
  template: `
    @let level = loading.veil();
    <div role="status" class="spoken">{{ level ? ('GENERIC.LOADING' | translate) : '' }}</div>
    @if (level) {
      <div class="cover" [class.veil]="isVeiled()" [style.z-index]="level + 1">
        @if (isVeiled()) {
          <kst-loader />
        }
      </div>
    }
  `,
  styleUrl: 'loading-overlay.css',
  // Also while taps do nothing and no veil shows it.
  host: { '[class.busy]': '!!loading.level()' },
})
export class LoadingOverlay {
  protected readonly loading = inject(LoadingService);
  /** Else the pressed button has the ring. */
  protected readonly isVeiled = signal(false);
  private button?: HTMLElement;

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
}
