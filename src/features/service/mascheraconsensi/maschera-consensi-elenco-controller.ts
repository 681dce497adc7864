/*
 * Screen that lists the consents by date and ends one of them through an approval. Loading starts
 * in the constructor. To end a consent, the screen first has the server create an order, then
 * passes the order's id to the approval modal, and reads the list again once the approval has
 * resolved.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { bankTime } from '@/core/formats/dates';
import { readParameters, text } from '@/core/session/parameters';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { ErrorHandler } from '@/kit/errors/error-handler';
import { ListNotice } from '@/kit/list/list-notice';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { ApprovalModal } from '@/orders/approval/approval-modal';
import { AuthServices } from '@/orders/approval/auth-services';
import { Consenso, MascheraConsensiServices } from './maschera-consensi-services';

/** "D" sorts the newest consents first. */
const SETTINGS = { order: text('ORDINAMENTO', '') };

/** Lists the payment providers with access to the customer's accounts, and lets the customer revoke it. */
@Component({
  selector: 'maschera-consensi-elenco-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, IonButton, IonContent, ListNotice, LoadState, ScreenHeader, TranslatePipe],
  templateUrl: 'templates/elenco-consensi.html',
  styleUrl: 'templates/elenco-consensi.css',
})
export class MascheraConsensiElencoController {
  private readonly approvals = inject(ApprovalModal);
  private readonly auth = inject(AuthServices);
  private readonly errors = inject(ErrorHandler);
  private readonly loading = inject(LoadingService);
  private readonly services = inject(MascheraConsensiServices);

  protected readonly consents = new Loadable(async () => {
    // Only the consents are essential. If the parameters can't be read, null takes their place and
    // the default order applies.
    const [{ consensi }, parameters] = await Promise.all([
      this.services.getConsensi(),
      this.services.getParametri().catch(() => null),
    ]);
    // "D" gives -1, which turns the comparison round. Any other value, including the default "",
    // gives 1 and puts the oldest consents first.
    const direction = readParameters(SETTINGS, parameters?.parametri ?? {}).order === 'D' ? -1 : 1;
    const given = ({ dataInserimento }: Consenso) => bankTime(dataInserimento);
    // Sorts a copy, because sort would reorder the array of the response itself. A null list
    // becomes an empty one.
    return [...(consensi ?? [])].sort((one, other) => direction * given(one).localeCompare(given(other)));
  });

  constructor() {
    void this.consents.begin();
  }

  /**
   * These rows also describe the consent in the approval, so a change here shows there too.
   */
  protected rows({ dataInserimento, organizationName, expiresInGg }: Consenso): readonly DetailRow[] {
    return [
      { label: 'mascheraconsensi.nomeOrganizzazione', value: organizationName },
      { label: 'mascheraconsensi.dataInserimento', value: dataInserimento, format: 'day' },
      { label: 'mascheraconsensi.giorniScadenza', value: expiresInGg },
    ];
  }

  protected async disabilita(consent: Consenso): Promise<void> {
    try {
      // Only the request that creates the order is wrapped in during, not the approval that
      // follows.
      const { idDisposizione } = await this.loading.during(this.services.disabilitaConsenso(consent));
      // Without an id there is nothing to approve. The comparison catches null and undefined but
      // accepts 0, and the error takes the same path as a failed request.
      if (idDisposizione == null) throw new TypeError('The response contains no id to approve');
      await this.approvals.approve(
        {
          ...this.auth.ordine('GESTIONECONSENSIPSD2', idDisposizione, this.rows(consent)),
          name: consent.organizationName ?? undefined,
          whenUnknown: 'mascheraconsensi.esitoIncerto',
        },
        {
          title: 'generic.CONFERMADISABILITA',
          note: 'GENERIC.AREYOUSURE',
          confirm: 'GENERIC.OK',
          done: 'generic.DISABILITATITLE',
        },
      );
    } catch (failure) {
      // Leaves the method, so the list isn't loaded again after a failure.
      return this.errors.showOnce(failure);
    }
    // Asks the server again instead of removing the entry here, so the list shows what the server
    // holds after the approval.
    await this.consents.load();
  }
}
