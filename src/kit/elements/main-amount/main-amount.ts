import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { kstcurrency } from '@/core/formats/kstcurrency';

/** The end of an amount from the decimal separator on: cents and currency. */
const CENTS = /[.,]\d{1,2}(?!\d).*$/su;

/** The most important amount of a screen, with smaller cents, so that the euros stand out. */
@Component({
  selector: 'main-amount',
  changeDetection: ChangeDetectionStrategy.OnPush,
  // Screen readers would read euros and cents as two amounts.
  template: `
    <strong class="main-amount" aria-hidden="true"
      >{{ whole() }}<span>{{ cents() }}</span></strong
    >
    <small>{{ text() }}</small>
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }

    /* For screen readers and for copying. As large as the amount, so that a finger that explores the screen finds it. */
    small {
      position: absolute;
      inset: 0;
      overflow: hidden;
      color: transparent;
      forced-color-adjust: none;
    }

    strong {
      user-select: none;
    }

    span {
      font-size: 0.6em;
      letter-spacing: 0;
    }
  `,
})
export class MainAmount {
  readonly amount = input.required<number | string | null | undefined>();
  /** The euro by default. */
  readonly currency = input<string | null>();

  private readonly language = inject(TranslateService).currentLang;
  protected readonly text = computed(() =>
    kstcurrency(this.amount(), this.language(), true, this.currency()),
  );
  protected readonly cents = computed(() => CENTS.exec(this.text())?.[0] ?? '');
  protected readonly whole = computed(() => this.text().slice(0, this.text().length - this.cents().length));
}
