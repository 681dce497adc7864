import { Injectable, inject } from '@angular/core';
import { Platform } from '@/device/platform';
import { LoadingService } from '@/core/async/loading-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { LanguageService } from '@/core/texts/language-service';

/** Blocks the app on a compromised phone. */
@Injectable({ providedIn: 'root' })
export class IntegrityGuard {
  private readonly language = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly platform = inject(Platform);

  /** Never resolves. If the app can't close itself, the notice opens again. */
  refuse(): Promise<never> {
    return this.loading.during(async () => {
      // The notice needs the texts, which may not have loaded yet.
      await this.language.loadParts([]);
      for (;;) {
        await this.notify.showAlertErrore(
          'generic.dispositivoCompromesso.titolo',
          'generic.dispositivoCompromesso.descrizione',
          'gestioneErroriRest.bottoneTitolo',
        );
        await this.platform.exit();
      }
    });
  }
}
