import { EnvironmentProviders, inject, provideEnvironmentInitializer } from '@angular/core';
import { today } from '@/core/formats/dates';
import { LanguageService } from '@/core/texts/language-service';
import { isDemoMode } from '@/core/utility/utility';
import { DEMO_PARTS } from '@/demo/demo-backend';
import { allStates, contributions, loadFeatures } from './features';
import { shell } from './routes';

/** Loads the code of the home, and of what a session starts with, while the customer types. */
export function provideHomeAhead(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const demo = inject(DEMO_PARTS);
    const languages = inject(LanguageService);
    const loadHome = async () => {
      await loadFeatures();
      const { load, parts = [] } = allStates['logged.home']!;
      const tasks = contributions('session').flatMap((moments) => Object.values(moments));
      const steps = [...contributions('gates').flat(), ...tasks];
      await Promise.all([load(), languages.loadParts(parts), ...steps.map((step) => step())]);
      // The first date or amount that is written costs a slow phone 0.2 seconds.
      today();
    };
    const load = () => [
      loadHome(),
      shell.load(),
      languages.loadParts(shell.parts),
      isDemoMode() && demo(true),
    ];
    // What does not arrive now is asked for again when it is needed.
    document.addEventListener('input', () => void Promise.allSettled(load()), { once: true });
  });
}
