import { ChangeDetectionStrategy, Component, effect, input, signal, viewChild } from '@angular/core';
import { NearScreen } from './near-screen';
import type { PagedList } from './paged-list';
import { LoadState } from './load-state';
import { WaitingRows } from './waiting-rows';

/** Stands below the items of a `PagedList`. Loads pages until the screen is full, and offers a retry if one fails. */
@Component({
  selector: 'list-end',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NearScreen, LoadState, WaitingRows],
  template: `
    @if (list().value()) {
      @switch (list().state()) {
        @case ('more') {
          <near-screen (changed)="$event && list().more()" />
        }
        @case ('reading') {
          <waiting-rows [count]="2" />
        }
        @case ('failed') {
          <load-state [loadable]="failure" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
      min-height: 1px;
    }
  `,
})
export class ListEnd {
  readonly list = input.required<Pick<PagedList<never, unknown>, 'value' | 'state' | 'more'>>();

  /** Only the first page makes the list itself fail, so later pages need their own retry. */
  protected readonly failure = {
    failed: signal(true),
    value: signal(undefined),
    again: () => this.list().more(),
  };
  private readonly near = viewChild(NearScreen);

  constructor() {
    // Check again after each page, because the end of the list may still be visible.
    effect(() => {
      this.list().value();
      this.near()?.again();
    });
  }
}
