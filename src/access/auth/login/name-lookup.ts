import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { isOutcomeUnknown } from '@/core/session/ok-state';
import { OammsAuthService } from '../gateway/oamms-auth-service';

export const NAME_UNCHECKED = 'auth.form.nomeNonVerificato';

/** Customers can log in with an alias that they have chosen. Looks up the user code that belongs to it. */
@Injectable({ providedIn: 'root' })
export class NameLookup {
  private readonly auth = inject(OammsAuthService);

  /** The lookup got no response. The login goes on with the typed name, which may be right. */
  isUnchecked = false;

  /** The user code that belongs to the typed name, or the typed name if none was found. */
  async find(typed: string, isCode: boolean): Promise<string> {
    this.isUnchecked = false;
    const answer = isCode
      ? null
      : await this.auth.getUserIdFromAlias(typed).catch((failure: HttpErrorResponse) => {
          this.isUnchecked = isOutcomeUnknown(failure);
          return null;
        });
    return this.isUnchecked ? typed : answer?.codiceUtente || typed.toUpperCase();
  }

  /** For `catch` of the login: if the lookup got no response, the refusal may be due to the name alone. */
  readonly judge = (failure: unknown): never => {
    if (!this.isUnchecked || !this.auth.refusal) throw failure;
    this.auth.refusal = undefined;
    throw NAME_UNCHECKED;
  };
}
