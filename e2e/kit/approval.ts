import { Component, signal } from '@angular/core';
import { AuthDispositive } from '@/orders/approval/auth-dispositive';
import { OperationApproval } from '@/orders/approval/operation-approval';
import { EnabledFunctions } from '@/orders/functions/enabled-functions';
import { ORDER_ACTIONS, OrderActions } from '@/orders/functions/order-actions';
import { Navigation } from '@/core/navigation/navigation';
import { OutcomeHeading } from '@/kit/elements/outcome-heading/outcome-heading';
import { PulsantiAzione } from '@/orders/outcome/pulsanti-azione';
import { CredentialServices } from '@/core/session/credential-services';
import { GlobalServices } from '@/core/session/global-services';
import { applyPrelogin } from '@/core/session/prelogin-settings';

const done = async () => true;
const actions: OrderActions = {
  stampa: { path: '', key: () => ({}) },
  revoca: { code: 'KIT_ANNULLO', key: () => ({}) },
  calendario: done,
  oneClick: done,
  rubrica: done,
  inviaLink: done,
};

/** The approval form for each credential, and a result with every action. */
@Component({
  selector: 'kit-approval',
  imports: [AuthDispositive, OutcomeHeading, PulsantiAzione],
  providers: [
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
    { provide: ORDER_ACTIONS, useValue: [{ '*': actions }] },
  ],
  template: `
    @for (approval of approvals; track approval) {
      <section>
        <h2>{{ approval.info().codiceCredenziale ?? 'Nessuna credenziale' }}</h2>
        <auth-dispositive [approval]="approval" />
      </section>
    }
    <outcome-heading subtitle="250,00 € a Lucia Moretti" />
    <pulsanti-azione operazione="BONIFICOSEPA" ripeti oneClick invioLink [object]="order" />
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
  protected readonly order = { annullabile: true };
  /** Each one refuses every credential. */
  protected readonly approvals = [
    { codiceCredenziale: null },
    { codiceCredenziale: 'OTP', otpLunghezzaTokenCode: 6 },
    { codiceCredenziale: 'OTP_PIN', otpNextTokenCodeRichiesto: true, otpNuovoPinRichiesto: true },
    { codiceCredenziale: 'OTP_SIGNATURE_PSD2', codiceApplicativo: '73101742' },
    { codiceCredenziale: 'PASSWORD_DISPOSITIVA' },
    { codiceCredenziale: 'PIN_UTENTE', posizioniRichiestes: [1, 4, 7] },
    { codiceCredenziale: 'OTP_SIGNATURE_PAYLOAD' },
  ].map((info) => {
    const approval = new OperationApproval<unknown>();
    void approval.start({
      functionName: 'KIT',
      ask: async () => info,
      send: () => Promise.reject('GENERIC.ERROR_TEXT'),
    });
    return approval;
  });
}
