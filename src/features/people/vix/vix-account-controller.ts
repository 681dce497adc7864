import { Component, computed, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { personOutline } from 'ionicons/icons';
import { Navigation } from '@/core/navigation/navigation';
import { toBooleanSafe } from '@/core/utility/utility';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { MOBILE_NUMBER } from '@/domain/payee/reachable-payee';
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { DetailRows } from '@/kit/elements/rows/detail-rows';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { ListNotice } from '@/kit/list/list-notice';
import { Loadable } from '@/kit/list/loadable';
import { StepFooter } from '@/kit/elements/step-footer/step-footer';
import { LegacyRequest, RequestKind } from '@/orders/legacy/legacy-request';
import { RequestPage } from '@/orders/legacy/request-page';
import { memberRows } from './member-rows';
import { MEMBER, MEMBERSHIP, Member, MemberParameters, VixAccount, accountsOf } from './vix';

/** What all changes to the membership have in common. */
const KIND = {
  wizardName: 'vixAccountWz',
  functionName: 'P2PACCOUNT',
  path: () => MEMBERSHIP,
  cancel: 'annullamento',
  whenUnknown: 'generic.esitoNonNoto',
  rows: (member) => memberRows(member),
} satisfies Partial<RequestKind<Member>>;

/** Lets the customer join the service for payments by phone number, change their data there, or leave it. */
@Component({
  selector: 'vix-account-controller',
  host: { class: 'ion-page' },
  imports: [
    CoreInput,
    CoreSelect,
    DetailRows,
    IconTiles,
    IonButton,
    ListNotice,
    ReactiveFormsModule,
    RequestPage,
    StepFooter,
    TranslatePipe,
  ],
  templateUrl: 'templates/account.html',
})
export class VixAccountController {
  private readonly navigation = inject(Navigation);
  private readonly reads = inject(LegacyReads);

  protected readonly form = new FormGroup({
    intestatario: new FormControl<string | null>(null, Validators.required),
    nickname: new FormControl('', Validators.required),
    cellulare: new FormControl<string | null>(null, Validators.required),
    codiceFiscale: new FormControl<string | null>(null, Validators.required),
    conto: new FormControl<VixAccount | null>(null, Validators.required),
  });

  protected readonly membership = new Loadable(async () => {
    const path = `${MEMBERSHIP}/parametri`;
    const parameters = await this.reads.record<MemberParameters>(null, path, `${MEMBER}Parametri`);
    const { accounts, selected } = accountsOf(parameters);
    this.fill(parameters, selected);
    if (selected && toBooleanSafe(parameters.rapportiReadOnly)) this.form.controls.conto.disable();
    const isFixed = toBooleanSafe(parameters.cellulareReadOnly);
    return { ...parameters, accounts, selected, isFixed, rows: memberRows(parameters, selected?.label) };
  });
  protected readonly isChanging = signal(false);
  protected readonly view = computed(() => {
    const { stato } = this.membership.value() ?? { stato: 'Nuovo' };
    if (stato === 'Modifica') return this.isChanging() ? 'change' : 'member';
    return stato === 'Nuovo' ? 'join' : 'unknown';
  });

  private readonly ofForm = {
    ...KIND,
    type: `${MEMBER}Richiesta`,
    form: this.form,
    needs: this.membership,
    toRequest: () => {
      const { cellulare, nickname, conto } = this.form.getRawValue();
      return { cellulare, displayName: nickname, selectedIdRapporto: conto!.id };
    },
  };
  private readonly joining = new LegacyRequest<Member>({
    ...this.ofForm,
    label: 'vix.account.iscrizioneAlServizioP2P',
    done: 'vix.account.iscrizioneEseguitaConSuccesso',
  });
  private readonly changing = new LegacyRequest<Member>({
    ...this.ofForm,
    label: 'vix.account.modificaIscrizioneAlServizioP2P',
    done: 'vix.account.modificaEseguitaConSuccesso',
  });
  protected readonly leaving = new LegacyRequest<Member>({
    ...KIND,
    label: 'vix.account.cancellazioneDalServizioP2P',
    title: 'vix.account.iscrizioneAlServizioP2P',
    requests: 'cancellazioneRichieste',
    type: `${MEMBER}RichiestaCancellazione`,
    form: new FormGroup({}),
    toRequest: () => undefined,
  });
  protected readonly formRequest = computed(() => (this.view() === 'change' ? this.changing : this.joining));

  protected readonly mobileNumber = MOBILE_NUMBER;

  /** Opens the screen anew, so that it shows the change. */
  protected readonly after: readonly IconTile[] = [
    {
      label: 'vix.account.statoAccount',
      icon: personOutline,
      run: () => this.navigation.openAnew('logged.vix.account'),
    },
  ];

  constructor() {
    void this.membership.begin();
  }

  /** Opens the form with the registered data, without earlier edits. */
  protected modifica(): void {
    const member = this.membership.value()!;
    this.fill(member, member.selected);
    this.form.controls.nickname.setValue(member.displayName ?? '');
    this.isChanging.set(true);
  }

  private fill(parameters: MemberParameters, conto: VixAccount | null): void {
    const { intestatario = null, cellulare = null, codiceFiscale = null } = parameters;
    this.form.patchValue({ intestatario, cellulare, codiceFiscale, conto });
  }
}
