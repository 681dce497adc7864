import { Injectable, inject } from '@angular/core';
import { Platform } from '@/device/platform';
import { PermissionStep, RsaToken } from '@/device/rsa-token';
import { AuditingServices } from '@/core/session/auditing-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { LanguageService } from '@/core/texts/language-service';
import { logError } from '@/core/utility/log-error';
import { NotifyService } from '@/kit/overlays/notify-service';
import { OtpEnrollmentServices } from '../enrolment/otp-enrollment-services';
import type { LoginSettings } from '../login-settings';
import { LoginAttempt } from '../login/login-attempt';

const PERMISSIONS = 'rsaToken.gestionePermessi';
const RESET = 'rsaToken.resetTokenSoftware';
/** The server needs this time to renew a token. If the login went on earlier, it would get a wrong response. */
const RENEWAL_MS = 500;
/** Ends the loop if the library never stops asking. No phone has so many permissions. */
const MAX_STEPS = 20;

/** What the library of the RSA token needs on Android: permissions, and a patch if it can't start. */
@Injectable({ providedIn: 'root' })
export class RsaLibrary {
  private readonly auditing = inject(AuditingServices);
  private readonly attempt = inject(LoginAttempt);
  private readonly hub = inject(OtpEnrollmentServices);
  private readonly istituto = inject(IstitutoService);
  private readonly languages = inject(LanguageService);
  private readonly library = inject(RsaToken);
  private readonly notify = inject(NotifyService);
  private readonly platform = inject(Platform);

  /** Milliseconds that the customer took to give the permissions. */
  private duration?: number;

  /** Called before the login, once the bank's settings have loaded. */
  async start({ preloginRichiestaPermission, reinstallaTokenSoftware }: LoginSettings): Promise<void> {
    if (!preloginRichiestaPermission || this.platform.kind === 'ios') return;
    try {
      await this.languages.loadParts(['kastrel-rsatoken']);
      await this.askPermissions(preloginRichiestaPermission);
    } catch (error) {
      logError('The permissions for the software token could not be requested', error);
    }
    if (!(await this.mustPatch())) return;
    if (reinstallaTokenSoftware) {
      await this.notify.showAlert(`${RESET}.tokenSoftwareRSA`, `${RESET}.descrizioneModaleResetToken`);
    } else {
      await this.notify.showAlertErrore(undefined, `${RESET}.erroreInformativo`);
    }
  }

  /** Called during the login, once the bank knows the customer. The login goes on even if this fails. */
  async repair(): Promise<void> {
    void this.report();
    if (!(await this.mustPatch())) return;
    await this.hub.tokenReset().catch(() => undefined);
    await this.library
      .call('applyPatch')
      .catch((error: unknown) => logError('The software token could not be patched', error));
    await new Promise((done) => setTimeout(done, RENEWAL_MS));
  }

  /** Sends the bank the log of the permission requests. */
  private async report(): Promise<void> {
    if (this.duration === undefined) return;
    const codiceUtente = this.attempt.credentials().username;
    const log = await this.library.call('getAvailableLog').catch(() => false as const);
    if (!log) return;
    const send = (event: string, text?: object) =>
      this.auditing.logAuditing(event, {
        codiceIstituto: this.istituto.getCodiceIstituto(),
        codiceUtente,
        esito: 'OK',
        durata: this.duration,
        informazioniNonStrutturate: JSON.stringify(text),
      });
    send('PERMISSION_FORNITE', log.logString);
    if (log.isRunning === false) send('ECCEZIONE_LIBRERIA', log.libraryLogString);
  }

  private async mustPatch(): Promise<boolean> {
    if (this.platform.kind === 'ios') return false;
    const state = await this.library.call('isLibraryInitialized').catch(() => undefined);
    return state?.isRunning === false && !!state.mustPatch;
  }

  private async askPermissions(options: object): Promise<void> {
    this.duration = undefined;
    const next = async () =>
      JSON.parse(await this.library.call('requestPermission', options)) as PermissionStep | null;
    if ((await next())?.nextAction !== 'showModal') return;
    const begun = Date.now();
    await this.notify.ask(
      `${PERMISSIONS}.richiestaPermessi`,
      `${PERMISSIONS}.descrizioneRichiestaPermessi`,
      `${PERMISSIONS}.procedi`,
    );
    for (let count = 0; count < MAX_STEPS; count++) {
      const step = await next();
      if (!step?.nextAction) return;
      if (step.nextAction === 'showModal') {
        await this.notify.showAlert('', step.permissionMessage ?? '');
        await this.library.call('requestCurrentPermission');
        continue;
      }
      if (step.permissionGrant === false) {
        await this.notify.showAlertErrore(undefined, step.permissionMessageDenied);
        if (step.isMandatory) {
          await this.library.call('systemExit');
          return;
        }
      }
      if (step.nextAction === 'sendLog') {
        this.duration = Date.now() - begun;
        return;
      }
      await this.library.call('getNextPermission');
    }
  }
}
