import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  Injector,
  Type,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  untracked,
} from '@angular/core';
import { CollapseContainer } from '@/kit/elements/collapse/collapse-container';
import { Loadable } from '@/kit/list/loadable';
import { HomeData } from './home-data';
import { HomeSection } from '@/domain/feature/home-section';
import { LoadState } from '@/kit/list/load-state';

const ARRIVAL_MS = 1000;

/** A section of the home page. Unless `ready` has its content, the content is loaded when the section opens. */
@Component({
  selector: 'home-card',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CollapseContainer, NgComponentOutlet, NgTemplateOutlet, LoadState],
  template: `
    <ng-template #body>
      @if (ready(); as ready) {
        <ng-container [ngComponentOutlet]="ready" />
      } @else {
        <load-state [loadable]="content" />
        <ng-container [ngComponentOutlet]="content.value() ?? null" />
      }
    </ng-template>

    @if (section().label; as label) {
      <collapse-container [label]="label" [news]="news()" [isOpen]="isOpen()" (isOpenChange)="toggle($event)">
        @if (isOpen()) {
          <ng-container [ngTemplateOutlet]="body" />
        }
      </collapse-container>
    } @else {
      <ng-container [ngTemplateOutlet]="body" />
    }
  `,
  styles: `
    :host {
      display: block;
      scroll-margin: var(--kst-gap) 0;
    }
  `,
})
export class HomeCard {
  readonly section = input.required<HomeSection>();
  /** The section's content, if it is already loaded. */
  readonly ready = input<Type<unknown>>();

  private readonly element: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly parameters = inject(HomeData).parameters;

  protected readonly isOpen = linkedSignal(() => {
    const { label, isOpen } = this.section();
    return !label || !!isOpen?.(this.parameters());
  });
  private readonly counted = computed(() => this.section().news?.(this.injector));
  protected readonly news = computed(() => this.counted()?.() ?? 0);
  protected readonly content = new Loadable(() => this.section().load());

  constructor() {
    effect(() => {
      if (this.isOpen() && !this.ready()) {
        untracked(() => void this.content.load());
      }
    });
  }

  /** When the customer opens a section, keeps it in view while its content is loading. */
  protected toggle(isOpen: boolean): void {
    this.isOpen.set(isOpen);
    if (isOpen) {
      const growth = new ResizeObserver(() => this.element.scrollIntoView({ block: 'nearest' }));
      growth.observe(this.element);
      setTimeout(() => growth.disconnect(), ARRIVAL_MS);
    }
  }
}
