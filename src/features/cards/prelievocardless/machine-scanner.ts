import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { BarcodeScanner } from '@/device/barcode-scanner';
import { RootContext } from '@/core/root-context';
import { IstitutoService } from '@/core/texts/istituto-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { isGoodCode } from './atm-code';

const TEXTS = 'prelievocardless';

/** Scans the code on an ATM's screen. */
@Injectable({ providedIn: 'root' })
export class MachineScanner {
  private readonly bank = inject(IstitutoService);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly scanner = inject(BarcodeScanner);
  private readonly translate = inject(TranslateService);

  /** Undefined if the customer has cancelled, or has been shown an error. */
  async read(): Promise<string | undefined> {
    const scan = await this.scanner.scan('qr', this.translate.instant(`${TEXTS}.qrCode.barcodeScanner`));
    this.root.barcodeScannerActive.set(true);
    if (scan === 'cancelled') return undefined;
    if (typeof scan === 'string') {
      const reason = scan === 'not allowed' ? 'fotocameraNonConsentita' : 'fotocameraAssente';
      void this.notify.showAlertErrore(undefined, `${TEXTS}.qrCode.${reason}`);
      return undefined;
    }
    if (isGoodCode(scan.text, this.bank.getAbi())) return scan.text;
    const wrong = `${TEXTS}.erroreScansione`;
    void this.notify.showAlertErrore(`${wrong}.titolo`, `${wrong}.descrizione`);
    return undefined;
  }
}
