import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { GlobalServices, MenuTab } from '@/core/session/global-services';
import { CoreSegment } from '../../fields/segment/core-segment';

export interface ScreenTab {
  /** Tab that the customer's menu must have for the screen to be offered. By default, the menu doesn't matter. */
  readonly tab?: MenuTab;
  /** Text key. */
  readonly label: string;
  readonly id: StateName;
}

/** Tabs that switch between the screens of one menu entry. */
@Component({
  selector: 'screen-tabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSegment],
  template: `
    @if (shown().length > 1) {
      <core-segment
        scrolls
        [label]="label()"
        [segments]="shown()"
        [chosen]="navigation.currentState()!"
        (chosenChange)="navigation.navigateTo($event)"
      />
    }
  `,
})
export class ScreenTabs {
  /** Text key, for screen readers. */
  readonly label = input.required<string>();
  readonly tabs = input.required<readonly ScreenTab[]>();

  protected readonly navigation = inject(Navigation);
  private readonly menuTabs = inject(GlobalServices).menuTabs;

  protected readonly shown = computed(() =>
    this.tabs().filter(({ tab, id }) => (!tab || this.menuTabs().has(tab)) && this.navigation.has(id)),
  );
}
