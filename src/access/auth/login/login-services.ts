/*
 * Takes a customer from the typed credentials to the loaded profile, as a list of steps that
 * `LoginAttempt.run` carries out in order. A step that returns an outcome ends the login with it,
 * one that throws ends it with an error, and one that returns nothing lets the next begin. The
 * steps share the credentials of the attempt, the bank in `IstitutoService` and the request
 * context, so their order matters: the name decides the bank, the bank is checked after the
 * password, and the context must be set before the requests about the customer.
 */
import { Injectable, Injector, inject } from '@angular/core';
import { RsaToken } from '@/device/rsa-token';
import { SmartOtp } from '@/device/smart-otp';
import { APP_CONSTS } from '@/core/app-consts';
import { BaseApi } from '@/core/http/base-api';
import { Context } from '@/core/http/context';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { SIGNATURE } from '@/core/session/credential-codes';
import { CredentialServices } from '@/core/session/credential-services';
import { Credenziali, GlobalServices } from '@/core/session/global-services';
import { Profile } from '@/core/session/profile';
import { IstitutoService } from '@/core/texts/istituto-service';
import { isDemoMode, toBooleanSafe } from '@/core/utility/utility';
import { OammsAuthService } from '../gateway/oamms-auth-service';
import { LoginGateway } from '../gateway/login-gateway';
import { isChangeForced } from './credentials-due';
import { EnvSwitcherByAccount } from './env-switcher-by-account';
import { LoginAttempt } from './login-attempt';
import { GatewayInfo, InfoAutenticazioneLogin, LoginOutcome } from './login-outcome';
import { LoginValidation } from './login-validation';
import { NAME_UNCHECKED, NameLookup } from './name-lookup';
import { hasOwnOtp, schemeOf } from './schemes';

interface TokenSoftware {
  readonly tokenSoftware?: boolean;
  readonly tokenSoftwareDaInstallare?: boolean;
  readonly sdtid?: boolean | string;
  readonly smartOtp?: boolean | string;
  readonly tokenSerialNumber?: string | null;
  /** Until when the e-mail with the token is valid. */
  readonly dataScadenza?: string;
}

/** Credentials of the second step that the customer can type, without a token in this app. */
const TYPED = ['OTP', 'OTP_PIN', 'PIN_UTENTE'];

const NO_DEVICE: LoginOutcome = {
  type: 'DISPOSITIVO_NON_DISPONIBILE',
  message: 'auth.form.dispositivoNonDisponibile',
};

/** The steps of the login, from the typed credentials to the customer's profile. */
@Injectable({ providedIn: 'root' })
export class LoginServices {
  private readonly api = inject(BaseApi);
  private readonly attempt = inject(LoginAttempt);
  private readonly auth = inject(OammsAuthService);
  private readonly context = inject(Context);
  private readonly credentialServices = inject(CredentialServices);
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly envSwitcher = inject(EnvSwitcherByAccount);
  private readonly gateway = inject(LoginGateway);
  private readonly global = inject(GlobalServices);
  private readonly profile = inject(Profile);
  private readonly injector = inject(Injector);
  private readonly istituto = inject(IstitutoService);
  private readonly names = inject(NameLookup);
  private readonly rsaToken = inject(RsaToken);
  private readonly smartOtp = inject(SmartOtp);
  private readonly validation = inject(LoginValidation);

  async login(credentials: Credenziali): Promise<LoginOutcome> {
    if (isDemoMode()) {
      // In the demo every login succeeds.
      await this.aggiornaProfiloUtente();
      return { type: 'SUCCESS' };
    }
    // Comes before the first request, because it chooses the environment that the requests go to,
    // and an earlier attempt may have left another one selected.
    this.envSwitcher.execute(credentials.username ?? '');
    this.attempt.begin(credentials);
    // Filled by the step that reads the authentication info. The later steps are functions, so
    // they read the value when they run and not this empty object. The `void` there keeps the info
    // from being taken for an outcome.
    let info: InfoAutenticazioneLogin = {};
    return this.attempt.run([
      (signal) => this.getUserIdFromAlias(signal),
      () => this.startAuth(),
      () => this.checkAbilitazioneUtenteAbi(),
      (signal) => this.checkInstallazioneTokenSoftware(signal),
      async () => void (info = await this.getInfoAutenticazione()),
      async () => this.judge(info),
      () => this.loginSingoloPasso(info),
      () => this.aggiornaProfiloUtente(),
    ]);
  }

  /** Has a new code sent to a blocked customer. The server sends one whenever it refuses their login. */
  async richiestaOtp({ username, password }: Credenziali): Promise<void> {
    this.attempt.begin({ username, password });
    await this.attempt.run([(signal) => this.getUserIdFromAlias(signal), () => this.startAuth()]);
    // Not reached if the login is refused, as `run` then rejects. Otherwise no step follows, so
    // the credentials are dropped.
    this.attempt.leave();
  }

  /** A user code begins with the code of its bank. Anything else may be an alias that the customer has chosen. */
  private async getUserIdFromAlias(signal: AbortSignal): Promise<void> {
    const typed = this.attempt.credentials().originalUsername ?? '';
    // Ten characters that begin with the ABI of a known bank count as a user code and need no
    // lookup. With the ABI 07731, "0773104417" is one, but "077310441" has only nine characters
    // and is looked up.
    const username = await this.names.find(typed, typed.length === 10 && !!this.bankOf(typed.toUpperCase()));
    // The customer may have left during the lookup. Without this check, the update below would
    // write a user code into credentials that have been emptied.
    signal.throwIfAborted();
    this.global.credenziali.update((credentials) => ({ ...credentials, username }));
    // No match isn't an error yet: `checkAbilitazioneUtenteAbi` reports it after the password. The
    // institute is needed now, since the token request already sends it.
    const bank = this.bankOf(username);
    this.istituto.setAbiDinamico(bank?.ABI ?? '');
    this.istituto.setCodiceIstitutoDinamico(bank?.CODICE_ISTITUTO ?? '');
  }

  private async startAuth(): Promise<void> {
    await this.auth.startAuth(this.attempt.config, this.attempt.credentials()).catch(this.names.judge);
    if (this.global.abilitaSessionTimeout()) {
      const { SessionTimeoutService } = await import('../session/session-timeout-service');
      this.injector.get(SessionTimeoutService).avviaTimerLoginParziale();
    }
  }

  /** Checked only after the password, so that nobody else learns whether the app serves the customer's bank. */
  private async checkAbilitazioneUtenteAbi(): Promise<void> {
    const { username = '' } = this.attempt.credentials();
    if (!this.bankOf(username)) {
      // After a lookup without a response, the name may be the alias of a customer whose bank is
      // served, so the message doesn't blame the bank.
      throw this.names.isUnchecked ? NAME_UNCHECKED : 'auth.form.utenteNonAbilitato';
    }
    this.setContext();
  }

  /** Makes all later requests to the server about this customer. */
  setContext(): void {
    this.attempt.config = { ...this.attempt.config, abi: this.istituto.getAbi() };
    // The reset comes first, as it would otherwise delete the variables set below; it also removes
    // those of a previous customer.
    this.context.resetContext();
    this.context.setContextVariable('codiceUtente', this.attempt.credentials().username ?? '');
    this.context.setContextVariable('codiceIstituto', this.istituto.getCodiceIstituto());
    if (this.env.DEFAULT_CONTEXT_VALUES) {
      this.context.setDefaultParams(this.env.DEFAULT_CONTEXT_VALUES);
    }
  }

  async checkInstallazioneTokenSoftware(signal: AbortSignal): Promise<LoginOutcome | void> {
    const path = `${KDM_CONSTS.API_BASE_URL}/autenticazione-parziale/tokensoftware/{codiceIstituto}/{codiceUtente}`;
    const ask = () => this.api.doPost<TokenSoftware | null>(path);
    if (this.rsaToken.available) {
      const { RsaLibrary } = await import('../on-phone/rsa-library');
      await this.injector.get(RsaLibrary).repair();
    }
    // A failed or empty first response leads to one more request. If that one fails, its error
    // reaches the caller; if it is empty too, null is thrown.
    const first = await ask().catch(() => null);
    signal.throwIfAborted();
    const token = first ?? (await ask());
    if (!token) {
      throw token;
    }
    const { tokenSoftware, tokenSoftwareDaInstallare, sdtid, smartOtp, tokenSerialNumber } = token;
    this.global.tokenSerialNumber.set(tokenSerialNumber ?? '');
    if (!tokenSoftware) return;
    const isRsa = toBooleanSafe(sdtid);
    // If a token is still to be installed and both flags are set, the RSA token wins. With
    // `tokenSoftwareDaInstallare` true, `sdtid` "true" and `smartOtp` "S", this is false; once
    // nothing is to be installed, the same flags give true.
    const isSmartOtp = toBooleanSafe(smartOtp) && !(tokenSoftwareDaInstallare && isRsa);
    if (isSmartOtp && this.smartOtp.available) {
      const { SmartOtpSetup } = await import('../enrolment/smart-otp-setup');
      return this.injector.get(SmartOtpSetup).settle(!!tokenSoftwareDaInstallare);
    }
    if (!isSmartOtp && this.rsaToken.available) {
      const { RsaTokenSetup } = await import('../enrolment/rsa-token-setup');
      const setup = this.injector.get(RsaTokenSetup);
      if (!tokenSoftwareDaInstallare) return setup.look(isRsa);
      return isRsa ? setup.install() : setup.activate(token.dataScadenza);
    }
    // Reached only where this device can't handle the kind of token itself. A token to install or
    // a smart OTP then ends the login, while an RSA token that is already installed lets it go on.
    if (tokenSoftwareDaInstallare || toBooleanSafe(smartOtp)) {
      return NO_DEVICE;
    }
  }

  async getInfoAutenticazione(): Promise<InfoAutenticazioneLogin> {
    const { username = '' } = this.attempt.credentials();
    const codiceIstituto = this.istituto.getCodiceIstituto();
    const info = await this.credentialServices.infoAutenticazioneLogin<InfoAutenticazioneLogin | null>(
      codiceIstituto,
      username,
    );
    if (!info) {
      throw info;
    }
    this.global.username.set(username);
    this.global.schemaAutenticazione.set(info.SCHEMAAUTENTICAZIONE ?? '');
    return info;
  }

  /** Credentials that are due come before the second step. A phone call needs no information from the gateway. */
  judge(info: InfoAutenticazioneLogin): LoginOutcome | undefined {
    if (isChangeForced(info)) {
      const { username = '' } = this.attempt.credentials();
      const codiceIstituto = this.istituto.getCodiceIstituto();
      return { type: 'CAMBIO_OBBLIGATORIO_CREDENZIALI', data: { ...info, username, codiceIstituto } };
    }
    if (info.TIPO?.startsWith('NUMERO_VERDE_')) {
      return { type: 'GESTIONE_STEP2', data: { codice: info.TIPO, info } };
    }
    return undefined;
  }

  /** Returns what the gateway requires. If the customer has a token, this also sends the login to it for approval. */
  async getGatewayInfo(info: InfoAutenticazioneLogin): Promise<GatewayInfo | null> {
    const { check, isRsa } = schemeOf(info);
    if (check !== 'PSD2') return this.gateway.getInfo('', this.attempt.config);
    // True tells the gateway that it needn't notify another phone. It stays false if the token
    // isn't RSA or RSA isn't available on this device.
    let offline = false;
    if (isRsa && this.rsaToken.available) {
      const { RsaRecord } = await import('./rsa-record');
      offline = await this.injector.get(RsaRecord).keep();
    }
    return this.gateway.getInfo('PSD2', { ...this.attempt.config, offline });
  }

  /**
   * Logs in customers without a second factor. For all others, the outcome says how the login goes on or why it can't.
   */
  private async loginSingoloPasso(info: InfoAutenticazioneLogin): Promise<LoginOutcome | void> {
    const isTyped = hasOwnOtp(info);
    const gateway = await this.getGatewayInfo(info);
    // The first entry is the password: `['PASSWORD', 'OTP']` gives "OTP", and `['PASSWORD']` gives
    // undefined, so there is no second credential to ask for.
    const codice = gateway?.loginSteps?.[1];
    if (gateway?.loginType === 'FULL' && codice) {
      const isApproved = codice === SIGNATURE && schemeOf(info).isSmartOtp;
      const isPossible =
        isTyped || isApproved || TYPED.includes(codice) || codice.startsWith('NUMERO_VERDE_');
      return isPossible ? { type: 'GESTIONE_STEP2', data: { codice, info, gateway } } : NO_DEVICE;
    }
    // Also catches an empty response. What passes is "LIGHT", whatever its steps, or "FULL"
    // without a second step, and both are completed with no further credential.
    if (gateway?.loginType !== 'LIGHT' && gateway?.loginType !== 'FULL') {
      throw gateway;
    }
    const answer = await this.validation.validate({ codice: '', info, gateway });
    if (answer?.esito !== 'OK') {
      throw answer;
    }
  }

  /** Loads the customer's profile, and switches the app to the brand of their product. */
  async aggiornaProfiloUtente(): Promise<void> {
    const profile = await this.profile.getProfiloUtente();
    this.istituto.setBrandDinamico(profile.datiUtente.codiceProdotto);
    this.global.profiloUtente.set(profile);
  }

  /**
   * Tries the app's own bank before the linked ones, and returns undefined if the name begins with
   * none of their ABI codes.
   */
  private bankOf(username: string) {
    return [this.env, ...this.env.abiCollegati].find(({ ABI }) => username.startsWith(ABI));
  }
}
