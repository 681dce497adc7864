import { HttpErrorResponse, HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NotifyService } from '../overlays/notify-service';
import { buildErrorMessage, isWordless } from '@/core/utility/utility';
import { Context } from '@/core/http/context';
import { RootContext } from '@/core/root-context';
import {
  REFUSED_ELSEWHERE,
  explainDoubt,
  isInDoubt,
  isWaiting,
  whyNotDone,
} from '@/core/session/carried-out';
import { isOutcomeUnknown } from '@/core/session/ok-state';
import { SendingMark } from '@/core/session/sending-mark';
import { ERROR_HANDLER_CONST, NEVER_SHOWN } from './error-handler-const';
import { MAY_BE_DONE, ServerError } from '@/core/http/server-error';

/** What no service has put into words. */
const UNAVAILABLE = 'gestioneErroriRest.descrizioneErrore.descrizione';
const REFUSED = 'generic.operazioneRifiutata';

/** The older services carry out a request, whatever they call it, by its "autorizza" or "autorizzazione". */
export const carriesOut = (url: string) =>
  /\/(autorizza\/|operazioneAutenticata)|richieste\/[^/]+\/autorizza(zione)?$/i.test(url);

/** Before that they are asked under "auth". */
const isAuthorisation = (url: string) => carriesOut(url) || /\/resource\/rest\/auth\b/.test(url);

/** Also what makes the newer services start a call, or ask a token. */
const isOfApproval = ({ params, url }: HttpRequest<unknown>) =>
  isAuthorisation(url) || params.get('eseguiInit') === 'true';

/** Decides which failures the user hears of in a popup; screens deal with the others themselves. */
@Injectable({ providedIn: 'root' })
export class ErrorHandler {
  private readonly context = inject(Context);
  private readonly mark = inject(SendingMark);
  private readonly notify = inject(NotifyService);
  private readonly root = inject(RootContext);
  private readonly translate = inject(TranslateService);

  private exceptionShown = false;
  /** What the open popups say. */
  private readonly told = new Set<string>();

  /**
   * Every failure that follows a tap is told here, once: those of the listed calls, whatever has answered them or
   * nothing at all. Their screens keep what was typed and say no more.
   */
  async showHttpError(failure: HttpErrorResponse, request: HttpRequest<unknown>): Promise<void> {
    const { method, url } = request;
    const { status, error } = failure;
    const isLegacy = url.includes('hbws/seam/resource/rest');
    const { codiceErrore, stato } = (error ?? {}) as ServerError & { readonly stato?: string };
    const mayBeSent = status === 500 && method === 'POST' && url.includes('/inviati');
    if (
      NEVER_SHOWN.some((part) => url.includes(part)) ||
      // So the older services say that there is no answer yet.
      isWaiting(error) ||
      // The step of the approval says it; here it would look like a service that is not available.
      (isAuthorisation(url) && stato === 'CREDENZIALE_ERRATA' && !codiceErrore) ||
      !(isLegacy || mayBeSent || this.isListed(method, url)) ||
      // The login screen says that a session is over.
      (status === 401 && (isLegacy || !this.root.loggedIn())) ||
      // Alone it would say that nothing is done.
      (isAuthorisation(url) && this.root.answerLost()) ||
      // The approval tells who has left it.
      (isOfApproval(request) && this.isLeft()) ||
      // He has just said no himself; whatever waits for his word tells him that it has heard.
      codiceErrore === REFUSED_ELSEWHERE ||
      // Whoever has something approved learns from the step of the approval that nobody knows.
      (isAuthorisation(url) && isOutcomeUnknown(failure))
    ) {
      return;
    }
    const body: ServerError = typeof error === 'object' && error ? error : {};
    if (mayBeSent) {
      // The caller, who may show the error as well, says the same.
      body.codiceErrore = MAY_BE_DONE;
    }
    const refusal = carriesOut(url) ? whyNotDone(failure) : body;
    const message = isInDoubt(refusal)
      ? explainDoubt(refusal, this.translate, this.root.whenUnknown())
      : buildErrorMessage(body, this.translate);
    if (this.told.has(message)) {
      // Calls that were sent and failed together.
      return;
    }
    const lines = [isWordless(message, this.translate) ? (carriesOut(url) ? REFUSED : UNAVAILABLE) : message];
    if (!isLegacy && body.idRigaErroreNonMappato) {
      lines.push(
        `${this.translate.instant('ERRORPOPUP.IDRIGAERRORENONMAPPATO')}: ${body.idRigaErroreNonMappato}`,
      );
    }
    this.told.add(message);
    try {
      await this.notify.showAlertErrore(undefined, lines.join('\n'));
    } finally {
      this.told.delete(message);
    }
  }

  /** One at a time: the first exception often brings others along. */
  async showException({ name, message }: Error): Promise<void> {
    if (this.exceptionShown) {
      return;
    }
    this.exceptionShown = true;
    try {
      await this.notify.showAlertErrore(name, message);
    } finally {
      this.exceptionShown = false;
    }
  }

  /** An approval goes on, while the customer is elsewhere. */
  private isLeft(): boolean {
    const { approvalLeft, approvalsShown, loggedIn } = this.root;
    return this.mark.isSending() && loggedIn() && (approvalLeft() || !approvalsShown());
  }

  private isListed(method: string, url: string): boolean {
    return (
      ERROR_HANDLER_CONST.methods.includes(method) ||
      Object.entries(ERROR_HANDLER_CONST.priority).some(
        ([part, of]) => (of === 'any' || of === method) && url.includes(this.context.fill(part)),
      )
    );
  }
}
