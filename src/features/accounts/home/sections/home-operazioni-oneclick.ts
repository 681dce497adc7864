import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { flashOutline } from 'ionicons/icons';
import { Bubble, BubbleSlider } from '@/kit/elements/bubble-slider/bubble-slider';
import { Loadable } from '@/kit/list/loadable';
import { Navigation } from '@/core/navigation/navigation';
import { codeText } from '@/core/texts/code-text';
import { MenuRouting } from '@/domain/menu/menu-routing';
import { OneClickShortcut, OneclickService } from '@/orders/oneclick/oneclick-service';
import { LoadingService } from '@/core/async/loading-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { LoadState } from '@/kit/list/load-state';
import { WaitingRows } from '@/kit/list/waiting-rows';

const TEXTS = 'operazioniOneClick';

/** The customer's one-click operations. */
@Component({
  selector: 'home-operazioni-oneclick',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BubbleSlider, LoadState, TranslatePipe, WaitingRows],
  template: `
    <load-state [loadable]="reading"><waiting-rows [count]="2" /></load-state>
    @if (operations(); as operations) {
      @if (operations.length) {
        <bubble-slider
          deletable
          label="home.operazioni1Click"
          [icon]="icon"
          [items]="operations"
          (itemSelected)="operazionioneclickSelected($event)"
          (itemDeleted)="operazionioneclickDelete($event)"
        />
      } @else {
        {{ 'home.noOneClickItems' | translate }}
      }
    }
  `,
  // Lets the rows reach the edges of the card.
  styles: 'bubble-slider, waiting-rows { margin-inline: calc(-1 * var(--kst-gap)); }',
})
export class HomeOperazioniOneclick {
  private readonly loading = inject(LoadingService);
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly routing = inject(MenuRouting);
  private readonly services = inject(OneclickService);
  private readonly translate = inject(TranslateService);

  protected readonly icon = flashOutline;
  protected readonly reading = new Loadable(() => this.services.getOperazionioneclick());
  protected readonly operations = computed(() => {
    const saved = this.reading.value();
    return (
      saved &&
      this.services.buildOneclickList(saved).map((one) => ({
        ...one,
        title: codeText(
          this.translate,
          one.idMenu
            ? this.routing.labelOf({ label: one.idMenu })
            : (one.codiceEtichetta ?? one.codiceFunzione),
        ),
      }))
    );
  });

  constructor() {
    void this.reading.load();
  }

  protected operazionioneclickSelected({ state, ...oneClick }: OneClickShortcut): void {
    void this.navigation.navigateTo(state, { oneClick });
  }

  protected async operazionioneclickDelete({ id, title }: OneClickShortcut & Bubble): Promise<void> {
    const text = (key: string) => this.translate.instant(key) as string;
    const question = `${TEXTS}.popupEliminazione`;
    const confirmed = await this.notify.showConfirmEliminaBozza(
      { title: '' },
      `${question}.titolo`,
      `${text(`${question}.descrizione`)}\n${text(`${question}.operazione`)}: ${title}`,
    );
    if (!confirmed || !(await this.loading.succeeds(this.services.eliminaOperazioneOneclick(id)))) {
      return;
    }
    void this.reading.load();
    await this.notify.showAlertBozzaEliminata(
      `${TEXTS}.operazioneEliminata.titolo`,
      `${TEXTS}.operazioneEliminata.descrizione`,
    );
  }
}
