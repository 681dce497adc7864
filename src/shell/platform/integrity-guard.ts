import { Injectable, inject } from '@angular/core';
import { Platform } from '@/device/platform';
import { LoadingService } from '@/core/async/loading-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { LanguageService } from '@/core/texts/language-service';

/** Keeps the app from being used on a phone that can no longer protect it. */
@Injectable({ providedIn: 'root' })
export class IntegrityGuard {
  private readonly language = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly platform = inject(Platform);

  /** Never settles: where the app cannot close itself, the notice comes back. */
  refuse(): Promise<never> {
    return this.loading.during(async () => {
      // The first texts have to be there.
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
