import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  TemplateRef,
  inject,
  input,
  linkedSignal,
} from '@angular/core';
import { NearScreen } from './near-screen';

/** Assumed height of a row, until drawn rows have been measured. */
const ROW_PX = 56;

/** Some consecutive items of a `long-list`. Until they are drawn, an empty block of about their height stands there. */
@Component({
  selector: 'long-part',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [NearScreen, NgTemplateOutlet],
  template: `
    <near-screen (changed)="moved($event)" />
    @if (drawn()) {
      <ng-container
        [ngTemplateOutlet]="rows()"
        [ngTemplateOutletContext]="{ $implicit: items(), start: start() }"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      position: relative;
    }
  `,
  host: { '[style.height.px]': 'drawn() ? null : rowHeight * items().length' },
})
export class LongPart<T> {
  readonly items = input.required<readonly T[]>();
  /** Index of its first item in the whole list. */
  readonly start = input.required<number>();
  readonly rows = input.required<TemplateRef<unknown>>();

  /**
   * The first part is drawn at once, others when they come near the screen or `LongList.reach` needs them. After that
   * they stay drawn, unless their items change while they are far from the screen.
   */
  readonly drawn = linkedSignal({ source: this.items, computation: () => !this.start() || this.isNear });

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected rowHeight = ROW_PX;
  private isNear = false;

  protected moved(isNear: boolean): void {
    this.isNear = isNear;
    if (isNear) this.drawn.set(true);
    else if (this.drawn()) this.rowHeight = this.element.offsetHeight / this.items().length || ROW_PX;
  }
}
