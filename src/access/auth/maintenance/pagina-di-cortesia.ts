import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { APP_CONSTS, CourtesyPage } from '@/core/app-consts';
import { LogoHeader } from '@/kit/overlays/logo-header';
import { ModalRef } from '@/kit/overlays/modal-ref';

const paragraph = (text: string, next: string) => `<p>${text}<br>${next}</p>`;

const STANDARD: Required<CourtesyPage> = {
  testoItaliano: paragraph(
    'Sito in manutenzione, ci scusiamo per il disagio, vi invitiamo a riprovare più tardi.',
    'Nuovo tentativo tra...',
  ),
  testoInglese: paragraph(
    'Site down for maintenance, we apologize for the inconvenience, please try again later.',
    'Next attempt in...',
  ),
  testoTedesco: paragraph(
    'Website in Wartung, wir entschuldigen uns für die Unannehmlichkeiten, versuchen Sie es später erneut.',
    'Nächster Versuch in...',
  ),
  pulsanteRefreshAbilitato: true,
  durataTimer: 10,
  pulsanteRefreshTime: 5,
  testoPulsanteRefresh: 'REFRESH',
};

/**
 * Tells the customer that the bank's servers are under maintenance. Closes when they can be tried again: after a
 * countdown, or when the customer taps on the button. Open it with `backdropDismiss: false`, because the app can't be
 * used meanwhile.
 */
@Component({
  selector: 'pagina-di-cortesia',
  imports: [IonButton, IonContent, LogoHeader],
  templateUrl: 'pagina-di-cortesia.html',
  styleUrl: 'pagina-di-cortesia.css',
})
export class PaginaDiCortesia {
  protected readonly modal = inject<ModalRef<void>>(ModalRef);
  /** Settings of the build that are empty, 0 or false are ignored. */
  protected readonly page: Required<CourtesyPage> = {
    ...STANDARD,
    ...Object.fromEntries(
      Object.entries(inject(APP_CONSTS).ENV.paginaDiCortesiaConfigurazione).filter(([, value]) => value),
    ),
  };

  protected readonly total = Math.max(0, Number(this.page.durataTimer) || 0);
  protected readonly left = signal(this.total);
  protected readonly refresh = computed(() => this.left() < this.page.pulsanteRefreshTime);

  constructor() {
    const timer = setInterval(() => this.tick(), 1000);
    inject(DestroyRef).onDestroy(() => clearInterval(timer));
  }

  private tick(): void {
    if (this.left() > 0) {
      this.left.update((seconds) => seconds - 1);
      if (this.left() <= 0) {
        this.modal.closeModal();
      }
    }
  }
}
