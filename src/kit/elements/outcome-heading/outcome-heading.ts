import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterNextRender,
  booleanAttribute,
  computed,
  input,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { alertOutline, checkmarkOutline } from 'ionicons/icons';
import { readFrom } from '../../overlays/reading-place';
import { shieldFromSecondTap } from '../../overlays/tap-shield';
import { CoreIcon } from '../icon/core-icon';
import { MainAmount } from '../main-amount/main-amount';

/** Says on top of an outcome how it went, and what: `[amount]="250" subtitle="a Lucia Moretti"`. */
@Component({
  selector: 'outcome-heading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, MainAmount, TranslatePipe],
  template: `
    <div class="sign" [class.failed]="failed()"><core-icon [icon]="icon()" /></div>
    <h1 #heading>{{ title() | translate }}</h1>
    @if (hasAmount()) {
      @if (label(); as text) {
        <small>{{ text | translate }}</small>
      }
      <main-amount [amount]="amount()" [currency]="currency()" />
    }
    @if (subtitle(); as text) {
      <p>{{ text | translate }}</p>
    }
    @if (note(); as text) {
      <p class="note">{{ text | translate }}</p>
    }
  `,
  styleUrl: 'outcome-heading.css',
})
export class OutcomeHeading {
  /** Text keys; ready texts pass unchanged. */
  readonly title = input('TRANSACTION.DONE');
  readonly subtitle = input('');
  /** What else there is to say. */
  readonly note = input('');
  /** Above an amount that is no plain one. */
  readonly label = input<string>();
  readonly amount = input<number | null>();
  /** The euro by default. */
  readonly currency = input<string | null>();
  readonly failed = input(false, { transform: booleanAttribute });

  protected readonly hasAmount = computed(() => typeof this.amount() === 'number');
  protected readonly icon = computed(() => (this.failed() ? alertOutline : checkmarkOutline));

  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  constructor() {
    // In a window, too, where no wizard leads on to it.
    afterNextRender(() => readFrom(this.heading().nativeElement));
    // What follows an outcome stands where the button was that led to it.
    shieldFromSecondTap();
  }
}
