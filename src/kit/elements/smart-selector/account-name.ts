import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { inFours } from '../../fields/iban/in-fours';

/** A number or an IBAN, then a name. The name must contain a letter, so that a card number with blanks isn't split. */
const NUMBER = /^([^\s\p{L}]*\d[^\s\p{L}]*|[A-Z]{2}\d\d\w{11,30})\s+(.*\p{L}.*)$/su;

/**
 * Shows a label made by `accountLabel`, such as "01600/00029863 Ada Neri", with the name first. If both don't fit into
 * one line, the number moves to the next.
 */
@Component({
  selector: 'account-name',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (parts(); as parts) {
      <span>{{ parts.name }}</span> <small [class.iban]="parts.isIban">{{ parts.number }}</small>
    } @else {
      <span>{{ label() }}</span>
    }
  `,
  styles: `
    :host {
      display: inline-flex;
      flex-wrap: wrap;
      align-items: baseline;
      gap: 0 8px;
      max-width: 100%;
    }

    small:not(.iban) {
      white-space: nowrap;
    }

    span {
      min-width: 0;
      overflow-wrap: anywhere;
    }
  `,
})
export class AccountName {
  readonly label = input.required<string>();

  protected readonly parts = computed(() => {
    const [, number = '', name] = NUMBER.exec(this.label()) ?? [];
    const isIban = /^[A-Z]/.test(number);
    // The bank masks card numbers with stars: show them in groups of four, like an IBAN.
    return name ? { name, isIban, number: /^[A-Z]|\*{4}/.test(number) ? inFours(number) : number } : null;
  });
}
