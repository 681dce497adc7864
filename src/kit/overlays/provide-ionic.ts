import { EnvironmentProviders, provideAppInitializer } from '@angular/core';
import type { IonicConfig } from '@ionic/core/components';
// The package's index would bring the animations of modals along. Where another version has no such file, its index
// tells from which one `initialize` comes, and under which name.
// @ts-expect-error The file has no types.
import { i as initialize } from '@ionic/core/components/p-DF5FRPZh.js';

/** What Ionic's elements need from the start. Its modals and popups, which weigh more, come when one opens. */
export function provideIonic(config: IonicConfig): EnvironmentProviders {
  return provideAppInitializer(() => {
    document.documentElement.classList.add('ion-ce');
    (initialize as (config: IonicConfig) => void)(config);
  });
}
