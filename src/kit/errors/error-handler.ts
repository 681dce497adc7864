import { HttpErrorResponse, HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NotifyService } from '../overlays/notify-service';
import { buildErrorMessage } from '@/core/utility/utility';
import { Context } from '@/core/http/context';
import { RootContext } from '@/core/root-context';
import { isOutcomeUnknown } from '@/core/session/ok-state';
import { ERROR_HANDLER_CONST, FUNCTIONS_TO_CHECK, NEVER_SHOWN } from './error-handler-const';
import { MAY_BE_DONE, ServerError } from '@/core/http/server-error';

/** What no service has put into words. */
const UNAVAILABLE = 'gestioneErroriRest.descrizioneErrore.descrizione';

/**
 * The older services are asked under "auth", and carry out a request, whatever they call it, by its "autorizza" or
 * "autorizzazione".
 */
const isAuthorisation = (url: string) =>
  /\/(autorizza\/|operazioneAutenticata|resource\/rest\/auth\b)|richieste\/[^/]+\/autorizza(zione)?$/i.test(
    url,
  );

/** An order that may have gone through although the server failed. */
const mayBeDone = (url: string) =>
  url.includes('/inviati') || FUNCTIONS_TO_CHECK.some((code) => url.includes(`${code}/autorizza/`));

/** Decides which failures the user hears of in a popup; screens deal with the others themselves. */
@Injectable({ providedIn: 'root' })
export class ErrorHandler {
  private readonly context = inject(Context);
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
  async showHttpError(failure: HttpErrorResponse, { method, url }: HttpRequest<unknown>): Promise<void> {
    const { status, error } = failure;
    const isLegacy = url.includes('hbws/seam/resource/rest');
    const { codiceErrore, stato } = (error ?? {}) as ServerError & { readonly stato?: string };
    const saysNothing = url.includes('/autorizza/') && !codiceErrore && !stato;
    const isUnknown = isAuthorisation(url) && isOutcomeUnknown(failure);
    const mayBeSent = status === 500 && method === 'POST' && (mayBeDone(url) || (saysNothing && !isUnknown));
    if (
      NEVER_SHOWN.some((part) => url.includes(part)) ||
      // So the older services say that there is no answer yet.
      stato === 'ATTENDERE' ||
      // The step of the approval says it; here it would look like a service that is not available.
      (isAuthorisation(url) && stato === 'CREDENZIALE_ERRATA' && !codiceErrore) ||
      !(isLegacy || mayBeSent || this.isListed(method, url)) ||
      // The login screen says that a session is over.
      (status === 401 && (isLegacy || !this.root.loggedIn())) ||
      // Alone it would say that nothing is done.
      (isAuthorisation(url) && this.root.answerLost()) ||
      // He has just said no himself; whatever waits for his word tells him that it has heard.
      codiceErrore === 'A_TRANSAZIONE_RIFIUTATA' ||
      // Whoever has something approved learns from the step of the approval that nobody knows.
      (isUnknown && !(mayBeSent && typeof error === 'object' && error))
    ) {
      return;
    }
    const body: ServerError = typeof error === 'object' && error ? error : {};
    if (mayBeSent) {
      // The caller, who may show the error as well, says the same.
      body.codiceErrore = MAY_BE_DONE;
    }
    const message = buildErrorMessage(body, this.translate);
    if (this.told.has(message)) {
      // Calls that were sent and failed together.
      return;
    }
    const lines = [message === this.translate.instant('GENERIC.ERROR') ? UNAVAILABLE : message];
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

  private isListed(method: string, url: string): boolean {
    return (
      ERROR_HANDLER_CONST.methods.includes(method) ||
      Object.entries(ERROR_HANDLER_CONST.priority).some(
        ([part, of]) => (of === 'any' || of === method) && url.includes(this.context.fill(part)),
      )
    );
  }
}
