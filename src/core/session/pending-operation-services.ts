import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { APP_CONSTS } from '../app-consts';
import { BaseApi } from '../http/base-api';
import { withoutErrorPopup } from '../http/call-marks';
import { Endpoint } from '../http/endpoint';
import { rejectBody } from '../http/failure';
import { IstitutoService } from '../texts/istituto-service';
import { whyNotDone } from './carried-out';

/** What waits for the customer's approval; nothing when neither is there. */
export interface PendingOperation {
  /** A login. */
  readonly otp?: string;
  /** Base64 text of an order's data. */
  readonly payload?: string;
}

/** An order is confirmed with the token's signature, a login with its passcode. */
export type Conferma = { readonly firma: string } | { readonly tokencode: string; readonly pin: null };

/** A token of the customer on this device. Neither its serial number nor the device's hash is ever logged. */
export interface HubToken {
  readonly tipo: 'RSA';
  readonly serialID: string;
  readonly md5DeviceID: string;
}

/** The operations that wait on the authentication hub for a software token. */
@Injectable({ providedIn: 'root' })
export class PendingOperationServices {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly api = inject(BaseApi);
  private readonly endpoint = inject(Endpoint);
  private readonly istituto = inject(IstitutoService);

  getPendingOperation(token: HubToken): Promise<PendingOperation> {
    return this.api.doGet<PendingOperation>(this.address(token), this.query(token)).catch(rejectBody);
  }

  /** Rejects with a doubt (`isInDoubt`) when nobody knows whether the hub has taken it. */
  confermaPendingOperation(token: HubToken, conferma: Conferma): Promise<unknown> {
    return this.api
      .doPost(this.address(token), conferma, this.query(token))
      .catch((failure: HttpErrorResponse) => {
        throw whyNotDone(failure);
      });
  }

  /** What nobody approves lapses: the customer need not hear whether the hub has heard of his no. */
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
