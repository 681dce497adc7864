import { EnvironmentProviders, inject, provideEnvironmentInitializer } from '@angular/core';
import { LanguageService } from '../kastrel-core/texts/language-service';
import { allStates, brought, loadFeatures } from './features';
import { shell } from './routes';

/** The home is on its way while the customer types: it then waits for the account alone. */
export function provideHomeAhead(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const languages = inject(LanguageService);
    const loadHome = async () => {
      await loadFeatures();
      const { load, parts = [] } = allStates['logged.home']!;
      const gates = brought('gates').flat();
      await Promise.all([load(), languages.loadParts(parts), ...gates.map((gate) => gate())]);
    };
    const load = () => [loadHome(), shell.load(), languages.loadParts(shell.parts)];
    // What does not arrive now is asked for again when it is needed.
    document.addEventListener('input', () => void Promise.allSettled(load()), { once: true });
  });
}
