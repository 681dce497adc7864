import { Injectable, inject } from '@angular/core';
import { BarcodeScanner } from '@/device/barcode-scanner';
import { decodeBase64 } from '@/device/base64';
import { LinkOpener } from '@/device/link-opener';
import { APP_CONSTS } from '@/core/app-consts';
import { NotifyService } from '@/kit/overlays/notify-service';

const TEXTS = 'secureCall.scansione';

/** Scans the QR code in which the bank encrypts the number and tones of a secure call, and dials them. */
@Injectable({ providedIn: 'root' })
export class CallCode {
  private readonly key = new TextEncoder().encode(inject(APP_CONSTS).ENV.chiaveQrSecureCall);
  private readonly links = inject(LinkOpener);
  private readonly notify = inject(NotifyService);
  private readonly scanner = inject(BarcodeScanner);

  async scanAndDial(): Promise<void> {
    const scan = await this.scanner.scan('qr');
    if (scan === 'cancelled') return;
    if (typeof scan === 'string') {
      const reason = scan === 'not allowed' ? 'fotocameraNonConsentita' : 'fotocameraAssente';
      return this.notify.showAlertErrore(`${TEXTS}.titolo`, `${TEXTS}.${reason}`);
    }
    const address = await this.decodificaQrCode(scan.text).catch(() => '');
    // Open phone numbers only: the code may contain any other link.
    return /^tel:/i.test(address)
      ? this.links.open(address.replaceAll('#', '%23'))
      : this.notify.showAlertErrore(`${TEXTS}.titolo`, `${TEXTS}.codiceErrato`);
  }

  private async decodificaQrCode(text: string): Promise<string> {
    const algorithm = { name: 'AES-CBC', iv: this.key };
    const key = await crypto.subtle.importKey('raw', this.key, algorithm, false, ['decrypt']);
    const clear = await crypto.subtle.decrypt(algorithm, key, decodeBase64(text));
    return new TextDecoder('utf-8', { fatal: true }).decode(clear);
  }
}
