/*
 * Loads the customer's frequent operations and offers those whose function is enabled as
 * shortcuts. The template shows the state of the reading until a value is there, then either the
 * slider or a text saying that there are none. A tap resolves the operation to a screen and
 * navigates there.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { BubbleSlider } from '../../kastrel-kit/elements/bubble-slider/bubble-slider';
import { EnabledFunctions } from '../../kastrel-orders/functions/enabled-functions';
import { mappingCodiceFunzioneRouting } from '../../kastrel-orders/functions/function-table';
import { MenuRouting } from '../../kastrel-domain-model/menu/menu-routing';
import { Reading } from '../../kastrel-kit/list/reading';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { HomeServices, OperazioneFrequente } from '../home-services';
import { ReadingState } from '../../kastrel-kit/list/reading-state';

/** What the customer does often, one tap away. */
@Component({
  selector: 'home-operazioni-frequenti',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BubbleSlider, ReadingState, TranslatePipe],
  template: `
    <reading-state [reading]="reading" (retry)="reading.begin()" />
    @if (operations(); as operations) {
      @if (operations.length) {
        <bubble-slider
          label="home.operazioniFrequenti"
          [items]="operations"
          (itemSelected)="operazionifrequentiSelected($event)"
        />
      } @else {
        {{ 'home.noFrequentOperationsItems' | translate }}
      }
    }
  `,
})
export class HomeOperazioniFrequenti {
  private readonly enabled = inject(EnabledFunctions);
  private readonly navigation = inject(Navigation);
  private readonly routing = inject(MenuRouting);
  private readonly services = inject(HomeServices);

  /**
   * The template's retry calls begin on this same object, so a later success reaches the computed
   * list below.
   */
  protected readonly reading = new Reading(() => this.services.getOperazionifrequenti());
  /**
   * Stays undefined while there is no value, which keeps the text for an empty list from showing
   * too early. If the filter removes every operation, the list is empty and that text does show.
   * The slider needs a title, so nome is copied into it.
   */
  protected readonly operations = computed(() =>
    this.reading
      .value()
      ?.filter(({ codiceFunzione }) => this.enabled.checkAbilitazione(codiceFunzione))
      .map((operation) => ({ ...operation, title: operation.nome })),
  );

  constructor() {
    void this.reading.load();
  }

  /** The menu may lead to another screen than the function; bills are paid on the function's own. */
  protected operazionifrequentiSelected({ codiceFunzione, idMenu }: OperazioneFrequente): void {
    // Falsy without an idMenu, for EBILLING, or when the menu knows no screen for the id; the
    // function's own screen is then used.
    const menu = idMenu && codiceFunzione !== 'EBILLING' && this.routing.screenOf(idMenu);
    void this.navigation.navigateTo(menu || mappingCodiceFunzioneRouting(codiceFunzione)!);
  }
}
