import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { flashOutline } from 'ionicons/icons';
import { IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { EnabledFunctions } from '@/orders/functions/enabled-functions';
import { mappingCodiceFunzioneRouting } from '@/orders/functions/function-table';
import { MENU_ICONS } from '@/domain/menu/menu-icons';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { Loadable } from '@/kit/list/loadable';
import { codeText } from '@/core/texts/code-text';
import { translate } from '@/core/utility/utility';
import { Navigation } from '@/core/navigation/navigation';
import { HomeServices, OperazioneFrequente } from '../home-services';
import { LoadState } from '@/kit/list/load-state';

/** The operations that the customer uses most, as tiles. */
@Component({
  selector: 'home-operazioni-frequenti',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconTiles, LoadState, TranslatePipe],
  template: `
    <load-state [loadable]="reading">
      <icon-tiles [tiles]="undefined" />
    </load-state>
    @if (operations(); as operations) {
      @if (operations.length) {
        <icon-tiles [tiles]="operations" />
      } @else {
        {{ 'home.noFrequentOperationsItems' | translate }}
      }
    }
  `,
  styles: 'icon-tiles { margin: 0; }',
})
export class HomeOperazioniFrequenti {
  private readonly enabled = inject(EnabledFunctions);
  private readonly navigation = inject(Navigation);
  private readonly routing = inject(MenuRouting);
  private readonly services = inject(HomeServices);
  private readonly translate = inject(TranslateService);

  protected readonly reading = new Loadable(() => this.services.getOperazionifrequenti());
  protected readonly operations = computed(() =>
    this.reading
      .value()
      ?.filter(({ codiceFunzione }) => this.enabled.checkAbilitazione(codiceFunzione))
      .map((operation) => ({
        label: this.nameOf(operation),
        icon: MENU_ICONS[operation.idMenu ?? ''] ?? flashOutline,
        run: () => this.operazionifrequentiSelected(operation),
      })),
  );

  constructor() {
    void this.reading.load();
  }

  /** If the bank sends no name, or a text key without a text, the name comes from the menu or the function code. */
  private nameOf({ nome, idMenu, codiceFunzione }: OperazioneFrequente): string {
    const isKey = !nome || /^\S+\.\S+$/.test(nome);
    if (!isKey || translate(this.translate, nome, '')) return nome;
    return codeText(this.translate, idMenu ? this.routing.labelOf({ label: idMenu }) : codiceFunzione);
  }

  /** Opens the menu's screen, which may differ from the function's own. Bills always use the function's own screen. */
  private operazionifrequentiSelected({ codiceFunzione, idMenu }: OperazioneFrequente): void {
    const menu = idMenu && codiceFunzione !== 'EBILLING' && this.routing.screenOf(idMenu);
    void this.navigation.navigateTo(menu || mappingCodiceFunzioneRouting(codiceFunzione)!);
  }
}
