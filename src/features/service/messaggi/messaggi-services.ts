import { HttpContext } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { CacheService } from '@/core/http/cache-service';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { onlyList } from '@/core/http/only-list';

/** A message of the bank to one customer. */
export interface BankMessage {
  readonly idMessaggio: string | number;
  /** Text or text key. */
  readonly titolo?: string;
  readonly dataInserimento?: string;
  readonly letto?: boolean;
  /** Text with HTML markup. */
  readonly body?: string | null;
  /** Base64 data. */
  readonly immagine?: { readonly contentType: string; readonly data: string } | null;
  /** Opened by a tap on the picture. */
  readonly urlLink?: string | null;
  /** Base64 data. */
  readonly allegato?: { readonly name: string; readonly data: string; readonly contentType: string } | null;
  readonly nomeAllegato?: string;
}

/** A message that the customer has to answer right after the login. */
export interface BlockingMessage extends BankMessage {
  /** Function code. The function is unavailable until the customer has read the message. */
  readonly funzione?: string;
  /** The customer can only log out. */
  readonly impedisciAccesso?: boolean;
  readonly nascondiPresaVisione?: boolean;
  /** After reading the message, the customer continues at the sales portal, on the page named by `tipoMessaggio`. */
  readonly messaggioDinamico?: boolean;
  readonly tipoMessaggio?: string;
  readonly showBtnMostraAllaProssimaVolta?: boolean;
}

const MESSAGGI = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/messaggi`;

@Injectable({ providedIn: 'root' })
export class MessaggiServices {
  private readonly api = inject(BaseApi);
  private readonly cache = inject(CacheService);

  getMessaggi(): Promise<readonly BankMessage[]> {
    return this.cache.getCached('MessaggiServices_getMessaggi', () =>
      onlyList(this.api.doGet<readonly BankMessage[]>(MESSAGGI)),
    );
  }

  /** Number of unread messages. */
  getNuovi(): Promise<number> {
    return this.cache.getCached('MessaggiServices_getNuovi', () =>
      this.api.doGet<number>(`${MESSAGGI}/nuovi`),
    );
  }

  getBloccanti(): Promise<readonly BlockingMessage[]> {
    return this.cache.getCached('MessaggiServices_getBloccanti', () =>
      this.api.doGet<readonly BlockingMessage[]>(`${MESSAGGI}/bloccanti`),
    );
  }

  /** Messages that the customer has to accept before using a function. */
  getMessaggiAccettazione(funzione: string): Promise<readonly BankMessage[]> {
    return this.api.doGet(`${MESSAGGI}/accettazioni/${funzione}`);
  }

  async setAsLetto({ idMessaggio }: BankMessage, context?: HttpContext): Promise<void> {
    await this.api.doPut(`${MESSAGGI}/${encodeURIComponent(idMessaggio)}`, undefined, undefined, context);
    this.cache.resetCacheByKey('MessaggiServices_getMessaggi');
    this.cache.resetCacheByKey('MessaggiServices_getNuovi');
    this.cache.resetCacheByKey('MessaggiServices_getBloccanti');
  }
}
