import { HttpErrorResponse, HttpRequest } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NotifyService } from '../overlays/notify-service';
import { buildErrorMessage } from '../../kastrel-core/utility/utility';
import { Context } from '../../kastrel-core/http/context';
import { ERROR_HANDLER_CONST, FUNCTIONS_TO_CHECK, NEVER_SHOWN, SILENT_STATUSES } from './error-handler-const';
import { ServerError } from '../../kastrel-core/http/server-error';

/** Decides which failures the user hears of in a popup; screens deal with the others themselves. */
@Injectable({ providedIn: 'root' })
export class ErrorHandler {
  private readonly context = inject(Context);
  private readonly notify = inject(NotifyService);
  private readonly translate = inject(TranslateService);

  private exceptionShown = false;

  async showHttpError(
    { status, error }: HttpErrorResponse,
    { method, url }: HttpRequest<unknown>,
  ): Promise<void> {
    if (typeof error !== 'object' || error === null || NEVER_SHOWN.some((part) => url.includes(part))) {
      return;
    }
    const body: ServerError = error;
    const isLegacy = url.includes('hbws/seam/resource/rest');
    const isOutcomeUnknown =
      status === 500 &&
      method === 'POST' &&
      (url.includes('/inviati') || FUNCTIONS_TO_CHECK.some((code) => url.includes(`${code}/autorizza/`)));
    if (isOutcomeUnknown) {
      // The caller, who may show the error as well, says the same.
      body.codiceErrore = 'OVERRIDE_ERROR_CODE_500';
    }
    if (SILENT_STATUSES.includes(status) || !(isLegacy || isOutcomeUnknown || this.isListed(method, url))) {
      return;
    }
    const lines = [buildErrorMessage(body, this.translate)];
    if (!isLegacy && body.idRigaErroreNonMappato) {
      lines.push(
        `${this.translate.instant('ERRORPOPUP.IDRIGAERRORENONMAPPATO')}: ${body.idRigaErroreNonMappato}`,
      );
    }
    await this.notify.showAlertErrore(undefined, lines.join('\n'));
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
