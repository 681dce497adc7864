import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';

const USER = KDM_CONSTS.ABI_USER_URL_PREFIX;
const ID_CHARACTERS = 'ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789';
const ID_LENGTH = 20;

export interface FirmaDocumenti {
  /** Whether the customer may sign documents. */
  readonly abilitazione?: boolean | number | string;
  /** How many wait for him. */
  readonly numeroProcessi?: number | null;
}

/** Whom an offer is for, and in which session of offers. */
export interface OfferSession {
  readonly sessionID: string;
  readonly ndg: string;
  readonly abi: string;
}

/** What the customer did with an offer. */
export type OfferFeedback = 'Visto' | 'Interessato' | 'Non Interessato' | 'Dopo';

/** What the bank's product pages are asked for. */
export interface ParametriVenditaProdotto {
  readonly productId: string;
  readonly attributiProdotto?: unknown;
}

/** An offer at some place of the app. */
export interface Offerta {
  readonly bannerID?: string;
  readonly prodottoID?: string;
  /** A PNG picture in Base64. */
  readonly immagine?: string;
  readonly titolo?: string;
  /** Whether it leads to the bank's product pages or to a page of the web. */
  readonly responseType?: 'WIDGET' | 'STANDARD';
  readonly link?: string;
  readonly attributiProdotto?: unknown;
}

/** An offer among all of them. */
export interface OffertaVetrina {
  /** Text key or ready text. */
  readonly nomeOfferta?: string;
  readonly immagineProdotto?: string;
  readonly titolo?: string;
  readonly prodottoDesc?: string;
  readonly url?: string;
  readonly prodottoID?: string;
  readonly attributiProdotto?: unknown;
}

/** The bank's offers, and its documents to sign. Every failure is the answer's body. */
@Injectable({ providedIn: 'root' })
export class WexaServices {
  private readonly api = inject(BaseApi);

  /** Of the signing of documents. */
  getParameters(): Promise<FirmaDocumenti> {
    return this.api.doGet<FirmaDocumenti>(`${USER}/firmadocumenti/parametri`).catch(rejectBody);
  }

  /** A new id for a session of offers. */
  makeid(): string {
    const limit = 256 - (256 % ID_CHARACTERS.length);
    let id = '';
    while (id.length < ID_LENGTH) {
      const [byte] = crypto.getRandomValues(new Uint8Array(1));
      // Those at the end would favour the first characters.
      if (byte! < limit) id += ID_CHARACTERS[byte! % ID_CHARACTERS.length];
    }
    return id;
  }

  startSession({ sessionID, ndg, abi }: OfferSession): Promise<unknown> {
    return this.post('startSession', { sessionID, interactiveChannel: 'MOB', ndg, abi });
  }

  /** One offer at the most. `parameters` say what the customer is doing there. */
  getOffers(
    { sessionID, ndg, abi }: OfferSession,
    interactionPoint: string,
    parameters?: object,
  ): Promise<{ readonly offers?: readonly Offerta[] | null } | null> {
    const asked = { sessionID, ndg, abi, numberOfOffers: 1, interactionPoint };
    return this.post('getOffers', { ...asked, ...(parameters && { parameters }) });
  }

  postEvent(
    { sessionID }: OfferSession,
    feedbackName: OfferFeedback,
    { bannerID, prodottoID }: Offerta,
  ): Promise<unknown> {
    return this.post('postEvent', { sessionID, feedbackName, parameters: { bannerID, prodottoID } });
  }

  endSession({ sessionID, ndg, abi }: OfferSession): Promise<unknown> {
    return this.post('endSession', { sessionID, ndg, abi });
  }

  /** All offers of a place, in a session of their own. */
  startAndGetOffers(
    interactionPoint: string,
  ): Promise<{ readonly offers?: readonly OffertaVetrina[] | null } | null> {
    return this.post('startAndGetOffers', {
      interactionPoint,
      numberOfOffers: 999,
      sessionID: this.makeid(),
    });
  }

  private post<T>(operation: string, body: object): Promise<T> {
    return this.api.doPost<T>(`${USER}/wexa/${operation}`, body).catch(rejectBody);
  }
}

/** What an offer leads to on the bank's product pages; undefined when it names no product. */
export function productOf({
  prodottoID,
  attributiProdotto,
}: Offerta | OffertaVetrina): ParametriVenditaProdotto | undefined {
  return prodottoID
    ? { productId: prodottoID, ...(!!attributiProdotto && { attributiProdotto }) }
    : undefined;
}
