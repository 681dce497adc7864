/*
 * Offers two ways into the form for a postal bulletin and reports the outcome through `done`. A
 * scan passes through the device's scanner and then `readCode`, and a readable code is emitted.
 * Filling in by hand emits null at once. A failed scan emits nothing, so the customer stays on
 * this step and can try again or choose the other way.
 */
import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { cameraOutline, createOutline } from 'ionicons/icons';
import { BarcodeScanner } from '@/device/barcode-scanner';
import { LoadingService } from '@/core/async/loading-service';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { NotifyService } from '@/kit/overlays/notify-service';
import { PrintedCode, readCode } from './printed-code';

const TEXTS = 'bollettinipostali.barcode';

/** Scans the code on the bulletin, or lets the customer fill in the form by hand. */
@Component({
  selector: 'code-step',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreIcon, IonButton, TranslatePipe],
  template: `
    <p>{{ 'bollettinipostali.barcode.descrizione' | translate }}</p>
    <ion-button expand="block" (click)="scanBarcode()">
      <core-icon slot="start" [icon]="icons.cameraOutline" />
      {{ 'bollettinipostali.barcode.fotografaIlCodice' | translate }}
    </ion-button>
    <ion-button expand="block" fill="outline" (click)="done.emit(null)">
      <core-icon slot="start" [icon]="icons.createOutline" />
      {{ 'bollettinipostali.barcode.compilaManualmente' | translate }}
    </ion-button>
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 12px;
      overflow-wrap: anywhere;
    }

    p {
      margin: 12px 0 4px;
    }

    core-icon {
      margin-inline-end: 8px;
    }
  `,
})
export class CodeStep {
  /** The scanned code; null if the customer fills in the form by hand. */
  readonly done = output<PrintedCode | null>();

  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly scanner = inject(BarcodeScanner);
  /**
   * The template can reach members of the class but not imports of the module.
   */
  protected readonly icons = { cameraOutline, createOutline };

  protected async scanBarcode(): Promise<void> {
    const scan = await this.loading.fetching(this.scanner.scan('bars'));
    // Has to come before the general check for strings, which would otherwise report a cancelled
    // scan as a missing camera.
    if (scan === 'cancelled') return;
    // The scanner reports failure as a string and success as an object. After this branch `scan`
    // is sure to have a `text`.
    if (typeof scan === 'string') {
      const reason = scan === 'not allowed' ? 'fotocameraNonConsentita' : 'fotocameraAssente';
      void this.notify.showAlertErrore(`${TEXTS}.errore.titolo`, `${TEXTS}.${reason}`);
      return;
    }
    // A scan can succeed and still return a code that is no usable bulletin. `readCode` then gives
    // a falsy result, and the customer sees the general error.
    const code = readCode(scan.text);
    if (code) {
      this.done.emit(code);
    } else {
      void this.notify.showAlertErrore(`${TEXTS}.errore.titolo`, `${TEXTS}.errore.descrizione`);
    }
  }
}
