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

/** Shows the result of an order, with its amount and payee: `[amount]="250" subtitle="a Lucia Moretti"`. */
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
  /** Text key or ready text, like `subtitle` and `note`. */
  readonly title = input('TRANSACTION.DONE');
  readonly subtitle = input('');
  /** Further text below the subtitle. */
  readonly note = input('');
  /** Text key above the amount, if the amount needs an explanation. */
  readonly label = input<string>();
  readonly amount = input<number | null>();
  /** The euro by default. */
  readonly currency = input<string | null>();
  readonly failed = input(false, { transform: booleanAttribute });

  protected readonly hasAmount = computed(() => typeof this.amount() === 'number');
  protected readonly icon = computed(() => (this.failed() ? alertOutline : checkmarkOutline));

  private readonly heading = viewChild.required<ElementRef<HTMLElement>>('heading');

  constructor() {
    // Move the screen reader to the heading here, because an outcome in a modal has no wizard that does it.
    afterNextRender(() => readFrom(this.heading().nativeElement));
    // The buttons below an outcome appear where the submit button was, so ignore an accidental second tap.
    shieldFromSecondTap();
  }
}
