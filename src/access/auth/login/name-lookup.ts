import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { isOutcomeUnknown } from '@/core/session/ok-state';
import { OammsAuthService } from '../gateway/oamms-auth-service';

export const NAME_UNCHECKED = 'auth.form.nomeNonVerificato';

/** Customers can log in with a name that they have chosen: finds the user code behind it. */
@Injectable({ providedIn: 'root' })
export class NameLookup {
  private readonly auth = inject(OammsAuthService);

  /** The lookup got no answer: the login goes on with what was typed, which may be right. */
  isUnchecked = false;

  /** The user code that belongs to what was typed. */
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

  /** For `catch` of the login: after a lookup without an answer, the refusal may be due to the name alone. */
  readonly judge = (failure: unknown): never => {
    if (!this.isUnchecked || !this.auth.refusal) throw failure;
    this.auth.refusal = undefined;
    throw NAME_UNCHECKED;
  };
}
