import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { APP_CONSTS } from '../app-consts';
import { BaseApi } from '../http/base-api';
import { withoutErrorPopup } from '../http/call-marks';
import { Endpoint } from '../http/endpoint';
import { rejectBody } from '../http/failure';
import { IstitutoService } from '../texts/istituto-service';
import { whyNotDone } from './carried-out';

/** The operation that waits for the customer's approval. Both fields are missing if there is none. */
export interface PendingOperation {
  /** Set for a login. */
  readonly otp?: string;
  /** Set for an order: its data, as Base64 text. */
  readonly payload?: string;
}

/** Confirms an order with the token's signature, or a login with its passcode. */
export type Conferma = { readonly firma: string } | { readonly tokencode: string; readonly pin: null };

/** The customer's software token on this phone. Its serial number and the device's hash must never be logged. */
export interface HubToken {
  readonly tipo: 'RSA';
  readonly serialID: string;
  readonly md5DeviceID: string;
}

/** Operations on the authentication hub that wait for approval with a software token. */
@Injectable({ providedIn: 'root' })
export class PendingOperationServices {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly api = inject(BaseApi);
  private readonly endpoint = inject(Endpoint);
  private readonly istituto = inject(IstitutoService);

  getPendingOperation(token: HubToken): Promise<PendingOperation> {
    return this.api.doGet<PendingOperation>(this.address(token), this.query(token)).catch(rejectBody);
  }

  /** Rejects with a `Doubt` (see `isInDoubt`) if the outcome is unknown. */
  confermaPendingOperation(token: HubToken, conferma: Conferma): Promise<unknown> {
    return this.api
      .doPost(this.address(token), conferma, this.query(token))
      .catch((failure: HttpErrorResponse) => {
        throw whyNotDone(failure);
      });
  }

  /** Opens no error popup: an operation that nobody approves expires anyway. */
  annullaPendingOperation(token: HubToken): Promise<unknown> {
    return this.api
      .doDelete(this.address(token), this.query(token), undefined, withoutErrorPopup())
      .catch(rejectBody);
  }

  private address({ tipo, serialID }: HubToken): string {
    const { hubBaseUrl } = this.endpoint.getCurrentEndpoint();
    return `${hubBaseUrl}token/${this.istituto.getAbi()}/${tipo}/${encodeURIComponent(serialID)}`;
  }

  private query({ md5DeviceID }: HubToken) {
    return {
      ...this.env.DEFAULT_CONTEXT_VALUES,
      idServerChiamante: 'it.kastrel.hb3.rsapn',
      idOperazione: Math.floor(Math.random() * 999_999_999) + 1,
      parametroExtra1: md5DeviceID,
    };
  }
}
