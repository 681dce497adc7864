import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SpinLoading } from '../kastrel-core/components/spin-loading/spin-loading';
import { Reading } from '../kastrel-core/list/reading';

/** In place of what a card is still reading, or could not read. */
@Component({
  selector: 'reading-state',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [SpinLoading, TranslatePipe],
  template: `
    @if (reading().failed()) {
      <div role="alert">
        {{ message() || 'generic.elenco.nonDisponibile' | translate }}
        <button type="button" (click)="retry.emit()">{{ 'generic.elenco.riprova' | translate }}</button>
      </div>
    } @else if (reading().value() === undefined) {
      <spin-loading [loaded]="false" />
    }
  `,
  styles: `
    div {
      color: var(--kst-ink-soft);
    }

    button {
      display: block;
      min-height: var(--kst-tap);
      padding: 0;
      border: 0;
      background: none;
      color: var(--kst-brand);
      font: inherit;
      font-weight: 600;
      cursor: pointer;
    }
  `,
})
export class ReadingState {
  readonly reading = input.required<Pick<Reading<never, unknown>, 'failed' | 'value'>>();
  /** Text key or ready text, for who knows more than that it failed. */
  readonly message = input('');

  readonly retry = output();
}
