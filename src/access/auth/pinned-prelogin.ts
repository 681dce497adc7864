import { Injectable, inject } from '@angular/core';
import { NativeHttp } from '@/device/native-http';
import { Platform } from '@/device/platform';
import { APP_CONSTS } from '@/core/app-consts';
import { Endpoint } from '@/core/http/endpoint';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { NotifyService } from '@/kit/overlays/notify-service';
import { PreloginQuery } from '@/core/session/global-services';
import { ParameterMap } from '@/core/session/parameters';

/** Reads the settings over a connection that is pinned to the bank's certificates, so that nobody else can answer. */
@Injectable({ providedIn: 'root' })
export class PinnedPrelogin {
  private readonly endpoint = inject(Endpoint);
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly http = inject(NativeHttp);
  private readonly notify = inject(NotifyService);
  private readonly platform = inject(Platform);

  /**
   * Null if the connection failed and the bank only wants a warning. Otherwise the app closes, or tries again where it
   * can't close itself. Undefined if the bank's response contains no settings.
   */
  async read(query: PreloginQuery): Promise<ParameterMap | null | undefined> {
    for (;;) {
      try {
        return await this.ask(query);
      } catch {
        await this.notify.showAlertErrore(
          'errore.SSL_PINNING_ERROR.TITOLO',
          'errore.SSL_PINNING_ERROR.DESCRIZIONE',
        );
      }
      if (this.env.SSLPinning === 'warning') {
        return null;
      }
      await this.platform.exit();
    }
  }

  private async ask(query: PreloginQuery): Promise<ParameterMap | undefined> {
    const parameters = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, `${value}`]));
    const { url } = this.endpoint.getStartEndpoint();
    const { status, data } = await this.http.send({
      url: `${url}${KDM_CONSTS.API_BASE_URL}/public/prelogin?${parameters}`,
      method: 'GET',
      headers: {},
      timeout: 40_000,
      responseType: 'text',
      data: null,
    });
    try {
      return status === 200 ? ((JSON.parse(`${data}`) as ParameterMap | null) ?? undefined) : undefined;
    } catch {
      return undefined;
    }
  }
}
