import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { isOutcomeUnknown } from '../../kastrel-core/session/ok-state';
import { OammsAuthService } from '../gateway/oamms-auth-service';

export const NAME_UNCHECKED = 'auth.form.nomeNonVerificato';

/** The name that a customer has given his user code, and what becomes of a login when nobody can look it up. */
@Injectable({ providedIn: 'root' })
export class NameLookup {
  private readonly auth = inject(OammsAuthService);

  /** The service has not answered: what was typed may be good as it is. */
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

  /** For `catch` of the login: it may be the name alone that is refused. */
  readonly judge = (failure: unknown): never => {
    if (!this.isUnchecked || !this.auth.refusal) throw failure;
    this.auth.refusal = undefined;
    throw NAME_UNCHECKED;
  };
}
