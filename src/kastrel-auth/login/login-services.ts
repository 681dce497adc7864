import { Injectable, Injector, inject } from '@angular/core';
import { APP_CONSTS } from '../../kastrel-core/app-consts';
import { BaseApi } from '../../kastrel-core/http/base-api';
import { Context } from '../../kastrel-core/http/context';
import { KDM_CONSTS } from '../../kastrel-core/http/kdm-consts';
import { CredentialServices } from '../../kastrel-core/session/credential-services';
import { Credenziali, GlobalServices } from '../../kastrel-core/session/global-services';
import { IstitutoService } from '../../kastrel-core/texts/istituto-service';
import { isDemoMode, toBooleanSafe } from '../../kastrel-core/utility/utility';
import { OammsAuthService } from '../../kastrel-domain-model/auth/oamms-auth-service';
import { EnvSwitcherByAccount } from './env-switcher-by-account';
import { LoginAttempt } from './login-attempt';
import { InfoAutenticazioneLogin, LoginOutcome } from './login-outcome';

interface TokenSoftware {
  readonly tokenSoftware?: boolean;
  readonly tokenSoftwareDaInstallare?: boolean;
  readonly sdtid?: boolean | string;
  readonly smartOtp?: boolean | string;
}

/** What the gateway wants to know before it lets the customer in. */
interface GatewayInfo {
  readonly loginType?: 'LIGHT' | 'FULL';
  /** One code of a credential for each step. */
  readonly loginSteps?: readonly string[];
}

/** Software tokens, a typed one-time password, and approval by telephone. */
const SECOND_FACTORS = ['S44', 'S55', 'S46', 'S21', 'S37', 'S47', 'S48'];

const NO_DEVICE: LoginOutcome = {
  type: 'DISPOSITIVO_NON_DISPONIBILE',
  message: 'auth.form.dispositivoNonDisponibile',
};

/** The steps of the login, from what the customer typed to his profile. */
@Injectable({ providedIn: 'root' })
export class LoginServices {
  private readonly api = inject(BaseApi);
  private readonly attempt = inject(LoginAttempt);
  private readonly auth = inject(OammsAuthService);
  private readonly context = inject(Context);
  private readonly credentialServices = inject(CredentialServices);
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly envSwitcher = inject(EnvSwitcherByAccount);
  private readonly global = inject(GlobalServices);
  private readonly injector = inject(Injector);
  private readonly istituto = inject(IstitutoService);

  async login(credentials: Credenziali): Promise<LoginOutcome> {
    if (isDemoMode()) {
      // The demo's bank lets everybody in.
      await this.aggiornaProfiloUtente();
      return { type: 'SUCCESS' };
    }
    this.envSwitcher.execute(credentials.username ?? '');
    this.attempt.begin(credentials);
    return this.attempt.run([
      (signal) => this.getUserIdFromAlias(signal),
      () => this.startAuth(),
      () => this.checkAbilitazioneUtenteAbi(),
      (signal) => this.checkInstallazioneTokenSoftware(signal),
      () => this.getInfoAutenticazione(),
      () => this.loginSingoloPasso(),
      () => this.aggiornaProfiloUtente(),
    ]);
  }

  /** A user code begins with that of its bank; anything else may be the name that a customer has given it. */
  private async getUserIdFromAlias(signal: AbortSignal): Promise<void> {
    const typed = this.attempt.credentials().originalUsername ?? '';
    let username = typed.toUpperCase();
    if (username.length !== 10 || !this.bankOf(username)) {
      const answer = await this.auth.getUserIdFromAlias(typed).catch(() => null);
      signal.throwIfAborted();
      username = answer?.codiceUtente || username;
    }
    this.global.credenziali.update((credentials) => ({ ...credentials, username }));
    const bank = this.bankOf(username);
    this.istituto.setAbiDinamico(bank?.ABI ?? '');
    this.istituto.setCodiceIstitutoDinamico(bank?.CODICE_ISTITUTO ?? '');
  }

  private async startAuth(): Promise<void> {
    await this.auth.startAuth(this.attempt.config, this.attempt.credentials());
    if (this.global.abilitaSessionTimeout()) {
      const { SessionTimeoutService } = await import('../session/session-timeout-service');
      this.injector.get(SessionTimeoutService).avviaTimerLoginParziale();
    }
  }

  /** Only a customer who has given the right password learns that the app does not serve his bank. */
  private async checkAbilitazioneUtenteAbi(): Promise<void> {
    const { username = '' } = this.attempt.credentials();
    if (!this.bankOf(username)) {
      throw 'auth.form.utenteNonAbilitato';
    }
    this.attempt.config = { ...this.attempt.config, abi: this.istituto.getAbi() };
    this.context.resetContext();
    this.context.setContextVariable('codiceUtente', username);
    this.context.setContextVariable('codiceIstituto', this.istituto.getCodiceIstituto());
    if (this.env.DEFAULT_CONTEXT_VALUES) {
      this.context.setDefaultParams(this.env.DEFAULT_CONTEXT_VALUES);
    }
  }

  private async checkInstallazioneTokenSoftware(signal: AbortSignal): Promise<LoginOutcome | void> {
    const path = `${KDM_CONSTS.API_BASE_URL}/autenticazione-parziale/tokensoftware/{codiceIstituto}/{codiceUtente}`;
    const ask = () => this.api.doPost<TokenSoftware | null>(path);
    const first = await ask().catch(() => null);
    signal.throwIfAborted();
    const token = first ?? (await ask());
    if (!token) {
      throw token;
    }
    const { tokenSoftware, tokenSoftwareDaInstallare, sdtid, smartOtp } = token;
    if (tokenSoftware && (tokenSoftwareDaInstallare || toBooleanSafe(sdtid) || toBooleanSafe(smartOtp))) {
      return NO_DEVICE;
    }
  }

  private async getInfoAutenticazione(): Promise<LoginOutcome | void> {
    const { username = '' } = this.attempt.credentials();
    const codiceIstituto = this.istituto.getCodiceIstituto();
    const info = await this.credentialServices.infoAutenticazioneLogin<InfoAutenticazioneLogin | null>(
      codiceIstituto,
      username,
    );
    if (!info) {
      throw info;
    }
    const schema = info.SCHEMAAUTENTICAZIONE ?? '';
    this.global.username.set(username);
    this.global.schemaS44.set(schema === 'S44');
    this.global.schemaS55.set(schema === 'S55');
    if (isChangeForced(info)) {
      return { type: 'CAMBIO_OBBLIGATORIO_CREDENZIALI', data: { ...info, username, codiceIstituto } };
    }
    if (SECOND_FACTORS.includes(schema) || info.TIPO?.startsWith('NUMERO_VERDE_')) {
      return NO_DEVICE;
    }
  }

  /** Who has no second factor is through when the gateway says so. */
  private async loginSingoloPasso(): Promise<LoginOutcome | void> {
    const info = await this.auth.getInfo<GatewayInfo | null>(this.attempt.config);
    const steps = info?.loginSteps?.length ?? 0;
    if (info?.loginType === 'FULL' && steps > 1) {
      return NO_DEVICE;
    }
    if (info?.loginType !== 'LIGHT' && info?.loginType !== 'FULL') {
      throw info;
    }
    const answer = await this.auth.validate<{ readonly esito?: string } | null>({
      ...this.attempt.config,
      brand: this.istituto.getBrand(),
    });
    if (answer?.esito !== 'OK') {
      throw answer;
    }
  }

  /** From here on the app wears the brand of the customer's product. */
  private async aggiornaProfiloUtente(): Promise<void> {
    const profile = await this.global.getProfiloUtente();
    this.istituto.setBrandDinamico(profile.datiUtente.codiceProdotto);
    this.global.profiloUtente.set(profile);
  }

  private bankOf(username: string) {
    return [this.env, ...this.env.abiCollegati].find(({ ABI }) => username.startsWith(ABI));
  }
}

function isChangeForced({ STATOCREDENZIALI, ...info }: InfoAutenticazioneLogin): boolean {
  const states = Object.values(STATOCREDENZIALI ?? {});
  return (
    states.some((state) => state === 'MODIFICA_OBBLIGATORIA' || state === 'INIZIALIZZAZIONE_OBBLIGATORIA') ||
    (!!info.domandeSegreteAbilitate && info.domandeSegreteInizializzate === false)
  );
}
