import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Credenziali, GlobalServices } from '../kastrel-core/session/global-services';
import { buildErrorMessage } from '../kastrel-core/utility/utility';
import { UNREACHABLE } from '../kastrel-domain-model/auth/login-refusal';
import { LoginAttempt } from './login/login-attempt';
import { LoginServices } from './login/login-services';
import { RememberedUsers } from './remembered-user';
import { SessionLifecycle } from './session/session-lifecycle';

/** What happens when the customer taps on the login's button. The code comes while he types. */
@Injectable({ providedIn: 'root' })
export class LoginSubmission {
  private readonly attempt = inject(LoginAttempt);
  private readonly global = inject(GlobalServices);
  private readonly remembered = inject(RememberedUsers);
  private readonly services = inject(LoginServices);
  private readonly session = inject(SessionLifecycle);
  private readonly translate = inject(TranslateService);

  /** Resolves with what to tell the customer, a text or its key; with nothing when he is in or has left. */
  async run(credentials: Credenziali, isToRemember: boolean): Promise<string | undefined> {
    try {
      const outcome = await this.services.login(credentials);
      switch (outcome.type) {
        case 'SUCCESS':
          return (await this.enter(isToRemember)) ? undefined : UNREACHABLE;
        case 'CAMBIO_OBBLIGATORIO_CREDENZIALI':
          this.attempt.leave();
          return 'auth.form.cambioCredenziali';
        case 'DISPOSITIVO_NON_DISPONIBILE':
          return outcome.message;
        case 'ABBANDONATO':
          return undefined;
      }
    } catch (failure) {
      return this.explain(failure);
    }
  }

  private async enter(isToRemember: boolean): Promise<boolean> {
    if (isToRemember) {
      // Who cannot be remembered is logged in all the same.
      await this.remembered.keep().catch(() => undefined);
    }
    this.global.mostraSaldo.set(this.remembered.mostraSaldo());
    return this.session.start();
  }

  /** A failure that has no words of its own is one of the login at least. */
  private explain(failure: unknown): string {
    const message = buildErrorMessage(failure, this.translate);
    const saysNothing = ['GENERIC.ERROR', 'generic.operazioneRifiutata'].some(
      (key) => message === this.translate.instant(key),
    );
    return saysNothing ? 'MSG-ERRORE.ERRORE-GENERICO-AUTENTICAZIONE' : message;
  }
}
