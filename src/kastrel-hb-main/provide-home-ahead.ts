import { EnvironmentProviders, inject, provideEnvironmentInitializer } from '@angular/core';
import { LanguageService } from '../kastrel-core/texts/language-service';
import { allStates, gates, shell } from './routes';

/** The home is on its way while the customer types: it then waits for the account alone. */
export function provideHomeAhead(): EnvironmentProviders {
  return provideEnvironmentInitializer(() => {
    const languages = inject(LanguageService);
    const screens = [shell, allStates['logged.home']!];
    const load = () => [
      ...screens.map((screen) => screen.load()),
      ...screens.map(({ parts = [] }) => languages.loadParts(parts)),
      ...gates.map((gate) => gate()),
    ];
    // What does not arrive now is asked for again when it is needed.
    document.addEventListener('input', () => void Promise.allSettled(load()), { once: true });
  });
}
