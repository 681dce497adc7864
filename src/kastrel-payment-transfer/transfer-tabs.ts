import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CoreSegment } from '../kastrel-kit/fields/segment/core-segment';
import { Navigation } from '../kastrel-core/navigation/navigation';
import { GlobalServices, MenuTab } from '../kastrel-core/session/global-services';

const TABS: readonly { readonly tab: MenuTab; readonly label: string; readonly id: string }[] = [
  { tab: 'tabOrdinario', label: 'bonifico.ordinario.tabTitle', id: 'logged.transfer.sepa' },
  { tab: 'tabFiscale', label: 'bonifico.fiscale.tabTitle', id: 'logged.transfer.fiscale' },
  { tab: 'tabGiroconto', label: 'bonifico.giroconto.tabTitle', id: 'logged.transfer.giroconto' },
];

/** The kinds of transfer side by side, where the customer's menu has them as tabs of one entry. */
@Component({
  selector: 'transfer-tabs',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSegment],
  template: `
    @if (tabs().length > 1) {
      <core-segment
        label="bonifico.tipo"
        [segments]="tabs()"
        [chosen]="navigation.currentState() ?? ''"
        (chosenChange)="navigation.navigateTo($event)"
      />
    }
  `,
})
export class TransferTabs {
  protected readonly navigation = inject(Navigation);
  private readonly menuTabs = inject(GlobalServices).menuTabs;

  protected readonly tabs = computed(() =>
    TABS.filter(({ tab, id }) => this.menuTabs().has(tab) && this.navigation.has(id)),
  );
}
