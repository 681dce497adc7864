import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, TemplateRef, contentChild, input } from '@angular/core';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { ListNotice } from '@/kit/list/list-notice';
import type { Reloadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';

/**
 * For an inquiry that finds one record instead of a list: shows it in full, or says that there is none.
 *
 *     <inquiry-record emptyText="…" [list]="list">
 *       <ng-template let-policy><detail-rows [rows]="rows(policy)" /></ng-template>
 *     </inquiry-record>
 */
@Component({
  selector: 'inquiry-record',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [DetailRows, ListNotice, NgTemplateOutlet, LoadState],
  template: `
    @if (list().failed() || !list().value()) {
      <load-state [loadable]="list()">
        <detail-rows />
      </load-state>
    } @else {
      @for (record of list().value(); track record) {
        <ng-container [ngTemplateOutlet]="content()" [ngTemplateOutletContext]="{ $implicit: record }" />
      } @empty {
        <list-notice [text]="emptyText()" />
      }
    }
  `,
  styles: ':host { display: block; }',
})
export class InquiryRecord {
  /** An `AccountList` of one item at most. */
  readonly list = input.required<Reloadable<readonly unknown[]>>();
  /** Text key. */
  readonly emptyText = input.required<string>();

  protected readonly content = contentChild.required<TemplateRef<unknown>>(TemplateRef);
}
