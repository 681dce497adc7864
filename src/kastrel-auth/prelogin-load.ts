import { Injectable, Injector, inject } from '@angular/core';
import { Platform } from '../device/platform';
import { APP_CONSTS } from '../kastrel-core/app-consts';
import { Navigation } from '../kastrel-core/navigation/navigation';
import { ModalService } from '../kastrel-kit/overlays/modal-service';
import { GlobalServices, PreloginQuery } from '../kastrel-core/session/global-services';
import { ParameterMap } from '../kastrel-core/session/parameters';
import { applyPrelogin } from '../kastrel-core/session/prelogin-settings';
import { StorageService } from '../kastrel-core/storage/storage-service';
import { IstitutoService } from '../kastrel-core/texts/istituto-service';

/** Whether the bank's pre-login page comes before the login, as the settings said last. */
export const MOSTRA_PRELOGIN = 'mostra-prelogin';

/** Reads what the bank sets before anyone logs in. */
@Injectable({ providedIn: 'root' })
export class PreloginLoad {
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly global = inject(GlobalServices);
  private readonly injector = inject(Injector);
  private readonly istituto = inject(IstitutoService);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly platform = inject(Platform);
  private readonly storage = inject(StorageService);

  /** Whether the settings that were asked for last are there. */
  done = Promise.resolve(false);

  /**
   * What cannot be read takes its default. False when the bank was under maintenance: the page that says so has
   * closed, and the login has started again.
   */
  run(codiceProdotto = this.env.BRAND): Promise<boolean> {
    return (this.done = this.load(codiceProdotto));
  }

  private async load(codiceProdotto: string): Promise<boolean> {
    const query = {
      abi: this.istituto.getAbi(),
      codiceProdotto,
      canale: 'mobile',
      checkservice: true,
    } as const;
    const map = await this.read(query);
    if (`${map['redirect']}`.includes('paginacortesia')) {
      await this.modals.show(
        () => import('./maintenance/pagina-di-cortesia').then((m) => m.PaginaDiCortesia),
        undefined,
        { backdropDismiss: false },
      );
      await this.navigation.enter('app.auth.login');
      return false;
    }
    this.global.prelogin.set(applyPrelogin(map));
    void this.storage.setItem(MOSTRA_PRELOGIN, this.global.prelogin().mostraPrelogin).catch(() => undefined);
    return true;
  }

  private async read(query: PreloginQuery): Promise<ParameterMap> {
    if (this.platform.isPhone && (this.env.SSLPinning ?? 'none') !== 'none') {
      const { PinnedPrelogin } = await import('./pinned-prelogin');
      const answer = await this.injector.get(PinnedPrelogin).read(query);
      if (answer) {
        return answer;
      }
    }
    return (await this.global.getPrelogin(query).catch(() => null)) ?? {};
  }
}
