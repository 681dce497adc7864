import { ChangeDetectionStrategy, Component, booleanAttribute, input, model } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export interface Segment<V extends string> {
  readonly id: V;
  /** Text key. */
  readonly label: string;
}

/** A few things side by side, one of them shown: `<core-segment label="…" [segments]="lists" [(chosen)]="list" />`. */
@Component({
  selector: 'core-segment',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [TranslatePipe],
  template: `
    <div role="group" [attr.aria-label]="label() | translate">
      @for (segment of segments(); track segment.id) {
        <button
          type="button"
          [attr.aria-pressed]="segment.id === chosen()"
          [disabled]="disabled()"
          (click)="chosen.set(segment.id)"
        >
          {{ segment.label | translate }}
        </button>
      }
    </div>
  `,
  styleUrl: 'core-segment.css',
})
export class CoreSegment<V extends string> {
  /** Text key: names the choice to a screen reader. */
  readonly label = input.required<string>();
  readonly segments = input.required<readonly Segment<V>[]>();
  readonly chosen = model.required<V>();
  readonly disabled = input(false, { transform: booleanAttribute });
}
