import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { knownKey } from '@/core/utility/utility';
import { NotifyService } from '@/kit/overlays/notify-service';
import { Refusal } from './prelievo-cardless-services';

const keyOf = (code?: number) => `prelievocardless.codiciErrore.${code}`;

/** Explains to the customer why the server refuses a withdrawal. */
@Injectable({ providedIn: 'root' })
export class RefusalTeller {
  private readonly notify = inject(NotifyService);
  private readonly translate = inject(TranslateService);

  /** Text key of the reason. */
  reason(refusal: unknown): string {
    return knownKey(this.translate, keyOf((refusal as Refusal | undefined)?.code), 'GENERIC.ERROR_TEXT');
  }

  /** For `catch` of an approval: replaces a refusal that has a known code with the text key of that code. */
  readonly explain = (refusal: { readonly codiceErroreHost?: number } | null): never => {
    throw knownKey(this.translate, keyOf(refusal?.codiceErroreHost), '') || refusal;
  };

  tell(refusal: unknown): Promise<void> {
    return this.notify.showAlertErrore(undefined, this.reason(refusal));
  }
}
