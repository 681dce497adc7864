import { ChangeDetectionStrategy, Component, booleanAttribute, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** An error below the fields of a credential. The message may contain markup; unsafe markup is removed. */
@Component({
  selector: 'auth-error-message',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    @if (errorMessage(); as message) {
      <p
        role="alert"
        [class.arrow]="arrowIndicatorVisibility()"
        [innerHTML]="message | translate: { asWritten: true }"
      ></p>
    }
  `,
  styles: `
    p {
      position: relative;
      margin: 0 0 var(--kst-gap);
      padding: 12px 14px;
      border: 1px solid var(--kst-negative);
      border-radius: var(--kst-radius);
      background: var(--kst-surface);
      color: var(--kst-negative);
      font-size: var(--kst-text-small);
      line-height: 1.4;
      text-align: center;
      overflow-wrap: anywhere;
      white-space: pre-line;
    }

    .arrow::before {
      position: absolute;
      top: -6px;
      left: calc(50% - 5px);
      width: 10px;
      height: 10px;
      border: solid var(--kst-negative);
      border-width: 1px 0 0 1px;
      background: inherit;
      content: '';
      transform: rotate(45deg);
    }
  `,
})
export class AuthErrorMessage {
  /** Text key or ready text. */
  readonly errorMessage = input<string | null>('');
  /** Draws an arrow that points at the field above. */
  readonly arrowIndicatorVisibility = input(false, { transform: booleanAttribute });
}
