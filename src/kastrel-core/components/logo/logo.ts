/*
 * Shows a logo button, a heading or nothing. `visible` is asked first and hides the label while it
 * is true; otherwise a label that is not empty becomes the `h1`. A tap on the logo goes to
 * 'logged.home' through `Navigation`.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '../../navigation/navigation';
import { DynamicBaseUrl } from '../../resources/dynamic-base-url';
import { RootContext } from '../../root-context';
import { GlobalServices } from '../../session/global-services';

/** Title of a screen: the bank's logo, which leads home, where the bank wants it; else the given text. */
@Component({
  selector: 'logo',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DynamicBaseUrl, TranslatePipe],
  template: `
    @if (visible()) {
      <button
        type="button"
        [attr.aria-label]="'generic.vaiAllaHome' | translate"
        (click)="navigation.navigateTo('logged.home')"
      >
        <img dynamic-base-url="images/logo-header.png" alt="" />
      </button>
    } @else if (label()) {
      <h1>{{ label() }}</h1>
    }
  `,
  styles: `
    button {
      display: grid;
      place-items: center;
      min-height: var(--kst-tap);
      padding: 0 8px;
      border: 0;
      background: none;
      cursor: pointer;
    }

    img {
      display: block;
      max-width: 100%;
      height: 24px;
    }

    h1 {
      margin: 0;
      font-size: 1.125rem;
      font-weight: 700;
      text-align: center;
      overflow-wrap: anywhere;
    }
  `,
})
export class Logo {
  /**
   * Shown as it comes, without translation, so the caller passes finished text.
   */
  readonly label = input('');

  protected readonly navigation = inject(Navigation);
  private readonly settings = inject(GlobalServices);
  private readonly root = inject(RootContext);
  /**
   * Both must hold, because the setting can be true from the prelogin parameters alone, before
   * there is a home to lead to. Setting true and nobody logged in gives false, and the label
   * shows.
   */
  protected readonly visible = computed(() => this.settings.mostraLogoHeader() && this.root.loggedIn());
}
