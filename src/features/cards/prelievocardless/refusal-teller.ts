import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NotifyService } from '@/kit/overlays/notify-service';
import { Refusal } from './prelievo-cardless-services';

/** Explains to the customer why the server refuses a withdrawal. */
@Injectable({ providedIn: 'root' })
export class RefusalTeller {
  private readonly notify = inject(NotifyService);
  private readonly translate = inject(TranslateService);

  /** Text key of the reason. */
  reason(refusal: unknown): string {
    const key = `prelievocardless.codiciErrore.${(refusal as Refusal | undefined)?.code}`;
    return this.translate.instant(key) === key ? 'GENERIC.ERROR_TEXT' : key;
  }

  /** For `catch` of an approval: the bank may refuse it with one of its codes, which is replaced with its text key. */
  readonly explain = (refusal: { readonly codiceErroreHost?: number } | null): never => {
    const code = refusal?.codiceErroreHost;
    throw code ? this.reason(new Refusal(code)) : refusal;
  };

  tell(refusal: unknown): Promise<void> {
    return this.notify.showAlertErrore(undefined, this.reason(refusal));
  }
}
