import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

const LETTERS = [...'ABCDEFGHIJKLMNOPQRSTUVWXYZ'];

/**
 * The alphabet beside a long list. A tap on a letter leads to its heading. Must be the first element in the scrolling
 * container.
 */
@Component({
  selector: 'letter-index',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <div role="group" [attr.aria-label]="'rubrica.indice' | translate">
      @for (letter of alphabet; track letter) {
        <button
          type="button"
          tabindex="-1"
          [disabled]="!letters().includes(letter)"
          [attr.aria-pressed]="latest() === letter"
          (click)="choose(letter)"
        >
          {{ letter }}
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      position: sticky;
      top: 0;
      z-index: 1;
      height: 0;
    }

    /* As high as the visible part of the list. */
    div {
      position: absolute;
      top: 0;
      right: 0;
      display: flex;
      flex-direction: column;
      width: 32px;
      height: 100cqh;
      padding: 4px 0;
    }

    /* On such a low screen, the letters would be too small to read or tap. */
    @container (height < 300px) {
      div {
        display: none;
      }
    }

    button {
      flex: 1;
      min-height: 0;
      padding: 0;
      color: var(--kst-brand);
      font-size: min(var(--kst-text-small), 3cqh);
      line-height: 1;
    }

    [aria-pressed='true'] {
      font-weight: var(--kst-weight-strong);
    }

    button:disabled {
      color: var(--kst-ink-soft);
      cursor: default;
    }
  `,
})
export class LetterIndex {
  /** Letters that have a heading in the list. */
  readonly letters = input.required<readonly string[]>();
  readonly chosen = output<string>();

  protected readonly alphabet = LETTERS;
  protected readonly latest = signal('');

  protected choose(letter: string): void {
    this.latest.set(letter);
    this.chosen.emit(letter);
  }
}
