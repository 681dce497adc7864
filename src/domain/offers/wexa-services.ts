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
  /** Number of documents that wait for the customer's signature. */
  readonly numeroProcessi?: number | null;
}

/** A session of offers, and the customer that it is for. */
export interface OfferSession {
  readonly sessionID: string;
  readonly ndg: string;
  readonly abi: string;
}

/** What the customer did with an offer. */
export type OfferFeedback = 'Visto' | 'Interessato' | 'Non Interessato' | 'Dopo';

/** A product to open on the bank's product pages. */
export interface ParametriVenditaProdotto {
  readonly productId: string;
  readonly attributiProdotto?: unknown;
}

/** An offer that shows as a banner. */
export interface Offerta {
  readonly bannerID?: string;
  readonly prodottoID?: string;
  /** A PNG picture in Base64. */
  readonly immagine?: string;
  readonly titolo?: string;
  /** "WIDGET" opens the bank's product pages, "STANDARD" the web page in `link`. */
  readonly responseType?: 'WIDGET' | 'STANDARD';
  readonly link?: string;
  readonly attributiProdotto?: unknown;
}

/** An offer in the list of all offers. */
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

/** The bank's offers, and its documents to sign. Calls reject with the error's body. */
@Injectable({ providedIn: 'root' })
export class WexaServices {
  private readonly api = inject(BaseApi);

  /** Parameters for signing documents. */
  getParameters(): Promise<FirmaDocumenti> {
    return this.api.doGet<FirmaDocumenti>(`${USER}/firmadocumenti/parametri`).catch(rejectBody);
  }

  /** A new id for a session of offers. */
  makeid(): string {
    const limit = 256 - (256 % ID_CHARACTERS.length);
    let id = '';
    while (id.length < ID_LENGTH) {
      const [byte] = crypto.getRandomValues(new Uint8Array(1));
      // Skip the highest bytes: they would make the first characters more likely than the others.
      if (byte! < limit) id += ID_CHARACTERS[byte! % ID_CHARACTERS.length];
    }
    return id;
  }

  startSession({ sessionID, ndg, abi }: OfferSession): Promise<unknown> {
    return this.post('startSession', { sessionID, interactiveChannel: 'MOB', ndg, abi });
  }

  /** Requests a single offer. `parameters` describe the order that the customer is making. */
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

  /** Gets all offers for one place in the app, in a session of their own. */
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

/** The product that an offer opens on the bank's product pages; undefined if the offer names none. */
export function productOf({
  prodottoID,
  attributiProdotto,
}: Offerta | OffertaVetrina): ParametriVenditaProdotto | undefined {
  return prodottoID
    ? { productId: prodottoID, ...(!!attributiProdotto && { attributiProdotto }) }
    : undefined;
}
