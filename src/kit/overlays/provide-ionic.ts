import { EnvironmentProviders, provideAppInitializer } from '@angular/core';
import { IonicConfig, initialize } from '@ionic/core/components';

/** What Ionic's elements need from the start. Its modals and popups, which weigh more, come when one opens. */
export function provideIonic(config: IonicConfig): EnvironmentProviders {
  return provideAppInitializer(() => {
    document.documentElement.classList.add('ion-ce');
    initialize(config);
  });
}
