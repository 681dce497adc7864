import { Component, afterEveryRender, inject, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { KstLoader } from '../elements/kst-loader/kst-loader';
import { LoadingService } from '@/core/async/loading-service';
import { translate } from '@/core/utility/utility';
import { Announcement } from './announced';

/** Stands once in the app's root, before the modals and popups that Ionic adds there. */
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
  // Also while taps do nothing and no veil shows it.
  host: { '[class.busy]': '!!loading.level()' },
})
export class LoadingOverlay {
  protected readonly loading = inject(LoadingService);
  /** Else the pressed button has the ring. */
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

  /** Before there are texts it would be a key. */
  protected loadingText(): string {
    return translate(this.translate, 'GENERIC.LOADING', '');
  }
}
