import { Injectable, inject } from '@angular/core';
import { FingerprintService } from '@/core/authenticators/fingerprint-service';
import { RootContext } from '@/core/root-context';
import { CredentialServices } from '@/core/session/credential-services';
import { PendingResultFlag } from '@/core/session/pending-result-flag';
import { ErrorHandler } from '@/kit/errors/error-handler';
import { NotifyService } from '@/kit/overlays/notify-service';
import { ApprovalModal } from '@/orders/approval/approval-modal';
import { EsitoAutorizzazione, InformazioniAutenticazione } from '@/orders/approval/authorisation';

/** Lets customers who fear for their credentials block their own account. Only the bank can unblock it. */
@Injectable({ providedIn: 'root' })
export class BloccoUtenza {
  private readonly approvals = inject(ApprovalModal);
  private readonly errors = inject(ErrorHandler);
  private readonly fingerprint = inject(FingerprintService);
  private readonly pendingResult = inject(PendingResultFlag);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly services = inject(CredentialServices);

  /** Ends the session if the account is blocked. After a refusal the customer sees the reason and may try again. */
  async ask(): Promise<void> {
    const done = await this.approvals
      .approve(
        {
          functionName: 'BLOCCOUTENZA',
          ask: (call) => this.services.infoBloccoUtenza<InformazioniAutenticazione>({ ...call }),
          send: (credential) => this.services.bloccoUtenza<EsitoAutorizzazione<never>>(credential),
          whenUnknown: 'profilo.blocca.esitoIncerto',
        },
        {
          title: 'profilo.blocca.titolo',
          subtitle: 'profilo.blocca.bloccaAdesso',
          note: 'profilo.blocca.bloccaTesto',
          confirm: 'profilo.blocca.form.procedi',
          silent: true,
        },
      )
      .catch(this.errors.showOnce);
    if (done) {
      // The credentials that are stored for biometrics no longer work.
      void this.fingerprint.rimuoviCompletamenteFingerprint();
      // The popup below shows the result, so the next screen needn't warn the customer.
      this.pendingResult.remove();
      this.root.emit('auth:user-logged-out');
      await this.notify.showAlert('profilo.blocca.titolo', 'profilo.account.toasts.bloccoSuccesso');
    }
  }
}
