import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { ChequeState } from './cheque-states';

/** What the colours of a list of cheques mean. */
@Component({
  selector: 'cheque-legend',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <ul>
      @for (state of states(); track state.text) {
        <li><i [style.background]="state.colour"></i>{{ state.text | translate }}</li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 4px 16px;
      margin: 0 0 12px;
      padding: 0;
      font-size: var(--kst-text-small);
      list-style: none;
    }

    li {
      display: flex;
      align-items: center;
      gap: 6px;
    }

    i {
      width: 12px;
      height: 12px;
      border-radius: 50%;
    }
  `,
})
export class ChequeLegend {
  readonly states = input.required<readonly ChequeState[]>();
}
