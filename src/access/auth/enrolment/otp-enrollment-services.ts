import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { AppInformation } from '@/device/app-information';
import { APP_CONSTS } from '@/core/app-consts';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { rejectBody } from '@/core/http/failure';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { getDeviceId } from '@/core/utility/utility';

/** What the authentication hub can do with a smart OTP token. `code` is the number of the activity. */
const ACTIVITIES = {
  attivazione: { code: 1, method: 'POST', path: 'attivazione/1' },
  disattivazione: { code: 2, method: 'DELETE', path: 'disattivazione' },
  pin: { code: 5, method: 'POST', path: 'pin' },
} as const;
type HubActivity = keyof typeof ACTIVITIES;
/** The activities that put a token on the phone or take it off. */
export type SeatActivity = Exclude<HubActivity, 'pin'>;

const PUBLIC = `${KDM_CONSTS.API_BASE_URL}/public/tokensoftware/{codiceIstituto}/{codiceUtente}/enrollment`;
const PARTIAL = `${KDM_CONSTS.API_BASE_URL}/autenticazione-parziale`;

/** Server calls that install a token for a customer, release it or change its PIN. */
@Injectable({ providedIn: 'root' })
export class OtpEnrollmentServices {
  private readonly api = inject(BaseApi);
  private readonly endpoint = inject(Endpoint);
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly http = inject(HttpClient);
  private readonly information = inject(AppInformation);

  /** Access token for a single call to the hub. Rejects if the bank returns none. */
  async getOneShotHubJWT(activity: HubActivity): Promise<string> {
    const path = `${PARTIAL}/{codiceIstituto}/{codiceUtente}/hub/accesstoken`;
    const answer = await this.api
      .doPost<{ readonly jwt?: string } | null>(path, { attivitaConsentite: [ACTIVITIES[activity].code] })
      .catch(rejectBody);
    if (!answer?.jwt) throw answer;
    return answer.jwt;
  }

  /** Activation sets the token's PIN and sends the customer a code. Deactivation releases the token from its phone. */
  async callHub(activity: SeatActivity, jwt: string, pin?: string): Promise<void> {
    await this.askHub(activity, jwt, pin && { pin, codiceApp: this.env.appIdNotifiche });
  }

  /** Sends the new PIN to the hub. Resolves with the data that the token needs to apply it. */
  async changePinEnrollment(jwt: string, nuovoPin: string): Promise<string> {
    const answer = await this.askHub<{ readonly bloccoDatiBinario?: string } | null>('pin', jwt, {
      nuovoPin,
    });
    if (!answer?.bloccoDatiBinario) throw answer;
    return atob(answer.bloccoDatiBinario);
  }

  /** Requests an RSA token for this phone, encrypted with a password that the customer gets by e-mail. */
  async deploy(deviceId: string): Promise<string> {
    const answer = await this.api
      .doPost<{ readonly deployContent?: string } | null>(`${PUBLIC}/deploy`, { deviceId })
      .catch(rejectBody);
    if (!answer?.deployContent) throw answer;
    return answer.deployContent;
  }

  /** Reports that the RSA token is installed. False if the bank doesn't confirm it. */
  async conferma(): Promise<boolean> {
    const answer = await this.api
      .doPost<{ readonly increment?: boolean } | null>(`${PUBLIC}/conferma`)
      .catch(rejectBody);
    return answer?.increment === true;
  }

  /** Releases the customer's RSA token from the phone that holds it. */
  async tokenReset(): Promise<void> {
    const path = `${PARTIAL}/tokensoftware/{codiceIstituto}/{codiceUtente}/renew`;
    await this.api.doPost(path, { canale: 'mobile' }).catch(rejectBody);
  }

  private async askHub<T>(activity: HubActivity, jwt: string, body?: object | ''): Promise<T> {
    const { method, path } = ACTIVITIES[activity];
    const { hubBaseUrl } = this.endpoint.getCurrentEndpoint();
    return firstValueFrom(
      this.http.request<T>(method, `${hubBaseUrl}attivita_utente/token/${path}`, {
        headers: { Authorization: `Bearer ${jwt}` },
        params: {
          idSessioneChiamante: `${Math.floor(Math.random() * Number.MAX_SAFE_INTEGER)}`,
          idServerChiamante: this.env.idServerChiamante,
          idOperazione: await getDeviceId(this.information),
        },
        body,
      }),
    ).catch(rejectBody);
  }
}
