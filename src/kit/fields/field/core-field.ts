import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  Directive,
  ElementRef,
  ViewEncapsulation,
  booleanAttribute,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CoreLabel } from '../label/core-label';
import { FieldControl } from './field-control';

let count = 0;
const PRESS_MS = 50;

/**
 * The frame around an input: label with its star, error text, help text while the field has the focus, hint, link.
 * Use it in the template of a field component (see `FIELD`), which provides the texts:
 *
 *     <core-field><core-icon fieldStart /><input fieldTarget /><button class="field-icon">…</button></core-field>
 */
@Component({
  selector: 'core-field',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Not encapsulated, so that the styles reach the input, which belongs to the surrounding component.
  encapsulation: ViewEncapsulation.None,
  imports: [CoreLabel, TranslatePipe],
  templateUrl: 'core-field.html',
  styleUrl: 'core-field.css',
  host: {
    '[class.invalid]': '!!field.error()',
    '(focusin)': 'hasFocus.set(true)',
    '(focusout)': 'leave()',
    // Keep the field in view when the phone's keyboard opens.
    '(window:resize)': "hasFocus() && element.scrollIntoView({ block: 'nearest' })",
  },
})
export class CoreField {
  /** Draws no box, for content that draws its own. */
  readonly boxless = input(false, { transform: booleanAttribute });

  readonly id = `field-${++count}`;
  readonly field = inject<FieldControl<unknown>>(FieldControl);
  readonly describedBy = computed(() => {
    const parts = { help: this.help(), hint: this.field.hint(), error: this.field.error() };
    const shown = Object.entries(parts).filter(([, text]) => text);
    return shown.map(([name]) => `${this.id}-${name}`).join(' ') || null;
  });

  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly life = inject(DestroyRef);
  private readonly translate = inject(TranslateService);
  protected readonly hasFocus = signal(false);
  /** Empty if the help text only repeats the label. */
  protected readonly help = computed(() => {
    const { label, tooltip } = this.field.shown();
    const text = (key: string) => (key ? `${this.translate.translate(key)()}`.trim() : '');
    return text(tooltip) === text(label) ? '' : text(tooltip);
  });

  /** Hides the help text only once no finger is down: the content below moves up, and a slow tap would miss it. */
  protected leave(): void {
    setTimeout(() => {
      if (this.life.destroyed) return;
      if (document.documentElement.matches(':active')) this.leave();
      else this.hasFocus.set(this.element.matches(':focus-within'));
    }, PRESS_MS);
  }
}

/** Marks the element inside a `core-field` that takes the focus, and gives it the field's id and ARIA attributes. */
@Directive({
  selector: '[fieldTarget]',
  host: {
    '[id]': 'frame.id',
    '[attr.aria-describedby]': 'frame.describedBy()',
    '[attr.aria-invalid]': 'frame.field.error() ? true : null',
    '[attr.aria-required]': 'frame.field.star() || null',
  },
})
export class FieldTarget {
  protected readonly frame = inject(CoreField);
}
