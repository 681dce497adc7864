import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconCircle } from '../../list/icon-circle';
import { MainAmount } from '../main-amount/main-amount';

/** Heading of a summary with amount and payee: `<summary-heading [amount]="250" name="Lucia" text="a Lucia" />`. */
@Component({
  selector: 'summary-heading',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconCircle, MainAmount, TranslatePipe],
  template: `
    @if (name(); as name) {
      <icon-circle class="large" [name]="name" />
    }
    <div>
      @if (typeof amount() === 'number') {
        <small>{{ label() | translate }}</small>
        <main-amount [amount]="amount()" [currency]="currency()" />
      }
      <span>{{ text() | translate }}</span>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 14px;
      margin-bottom: var(--kst-gap);
    }

    /* Breaks long names without a blank, too. */
    div {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    span {
      white-space: pre-line;
    }
  `,
})
export class SummaryHeading {
  /** Text key or ready text, like `text`. */
  readonly label = input('bonifico.importo.label');
  readonly text = input('');
  /** Name of a person or firm, shown as initials. */
  readonly name = input('');
  /** Some orders, such as a mandate, have no amount. */
  readonly amount = input<number | null>();
  /** The euro by default. */
  readonly currency = input<string | null>();
}
