import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { folded } from '@/core/formats/text-filters';

/** Shows a text and highlights the search text in it, whatever its capitals and accents. */
@Component({
  selector: 'marked-text',
  changeDetection: ChangeDetectionStrategy.OnPush,
  template: `
    @for (part of parts(); track $index) {
      @if (part.found) {
        <mark [textContent]="part.text"></mark>
      } @else {
        <span [textContent]="part.text"></span>
      }
    }
  `,
  styles: `
    :host {
      white-space: pre-wrap;
    }

    mark {
      background: color-mix(in srgb, var(--kst-accent) 45%, transparent);
      color: inherit;
    }
  `,
})
export class MarkedText {
  readonly text = input.required<string>();
  readonly query = input('');

  protected readonly parts = computed(() => markedParts(this.text(), this.query()));
}

interface Part {
  readonly text: string;
  readonly found: boolean;
}

export function markedParts(text: string, query: string): readonly Part[] {
  const letters = [...text.normalize('NFC')];
  // One character for each letter, so that positions in `plain` are valid in `letters`, too.
  const plain = letters.map((letter) => folded(letter).charAt(0) || ' ').join('');
  const sought = folded(query.trim());
  const slice = (from: number, to?: number) => letters.slice(from, to).join('');
  const parts: Part[] = [];
  let rest = 0;
  for (let at = plain.indexOf(sought); sought && at >= 0; at = plain.indexOf(sought, rest)) {
    parts.push({ text: slice(rest, at), found: false });
    rest = at + sought.length;
    parts.push({ text: slice(at, rest), found: true });
  }
  return [...parts, { text: slice(rest), found: false }].filter((part) => part.text);
}
