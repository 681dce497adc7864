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
  /** What the bank knows of the customer. It goes back as it came. */
  readonly valoriCampi?: {
    readonly numeroDocumento?: string | null;
    /** The tax code. */
    readonly codiceFicale?: string | null;
  };
}

/** The application for a credit card, which the customer ends on pages of its issuer. */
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

  /** Resolves with the address where the customer goes on, if the answer has one that may be opened. */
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
