/*
 * Checks the ways in which a scan can fail in `CodeStep`, using a fake scanner that returns a
 * fixed result.
 */
import { TestBed } from '@angular/core/testing';
import { BarcodeScanner, Scan } from '@/device/barcode-scanner';
import { show } from '@/kit/fields/field/field-testing';
import { NotifyService } from '@/kit/overlays/notify-service';
import { CodeStep } from './code-step';

// The last case is a scan that succeeds but yields an unreadable code: 49 digits, one fewer than
// the code in the demo.
it.each<[Scan, string | undefined]>([
  ['cancelled', undefined],
  ['not allowed', 'fotocameraNonConsentita'],
  ['not there', 'fotocameraAssente'],
  [{ text: '1'.repeat(49) }, 'errore.descrizione'],
])(
  'a scan that ends with %j fills in nothing, and shows why unless the customer cancelled',
  async (scan, reason) => {
    const page = await show(CodeStep, [{ provide: BarcodeScanner, useValue: { scan: async () => scan } }]);
    const showAlertErrore = vi.spyOn(TestBed.inject(NotifyService), 'showAlertErrore').mockResolvedValue();
    const done = vi.fn();
    page.component.done.subscribe(done);
    await page.click('ion-button');
    // Compares the whole list of calls, so a second alert would fail the test, as would any alert
    // after a cancelled scan.
    expect(showAlertErrore.mock.calls).toEqual(
      reason ? [['bollettinipostali.barcode.errore.titolo', `bollettinipostali.barcode.${reason}`]] : [],
    );
    expect(done).not.toHaveBeenCalled();
  },
);
