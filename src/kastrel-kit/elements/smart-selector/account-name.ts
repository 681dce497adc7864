import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/** The first word, when it is a number. */
const NUMBER = /^([^\s\p{L}]*\d[^\s\p{L}]*)\s+(.+)$/su;

/** An account that `accountLabel` names "01600/00029863 Ada Neri": the name comes first, and lines break between the two. */
@Component({
  selector: 'account-name',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @if (parts(); as parts) {
      <span>{{ parts[2] }}</span> <small>{{ parts[1] }}</small>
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

    small {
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

  protected readonly parts = computed(() => NUMBER.exec(this.label()));
}
