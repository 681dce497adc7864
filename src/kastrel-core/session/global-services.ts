import { HttpClient } from '@angular/common/http';
import { Injectable, WritableSignal, computed, inject, signal } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { BaseApi } from '../http/base-api';
import { CacheService } from '../http/cache-service';
import { rejectBody } from '../http/failure';
import { KDM_CONSTS } from '../http/kdm-consts';
import { IstitutoService } from '../texts/istituto-service';
import { ParameterMap } from './parameters';
import { applyPostlogin } from './postlogin-settings';
import { applyPrelogin } from './prelogin-settings';
import { MenuItem, ProfiloUtente, Rapporto } from './types';

const USER = KDM_CONSTS.ABI_USER_URL_PREFIX;

/** What the customer typed at login. It is held in memory only. */
export interface Credenziali {
  /** The user code. */
  readonly username?: string;
  /** As typed: the user code or its alias. */
  readonly originalUsername?: string;
  readonly password?: string;
  readonly pin?: string;
  readonly otpPin?: string;
  /** The customer has them from another bank, which this one has taken over. */
  readonly migrazione?: Migrazione;
}

export interface Migrazione {
  /** That bank. */
  readonly istitutoMigrazione: string;
  /** DD-MM-YYYY, once the bank has asked for it. */
  readonly dataDiNascita?: string;
}

/** Transfers and postal bulletins may be tabs of one screen each; these are the tabs that the menu offers. */
export type MenuTab =
  | 'bonificiTab'
  | 'tabOrdinario'
  | 'tabFiscale'
  | 'tabGiroconto'
  | 'bollettiniTab'
  | 'tabBianco'
  | 'tabPremarcato';

export interface PreloginQuery {
  readonly abi: string;
  readonly codiceProdotto: string;
  readonly canale: 'mobile';
  readonly checkservice: true;
}

/** The accounts that one kind of operation may use, and the one it starts with. */
export interface GruppoPredefinito {
  readonly rapportiAbilitati: readonly number[];
  readonly rapportiIntestazioni: Readonly<
    Record<string, Pick<Rapporto, 'intestazione' | 'codiceRapportoFormattatoPerTipo'>>
  >;
  readonly codiceRapportoPredefinito: number | null;
}

export interface RapportiPredefiniti {
  readonly rapportiPredefiniti: readonly GruppoPredefinito[];
}

/** The bank's settings, the state of the session and the calls that fill them. */
@Injectable({ providedIn: 'root' })
export class GlobalServices {
  private readonly http = inject(HttpClient);
  private readonly api = inject(BaseApi);
  private readonly cache = inject(CacheService);
  private readonly istituto = inject(IstitutoService);

  /** For the run of the app, whoever is logged in. */
  readonly prelogin = signal(applyPrelogin({}));
  readonly abilitaSessionTimeout = computed(() => this.prelogin().modoFlussoLogin === 'ROPC');

  private readonly clear: (() => void)[] = [];

  readonly credenziali = this.session<Credenziali>({});
  readonly username = this.session('');
  /** Code of the customer's second factor. */
  readonly schemaAutenticazione = this.session('');
  /** The customer approves with the RSA software token. */
  readonly schemaS44 = computed(() => this.schemaAutenticazione() === 'S44');
  /** The customer approves with the smart OTP. */
  readonly schemaS55 = computed(() => this.schemaAutenticazione() === 'S55');
  /** Of the customer's RSA software token, if he has one. */
  readonly tokenSerialNumber = this.session('');
  /** The next question about an S44 approval also asks the server to start it. */
  readonly eseguiInitS44 = this.session(false);
  /** What the customer wants to keep behind his face or finger: he is offered so when he types it next. */
  readonly biometriaRichiesta = this.session<readonly string[]>([]);
  readonly profiloUtente = this.session<ProfiloUtente | null>(null);
  readonly mostraSaldo = this.session(true);
  readonly menu = this.session<readonly MenuItem[]>([]);
  readonly menuTabs = this.session<ReadonlySet<MenuTab>>(new Set());
  /** The screens that the menu offers, each with its function code. */
  readonly flatMenu = this.session<Readonly<Record<string, string>>>({});
  readonly postlogin = this.session(applyPostlogin({}));
  /** Once a session. */
  readonly postInitEffettuata = this.session(false);
  /** Once a session. */
  readonly controlloAdeguataVerificaEffettuato = this.session(false);

  readonly mostraLogoHeader = computed(
    () => this.postlogin().mostraLogoHeader || this.prelogin().mostraLogoHeader,
  );
  /** The picture that the customer has chosen, as a data address. */
  readonly imageProfile = computed(
    () => this.profiloUtente()?.datiUtente.datiPersonali.immaginePersonale?.immagine || null,
  );

  /** At the end of the session nothing about the customer stays, and the credentials go first. */
  reset(): void {
    this.clear.forEach((clear) => clear());
  }

  /** Prepares the customer's data on the server. */
  postInit(): Promise<unknown> {
    return this.api.doPost(`${USER}/init`);
  }

  getProfiloUtente(): Promise<ProfiloUtente> {
    return this.api.doGet<ProfiloUtente>(`${USER}/profili`).catch(rejectBody);
  }

  getProfiloAnagrafe<T>(): Promise<Readonly<T>> {
    return this.cache.getCached('GlobalServices_getProfiloAnagrafe', () =>
      this.api.doGet<T>(`${USER}/profili/anagrafe`),
    );
  }

  getMenu(): Promise<readonly MenuItem[]> {
    return this.api.doGet(`${USER}/profili/menu`);
  }

  getPrelogin(query: PreloginQuery): Promise<ParameterMap> {
    return this.api.doGet(`${KDM_CONSTS.API_BASE_URL}/public/prelogin`, { ...query });
  }

  getPostlogin(): Promise<ParameterMap> {
    const query = { abi: this.istituto.getAbi(), codiceProdotto: this.istituto.getBrand(), canale: 'mobile' };
    const address = `${KDM_CONSTS.API_BASE_URL}/applicazione/postlogin`;
    return this.cache.getCached(
      'GlobalServices_getPostlogin',
      async () => (await this.api.doGet<ParameterMap | null>(address, query)) ?? {},
      query,
    );
  }

  getParametri(): Promise<{ readonly parametri: ParameterMap }> {
    return this.cache.getCached('GlobalServices_getParametri', () =>
      this.api.doGet<{ parametri: ParameterMap }>(`${USER}/profili/parametri`),
    );
  }

  getRapporti(): Promise<readonly Rapporto[]> {
    return this.api.doGet<readonly Rapporto[]>(`${USER}/rapporti`).catch(rejectBody);
  }

  /** Sends the account with its new alias. */
  aggiornaRapporti(rapporto: Rapporto): Promise<Rapporto> {
    return this.api.doPut<Rapporto>(`${USER}/rapporti`, rapporto).catch(rejectBody);
  }

  /** The account's details as a PDF. */
  stampaDettagliRapporto(codiceRapporto: number): Promise<ArrayBuffer> {
    const address = `${USER}/profili/stampa/dettaglio`;
    return firstValueFrom(
      this.http.get(address, { params: { codiceRapporto }, responseType: 'arraybuffer' }),
    ).catch(rejectBody);
  }

  getRapportiPredefiniti(): Promise<RapportiPredefiniti> {
    return this.api.doGet<RapportiPredefiniti>(`${USER}/rapporti/predefiniti`).catch(rejectBody);
  }

  putRapportiPredefiniti(rapporti: RapportiPredefiniti): Promise<unknown> {
    return this.api.doPut(`${USER}/rapporti/predefiniti`, rapporti).catch(rejectBody);
  }

  /** The customer's communication channels and alerts. */
  getNotifiche<T>(): Promise<T> {
    return this.api.doGet<T>(`${USER}/notifiche`).catch(rejectBody);
  }

  /** A value of the session: `reset` puts it back, in the order in which they stand. */
  private session<T>(initial: T): WritableSignal<T> {
    const value = signal(initial);
    this.clear.push(() => value.set(initial));
    return value;
  }
}
