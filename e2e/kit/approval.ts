import { Component, Provider, signal } from '@angular/core';
import { AuthDispositive } from '../../src/kastrel-core/authorisation/auth-dispositive';
import { DetailRows } from '../../src/kastrel-core/components/rows/detail-rows';
import { EnabledFunctions } from '../../src/kastrel-core/functions/enabled-functions';
import { ORDER_ACTIONS } from '../../src/kastrel-core/functions/order-actions';
import { Navigation } from '../../src/kastrel-core/navigation/navigation';
import { OutcomeHeading } from '../../src/kastrel-core/outcome/outcome-heading';
import { PulsantiAzione } from '../../src/kastrel-core/outcome/pulsanti-azione';
import { StampaServices } from '../../src/kastrel-core/outcome/stampa-services';
import { CredentialServices } from '../../src/kastrel-core/session/credential-services';
import { GlobalServices } from '../../src/kastrel-core/session/global-services';
import { applyPrelogin } from '../../src/kastrel-core/session/prelogin-settings';

const done = async () => true;
const print = { path: '', key: () => ({}) };

export const RECORDS = [
  { codiceCredenziale: null },
  { codiceCredenziale: 'OTP', otpLunghezzaTokenCode: 6 },
  { codiceCredenziale: 'OTP_PIN', otpNextTokenCodeRichiesto: true, otpNuovoPinRichiesto: true },
  { codiceCredenziale: 'OTP_SIGNATURE_PSD2', codiceApplicativo: '73101742' },
  { codiceCredenziale: 'PASSWORD_DISPOSITIVA' },
  { codiceCredenziale: 'PIN_UTENTE', posizioniRichiestes: [1, 4, 7] },
  { codiceCredenziale: 'OTP_SIGNATURE_PAYLOAD' },
];
export const ROWS = [
  { label: 'CRO', value: '0542800000012345' },
  { label: 'Conto di addebito', value: '1042 Conto famiglia' },
];

export const providers: Provider[] = [
  { provide: CredentialServices, useValue: { getPoliciesCredenziale: async () => null } },
  { provide: EnabledFunctions, useValue: { checkAbilitazione: () => 'logged.transfer.sepa' } },
  {
    provide: GlobalServices,
    useValue: {
      prelogin: signal(applyPrelogin({})),
      getParametri: async () => ({ parametri: { ONECLICK_ABILITATE: 'S' } }),
    },
  },
  { provide: Navigation, useValue: { has: () => true } },
  {
    provide: ORDER_ACTIONS,
    useValue: [
      {
        '*': {
          revoca: done,
          calendario: done,
          oneClick: done,
          rubrica: done,
          inviaLink: done,
          stampa: print,
        },
      },
    ],
  },
  { provide: StampaServices, useValue: {} },
];

/** The summary with every credential that is typed, and the outcome with every action. */
@Component({
  selector: 'kit-approval',
  imports: [AuthDispositive, DetailRows, OutcomeHeading, PulsantiAzione],
  providers,
  template: `
    @for (info of records; track info) {
      <section>
        <h2>{{ info.codiceCredenziale ?? 'Nessuna credenziale' }}</h2>
        <auth-dispositive
          [info]="info"
          [error]="refused() === info ? 'GENERIC.ERROR_TEXT' : ''"
          (approved)="refused.set(info)"
        />
      </section>
    }
    <outcome-heading subtitle="250,00 € a Lucia Moretti" />
    <detail-rows [rows]="rows" />
    <pulsanti-azione operazione="BONIFICOSEPA" ripeti oneClick invioLink [object]="{ annullabile: true }" />
  `,
  styles: `
    section {
      display: flex;
      flex-direction: column;
      margin-bottom: 40px;
    }
  `,
})
export class KitApproval {
  protected readonly refused = signal<object | null>(null);
  protected readonly records = RECORDS;
  protected readonly rows = ROWS;
}
