import { ChangeDetectionStrategy, Component, Signal, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SpinLoading } from '../elements/spin-loading/spin-loading';

/**
 * In place of what is still being read, or could not be read:
 *
 *     <reading-state [reading]="detail" (retry)="detail.begin(payment())" />
 */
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
    :host {
      display: block;
    }

    div {
      color: var(--kst-ink-soft);
    }

    button {
      display: block;
      min-height: var(--kst-tap);
      padding: 0;
      color: var(--kst-brand);
      font-weight: 600;
    }
  `,
})
export class ReadingState {
  readonly reading = input.required<{ readonly failed: Signal<boolean>; readonly value: Signal<unknown> }>();
  /** Text key or ready text, for who knows more than that it failed. */
  readonly message = input('');

  readonly retry = output();
}
