import { EnvironmentProviders, Injector, inject, provideEnvironmentInitializer } from '@angular/core';
import { RootContext, onRootEvent } from '@/core/root-context';
import { LanguageService } from '@/core/texts/language-service';
import { logError } from '@/core/utility/log-error';
import { FeatureModals } from '@/domain/feature/feature';
import { ModalService } from '@/kit/overlays/modal-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { startFeatures } from './features';

/** Opens the modals that can open over any screen, before the login, too. */
export function provideModals(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const languages = inject(LanguageService);
    const modals = inject(ModalService);
    const notify = inject(NotifyService);
    const injector = inject(Injector);
    const { loggedIn } = inject(RootContext);
    const failed = (error: unknown) => {
      logError('A modal could not be opened', error);
      void notify.showAlertErrore();
    };
    // During a session, `MenuCtrl` opens the customer's menu instead.
    onRootEvent('openLeftSideMenu', () => {
      if (!loggedIn()) {
        import('./prelogin-menu').then(({ PreloginMenu }) => injector.get(PreloginMenu).open()).catch(failed);
      }
    });
    for (const { modals: own = {} } of startFeatures) {
      for (const event of Object.keys(own) as (keyof FeatureModals)[]) {
        const { load, parts = [] } = own[event]!;
        const component = async () => (await Promise.all([load(), languages.loadParts(parts)]))[0];
        onRootEvent(event, () => {
          modals.show(component).catch(failed);
        });
      }
    }
  });
}
