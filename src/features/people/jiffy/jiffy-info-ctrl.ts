import { Component, computed, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import {
  listOutline,
  personRemoveOutline,
  phonePortraitOutline,
  sendOutline,
  speedometerOutline,
  walletOutline,
} from 'ionicons/icons';
import { Navigation } from '@/core/navigation/navigation';
import { RootContext } from '@/core/root-context';
import { exitToHome } from '@/domain/inquiry/exit-to-home';
import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { EnabledFunctions } from '@/orders/functions/enabled-functions';
import { RequestPage } from '@/orders/legacy/request-page';
import type { PayingAccount } from './jiffy';
import { JiffyServices } from './jiffy-services';
import { holderRows } from './member-rows';
import { membershipRequest } from './membership-request';
import { ToProfile } from './to-profile';

/** What a member can do here, the most frequent first. */
const WAYS = [
  { label: 'jiffy.pagamento.nuovo', icon: sendOutline, state: 'logged.jiffy.pagamenti.nuovo' },
  { label: 'jiffy.pagamento.elenco', icon: listOutline, state: 'logged.jiffy.pagamenti.elenco' },
  { label: 'jiffy.rapporti.label', icon: walletOutline, state: 'logged.jiffy.profilo.rapporti' },
  { label: 'jiffy.massimali.label', icon: speedometerOutline, state: 'logged.jiffy.profilo.massimali' },
  { label: 'jiffy.attivaApp.attiva', icon: phonePortraitOutline, state: 'logged.jiffy.attivazione' },
  { label: 'jiffy.disattivazione.label', icon: personRemoveOutline, state: 'logged.jiffy.profilo.disattiva' },
] as const;
type Way = (typeof WAYS)[number];

const row = detailRowFactory('jiffy.riepilogo');

/** Lets the customer join the circuit, or shows their membership. */
@Component({
  selector: 'jiffy-info-ctrl',
  host: { class: 'ion-page' },
  imports: [
    CoreSelect,
    DetailRows,
    IonContent,
    ItemList,
    ReactiveFormsModule,
    LoadState,
    RequestPage,
    ScreenHeader,
    ToProfile,
    TranslatePipe,
  ],
  templateUrl: 'templates/info.html',
})
export class JiffyInfoCtrl {
  private readonly enabled = inject(EnabledFunctions);
  private readonly leave = exitToHome();
  private readonly navigation = inject(Navigation);
  private readonly root = inject(RootContext);
  private readonly services = inject(JiffyServices);
  private readonly translate = inject(TranslateService);

  protected readonly form = new FormGroup({
    conto: new FormControl<PayingAccount | null>(null, Validators.required),
  });
  protected readonly membership = new Loadable(async () => {
    const membership = await this.services.getJiffyData(true);
    const { descrizione, cellulare, email } = membership.holder;
    if (!descrizione || !cellulare || !email) {
      void this.leave('jiffy.notificaErrore.descrizione', 'jiffy.notificaErrore.titolo');
    }
    this.form.controls.conto.setValue(membership.main);
    return { ...membership, rows: holderRows(membership.holder) };
  });
  protected readonly memberRows = computed((): readonly DetailRow[] | undefined => {
    const { main, rows } = this.membership.value() ?? {};
    return rows && [row('contoDiAddebito', main?.label, 'account'), ...rows];
  });
  protected readonly ways = computed(() =>
    WAYS.filter(
      ({ state }) =>
        state !== 'logged.jiffy.attivazione' || this.enabled.checkAbilitazione('JIFFYP2BACCOUNT'),
    ),
  );
  protected readonly entry = computed(() => {
    this.translate.currentLang();
    return ({ label, icon }: Way): ListEntry => ({ title: this.translate.instant(label), icon });
  });

  protected readonly joining = membershipRequest({
    wizardName: 'jiffyInfoAttivazioneWz',
    label: 'jiffy.jiffy.info.iscrizione.label',
    functionName: 'JIFFYACCOUNT',
    goBack: undefined,
    form: this.form,
    check: () => this.services.enrollment(this.form.value.conto!.id, this.membership.value()!.session),
    rows: (sentAt) => {
      const account = this.form.value.conto;
      return [
        row('dataIscrizione', sentAt?.toJSON(), 'dateTime'),
        ...this.membership.value()!.rows,
        row('contoDiAddebito', account?.label, 'account'),
        row('ibanIntestatario', account?.iban, 'iban'),
      ];
    },
    resultShown: () => this.root.emit('getMenu'),
  });

  constructor() {
    void this.membership.begin();
  }

  protected readonly open = ({ state }: Way) => void this.navigation.navigateTo(state);
}
