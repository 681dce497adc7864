import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { knownKey, translate } from '@/core/utility/utility';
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

  /** For `catch`: the refusal of an approval may contain one of these codes, too. Its text key then replaces it. */
  readonly explain = (refusal: { readonly codiceErroreHost?: number } | null): never => {
    const key = keyOf(refusal?.codiceErroreHost);
    throw translate(this.translate, key, '') ? key : refusal;
  };

  tell(refusal: unknown): Promise<void> {
    return this.notify.showAlertErrore(undefined, this.reason(refusal));
  }
}
