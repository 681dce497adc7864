/*
 * Puts a translated heading and the warnings, one to a line, into a single popup. A popup that
 * fails rejects the returned promise, which the caller must handle.
 */
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NotifyService } from '../overlays/notify-service';

/** Shows the warnings that the server adds to a successful response. */
@Injectable({ providedIn: 'root' })
export class WarningService {
  private readonly notify = inject(NotifyService);
  private readonly translate = inject(TranslateService);

  async showWarnings(warnings: readonly string[]): Promise<void> {
    const lines = [this.translate.instant('avvisi.descrizione'), ...warnings.map((text) => ` - ${text}`)];
    await this.notify.showAlertErrore('avvisi.titolo', lines.join('\n'));
  }
}
