import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** An SVG used as an image ignores the page's styles, so add those that draw the icon's lines. */
const LINES =
  '<style>.ionicon-fill-none{fill:none;stroke:black}.ionicon-stroke-width{stroke-width:32px}</style>';

/** The CSS image of an icon, for a mask that is drawn without `core-icon`. */
export const iconImage = (icon: string): string => `url("${icon.replace(/(<svg[^>]*>)/, `$1${LINES}`)}")`;

/** An icon in the colour of the text around it: `<core-icon [icon]="eyeOutline" />`, data from 'ionicons/icons'. */
@Component({
  selector: 'core-icon',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true', '[style.--icon]': 'image()' },
  template: '',
  styles: `
    :host {
      display: inline-block;
      flex: none;
      width: 1.25em;
      height: 1.25em;
      background: currentColor;
      -webkit-mask: var(--icon) center / contain no-repeat;
      mask: var(--icon) center / contain no-repeat;
    }

    /* Forced colours would paint the icon in the colour of the background. */
    @media (forced-colors: active) {
      :host {
        color: inherit !important;
        forced-color-adjust: preserve-parent-color;
      }
    }
  `,
})
export class CoreIcon {
  readonly icon = input.required<string>();

  protected readonly image = computed(() => iconImage(this.icon()));
}
