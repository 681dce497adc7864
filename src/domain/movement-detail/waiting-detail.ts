import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { WaitingFields } from '@/kit/elements/waiting/waiting-fields';

/** Grey placeholders for actions, category, tags and rows, while the detail of a movement loads. */
@Component({
  selector: 'waiting-detail',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { 'aria-hidden': 'true' },
  imports: [DetailRows, IconTiles, WaitingFields],
  template: `
    @if (hasOrder()) {
      <icon-tiles [tiles]="undefined" />
    }
    <waiting-fields [count]="2" />
    <detail-rows />
  `,
})
export class WaitingDetail {
  readonly hasOrder = input.required<boolean>();
}
