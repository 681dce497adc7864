import { Injectable, inject } from '@angular/core';
import { BaseApi } from '../../kastrel-core/http/base-api';
import { KDM_CONSTS } from '../../kastrel-core/http/kdm-consts';
import { Credenziali } from '../../kastrel-core/session/global-services';
import { OammsAuthService } from '../../kastrel-domain-model/auth/oamms-auth-service';
import { Tokens } from '../../kastrel-domain-model/auth/tokens';
import { EnvSwitcherByAccount } from '../login/env-switcher-by-account';
import { LoginAttempt } from '../login/login-attempt';
import { LoginOutcome } from '../login/login-outcome';
import { LoginServices } from '../login/login-services';

/** The first login of a customer whose bank has been taken over: it ends with the user code that he has here. */
@Injectable({ providedIn: 'root' })
export class LoginZezService {
  private readonly api = inject(BaseApi);
  private readonly attempt = inject(LoginAttempt);
  private readonly auth = inject(OammsAuthService);
  private readonly envSwitcher = inject(EnvSwitcherByAccount);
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
    const path = `${KDM_CONSTS.API_BASE_URL}/autenticazione-parziale/{codiceIstituto}/{codiceUtente}`;
    void this.api.doPost(`${path}/statoUtenza/migrazioneEffettuata`, {}).catch(() => undefined);
  }
}
