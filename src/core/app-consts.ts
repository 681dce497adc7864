import { InjectionToken } from '@angular/core';

/** Addresses of one login flow; they take the place of the entry's own when that flow logs in. */
export interface LoginFlow {
  readonly APP_CLIENT_ID: string;
  readonly default_base_url: string;
  readonly url: string;
  readonly translationUrl: string;
  readonly BASE_URL_OAG?: string;
}

/** One server environment. From a login on, the addresses of its flow stand in for the first three. */
export interface EndpointConfig {
  /** Root of the gateway, without a final slash. */
  readonly default_base_url: string;
  /** Put before every request path that starts with "/api/". */
  readonly url: string;
  /** Base of the translation service. */
  readonly translationUrl: string;
  /** Base of the legacy web services. */
  readonly tradingUrl: string;
  /** Base of the authentication hub, with a final slash. */
  readonly hubBaseUrl: string;
  readonly smartOtpUrl: string;
  /** Period of the one-time-password generator, in seconds. */
  readonly OTP_GENERATOR_TIME_INTERVAL: number;
  readonly OAMMS: LoginFlow;
  readonly ROPC: LoginFlow;
}

export type EndpointSet = Readonly<Record<string, EndpointConfig>>;

/** A bank whose customers log in through this app too. */
export interface LinkedBank {
  readonly BANK_NAME: string;
  readonly ABI: string;
  readonly CODICE_ISTITUTO: string;
  readonly BRAND: string;
}

/** The page shown while the back end is under maintenance; what is absent takes a default. */
export interface CourtesyPage {
  readonly testoItaliano?: string;
  readonly testoInglese?: string;
  readonly testoTedesco?: string;
  readonly pulsanteRefreshAbilitato?: boolean;
  /** Seconds until the app tries again by itself. */
  readonly durataTimer?: number;
  /** The retry button shows once fewer seconds than this remain. */
  readonly pulsanteRefreshTime?: number;
  readonly testoPulsanteRefresh?: string;
}

/** What a bank's build fixes; everything else comes from the server's parameters at run time. */
export interface AppEnvironment {
  readonly BANK_NAME: string;
  readonly GRUPPO_BANCARIO?: string;
  readonly PACKAGE_NAME: string;
  readonly APP_NAME: string;
  readonly urlScheme: string;
  /** Five-digit bank code. */
  readonly ABI: string;
  readonly CODICE_ISTITUTO: string;
  readonly BRAND: string;
  readonly abiCollegati: readonly LinkedBank[];
  readonly 'PRELOGIN.SPLASHSCREEN'?: 'MOTTO' | 'STANDARD';
  /** "none": unpinned; "warning": a failure is reported and the call goes on; else the failure is final. */
  readonly SSLPinning?: string;
  /** When certificates are pinned: the public keys that are accepted, as Base64 of their SHA-256 hashes. */
  readonly chiaviCertificati?: readonly string[];
  /** 16 characters: opens the codes that the bank shows in the place of the number of a secure call. */
  readonly chiaveQrSecureCall: string;
  /** 10 hexadecimal digits by which the smart OTP's servers know the app. */
  readonly chiaveSmartOtp: string;
  /** By which the authentication hub knows who calls it. */
  readonly idServerChiamante: string;
  /** The app's name at the bank's notification service, where it has one of its own. */
  readonly appIdNotifiche?: string;
  /** Settings of the video support, which overrule those that the bank's server sends. */
  readonly pluginBandyerCommonConfig?: Readonly<Record<string, string>>;
  /** Test accounts by environment: they log in to that environment instead of the start one. */
  readonly SWITCH_ACCOUNTS: Readonly<Record<string, readonly string[]>>;
  readonly paginaDiCortesiaConfigurazione: CourtesyPage;
  /** Default query parameters of every API call. */
  readonly DEFAULT_CONTEXT_VALUES?: Readonly<Record<string, string>>;
  readonly START_ENDPOINT: string;
  /** Letter of the environment at the end of the version text. */
  readonly identificativoAmbiente?: string;
  readonly ENDPOINTS: EndpointSet;
  /** Services of others that the app reads: the page lets requests reach these hosts besides those of ENDPOINTS. */
  readonly SERVIZI_ESTERNI: {
    /** Finds the place that a text names. */
    readonly ricercaLuoghi: string;
    /** Hosts of the branch search and the feeds, whose addresses come with the bank's parameters. */
    readonly daParametri: readonly string[];
  };
  /** Where the bank's pages and videos at the networks stand, without a final slash. */
  readonly PAGINE_SOCIAL: { readonly twitter: string; readonly youtube: string };
  readonly MAPPA: {
    /** Its ground; "{z}", "{x}" and "{y}" stand for zoom and place. */
    readonly tasselli: string;
    /** Whose ground it is. */
    readonly attribuzione: string;
    /** Page of the web with the way to a place, whose latitude and longitude follow. */
    readonly indicazioni: string;
  };
}

export interface AppConsts {
  readonly ENV: AppEnvironment;
}

/** The build's environment constant, provided by the start of the app. */
export const APP_CONSTS = new InjectionToken<AppConsts>('APP_CONSTS');
