import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { preloginSettings } from '@/core/session/bank-parameters';
import { translate } from '@/core/utility/utility';
import { NotifyService } from '@/kit/overlays/notify-service';
import { LoginAttempt } from '../login/login-attempt';
import { LOGIN_SETTINGS } from '../login-settings';

const TEXTS = 'tokenSoftwareEnrll';

/** The two halves of a description, joined. A text that the bank has below `own` replaces the app's. */
export function inFull(translateService: TranslateService, name: string, own = TEXTS): string {
  const text = (below: string, half: number) =>
    translate(translateService, `${below}.${name}.descrizione${half}`, '', { asWritten: true });
  return [1, 2].map((half) => text(own, half) || text(TEXTS, half)).join('<br>');
}

/** Offers customers whose token is on another phone to move it to this one, if the bank allows it. */
@Injectable({ providedIn: 'root' })
export class TokenMove {
  private readonly attempt = inject(LoginAttempt);
  private readonly notify = inject(NotifyService);
  private readonly settings = preloginSettings(LOGIN_SETTINGS);
  private readonly translate = inject(TranslateService);

  /**
   * "go on": the token stays on the other phone, which approves the login.
   * `isForced`: without moving the token, the customer can't log in on this phone.
   * `own`: path of the bank's own texts for this token.
   */
  async offer(isForced: boolean, own = TEXTS): Promise<'go on' | 'move' | 'leave'> {
    if (this.attempt.way.hasDeclinedMove) return 'go on';
    if (!this.settings().migrazioneToken) {
      await this.notify.showAlertErrore(
        `${TEXTS}.migrazione-licenza.title`,
        `${TEXTS}.migrazione-licenza-disabilitata.descrizione1`,
        `${TEXTS}.migrazione-licenza-disabilitata.btnKO`,
      );
      return 'leave';
    }
    const question = inFull(this.translate, 'migrazione-licenza', own);
    const choice = await this.notify.choose(`${TEXTS}.migrazione-licenza.title`, question, {
      move: `${TEXTS}.migrazione-licenza.btnOk`,
      keep: `${TEXTS}.migrazione-licenza.btnKO`,
      leave: 'GENERIC.CANCEL',
    });
    if (choice === 'move') return 'move';
    if (choice === 'keep' && isForced) {
      await this.notify.showAlertErrore(
        'smartOtp.titlePopupMigrazioneAttenzione',
        'smartOtp.descrizionePopupMigrazioneAttenzione',
      );
      return 'leave';
    }
    this.attempt.way = { hasDeclinedMove: choice === 'keep' };
    return choice === 'keep' ? 'go on' : 'leave';
  }
}
