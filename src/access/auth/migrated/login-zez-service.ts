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

/** First login of a customer whose bank was taken over. The server's response contains their user code at this bank. */
@Injectable({ providedIn: 'root' })
export class LoginZezService {
  private readonly attempt = inject(LoginAttempt);
  private readonly auth = inject(OammsAuthService);
  private readonly credentials = inject(CredentialServices);
  private readonly envSwitcher = inject(EnvSwitcherByAccount);
  private readonly istituto = inject(IstitutoService);
  private readonly services = inject(LoginServices);
  private readonly tokens = inject(Tokens);

  /**
   * Checks token and credentials as in a normal login. "SUCCESS": the customer has nothing left to install or change.
   */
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

  /** Tells the bank that the customer has the new user code. Nothing depends on the response. */
  migrazioneEffettuata(): void {
    const { username = '' } = this.attempt.credentials();
    void this.credentials
      .migrazioneEffettuata(this.istituto.getCodiceIstituto(), username)
      .catch(() => undefined);
  }
}
