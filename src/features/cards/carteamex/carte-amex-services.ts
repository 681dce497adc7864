import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { withField } from '@/core/http/with-field';
import type { ParameterMap } from '@/core/session/parameters';
import type { Rapporto } from '@/core/session/types';
import { tokenPage } from '@/core/utility/token-page';
import type { Switches } from './amex-application';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/carteamex`;

interface ParametriAmex {
  readonly rapporti: readonly { readonly rapporto: Rapporto }[];
  readonly parametri?: ParameterMap;
  readonly abilitazioneCampi?: Switches;
  /** Data of the customer that the bank knows. Sent back unchanged with the application. */
  readonly valoriCampi?: {
    readonly numeroDocumento?: string | null;
    /** The tax code. */
    readonly codiceFicale?: string | null;
  };
}

/** Application for a credit card, which the customer completes on the card issuer's page. */
@Injectable({ providedIn: 'root' })
export class CarteAmexServices {
  private readonly api = inject(BaseApi);
  private readonly endpoint = inject(Endpoint);

  getParametri(): Promise<ParametriAmex> {
    return withField(this.api.doGet<ParametriAmex>(`${PATH}/parametri`), 'rapporti').catch(rejectBody);
  }

  cambioRapporto(codiceRapporto: number): Promise<unknown> {
    return this.api.doGet(`${PATH}/cambioRapporto`, { codiceRapporto }).catch(rejectBody);
  }

  /**
   * Resolves with the address of the issuer's page, or undefined if the response has no address that is safe to open.
   */
  async procedi(
    codiceRapporto: number,
    datiInput: object,
    datiUtente: object = {},
  ): Promise<string | undefined> {
    const answer = await this.api.doPost<{ readonly iframeUrl?: string; readonly bearer?: string } | null>(
      `${PATH}/procedi`,
      undefined,
      { codiceRapporto, datiInput: JSON.stringify(datiInput), datiUtente: JSON.stringify(datiUtente) },
    );
    const { iframeUrl, bearer = '' } = answer ?? {};
    return tokenPage(iframeUrl && iframeUrl + bearer, this.endpoint.getCurrentEndpoint());
  }
}
