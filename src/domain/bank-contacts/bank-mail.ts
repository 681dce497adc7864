import { Injectable, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { preloginSettings } from '@/core/session/bank-parameters';
import { json } from '@/core/session/parameters';
import { logError } from '@/core/utility/log-error';

/** Opens the customer's mail program with an e-mail to the bank, prefilled from the bank's parameters. */
@Injectable({ providedIn: 'root' })
export class BankMail {
  private readonly links = inject(LinkOpener);
  private readonly letter = computed(() => this.settings().mailDirettoPrelogin);
  private readonly settings = preloginSettings({
    mailDirettoPrelogin: json<{
      readonly template_testo?: string;
      readonly mail_oggetto?: string;
      readonly mail_destinatario?: string;
    }>('PRELOGIN.CONTATTI_UTILI.MAIL_DIRETTO', {}),
  });
  private readonly translate = inject(TranslateService);

  readonly available = computed(() => !!this.letter().mail_destinatario);

  async write(): Promise<void> {
    const { mail_destinatario = '', mail_oggetto, template_testo } = this.letter();
    const text = (key?: string) => encodeURIComponent(key ? this.translate.instant(key) : '');
    const address = `mailto:${mail_destinatario}?subject=${text(mail_oggetto)}&body=${text(template_testo)}`;
    await this.links
      .open(address)
      .catch((error: unknown) => logError('An e-mail to the bank could not be opened', error));
  }
}
