import { Injectable, inject } from '@angular/core';
import { CredentialServices } from '@/core/session/credential-services';
import { Credenziali } from '@/core/session/global-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { OammsAuthService } from '../gateway/oamms-auth-service';
import { Tokens } from '../gateway/tokens';
import { EnvSwitcherByAccount } from '../login/env-switcher-by-account';
import { LoginAttempt } from '../login/login-attempt';
import { LoginOutcome } from '../login/login-outcome';
import { LoginServices } from '../login/login-services';

/** The first login of a customer whose bank has been taken over: it ends with the user code that he has here. */
@Injectable({ providedIn: 'root' })
export class LoginZezService {
  private readonly attempt = inject(LoginAttempt);
  private readonly auth = inject(OammsAuthService);
  private readonly credentials = inject(CredentialServices);
  private readonly envSwitcher = inject(EnvSwitcherByAccount);
  private readonly istituto = inject(IstitutoService);
  private readonly services = inject(LoginServices);
  private readonly tokens = inject(Tokens);

  /** Token and credentials are settled as for everybody. "SUCCESS": there was nothing else to do. */
  async login(credentials: Credenziali): Promise<LoginOutcome> {
    this.envSwitcher.execute(credentials.username ?? '');
    this.attempt.begin(credentials);
    return this.attempt.run([
      async () => {
        this.attempt.moved();
        await this.auth.startAuth(this.attempt.config, this.attempt.credentials());
        this.attempt.moved(this.tokens.identity?.newUser);
        this.services.setContext();
      },
      (signal) => this.services.checkInstallazioneTokenSoftware(signal),
      async () => this.services.judge(await this.services.getInfoAutenticazione()),
    ]);
  }

  /** So the bank knows that the customer has his new user code. Nothing depends on its answer. */
  migrazioneEffettuata(): void {
    const { username = '' } = this.attempt.credentials();
    void this.credentials
      .migrazioneEffettuata(this.istituto.getCodiceIstituto(), username)
      .catch(() => undefined);
  }
}
