import { EnvironmentProviders, Provider, inject, provideAppInitializer } from '@angular/core';
import { TranslateStore, provideTranslateParser, provideTranslateService } from '@ngx-translate/core';
import { isDemoMode } from '../utility/utility';
import { AppInfo } from './app-info';
import { KastrelLoader } from './kastrel-loader';
import { LanguageService } from './language-service';
import { TextParser } from './text-parser';
import { TextParts } from './text-parts';
import { TextSource } from './text-source';
import { TextStore } from './text-store';

/** The app's texts. Those of the first screen are requested at once, because it waits for them. */
export function provideTexts(): (Provider | EnvironmentProviders)[] {
  return [
    provideTranslateService({ parser: provideTranslateParser(TextParser) }),
    { provide: TranslateStore, useClass: TextStore },
    { provide: TextSource, useExisting: isDemoMode() ? TextParts : KastrelLoader },
    provideAppInitializer(() => {
      inject(LanguageService);
      void inject(AppInfo).setAppVersion();
    }),
  ];
}
