import { EnvironmentProviders, provideAppInitializer } from '@angular/core';
import type { IonicConfig } from '@ionic/core/components';
// The package's index would also load the animations of modals. If another version has no such file, its index shows
// which file `initialize` comes from, and under which name.
// @ts-expect-error The file has no types.
import { i as initialize } from '@ionic/core/components/p-DF5FRPZh.js';

/** Sets up what Ionic's elements need at the start. Modals and popups are larger, and load when the first one opens. */
export function provideIonic(config: IonicConfig): EnvironmentProviders {
  return provideAppInitializer(() => {
    document.documentElement.classList.add('ion-ce');
    (initialize as (config: IonicConfig) => void)(config);
  });
}
