import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { LinkOpener } from '@/device/link-opener';
import { Share } from '@/device/share';
import { KstdatePipe } from '@/core/formats/dates';
import { ValidityMeter } from '@/kit/elements/validity-meter/validity-meter';
import { ListNotice } from '@/kit/list/list-notice';
import { NotifyService } from '@/kit/overlays/notify-service';
import type { CodiceAttivazione } from './jiffy';

/** With fewer seconds left, the customer may not have time to type the code. */
const SHORT = 10;
const TEXTS = 'jiffy.notificaErrore.apriJiffy';

/** The activation code for the circuit's own app, and how long it is valid. */
@Component({
  selector: 'activation-code',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, KstdatePipe, ListNotice, TranslatePipe, ValidityMeter],
  templateUrl: 'templates/activation-code.html',
  styleUrl: 'templates/activation-code.css',
})
export class ActivationCode {
  readonly given = input.required<CodiceAttivazione>();
  /** The customer requests a new code. */
  readonly renew = output();

  private readonly clipboard = inject(Share);
  private readonly links = inject(LinkOpener);
  private readonly notify = inject(NotifyService);

  private readonly now = signal(Date.now());
  /** In milliseconds; NaN if unknown. */
  private readonly expiry = computed(() => {
    // Some phones can't parse an offset without a colon.
    const time = Date.parse((this.given().dataScadenzaToken ?? '').replace(/([+-]\d\d)(\d\d)$/, '$1:$2'));
    // A new code is always valid for longer than `SHORT`. Otherwise the phone's clock is wrong, and the expiry unknown.
    return this.secondsUntil(time, Date.now()) >= SHORT ? time : NaN;
  });
  /** For how many seconds the code was valid when it arrived. */
  private readonly lifetime = computed(() => this.secondsUntil(this.expiry(), Date.now()));
  /** The seconds left, calculated from the clock, so that they are right after a visit to another app. */
  protected readonly left = computed(() => this.secondsUntil(this.expiry(), this.now()));
  protected readonly isKnown = computed(() => !Number.isNaN(this.left()));
  protected readonly part = computed(() => this.left() && Math.min(1, this.left() / this.lifetime()));
  protected readonly isShort = computed(() => !(this.left() >= SHORT));

  constructor() {
    const clock = setInterval(() => this.now.set(Date.now()), 1000);
    inject(DestroyRef).onDestroy(() => clearInterval(clock));
  }

  protected async copiaToken(): Promise<void> {
    if (await this.clipboard.copy(this.given().codice!)) {
      await this.notify.showAlert('jiffy.tokenAttivazione.copiato', '', null);
    }
  }

  protected async apriAppJiffy(): Promise<void> {
    const outcome = await this.links.openApp(this.given().deepLink!).catch(() => 'failed' as const);
    if (outcome === 'open') return;
    const why = {
      failed: 'aperturaFallita',
      'no app': 'appNonDisponibile',
      'not there': 'pluginNonDisponibile',
    };
    const text = `${TEXTS}.${why[outcome]}`;
    await this.notify.showAlertErrore(`${text}.titolo`, `${text}.descrizione`);
  }

  private secondsUntil(time: number, now: number): number {
    return Math.max(0, Math.floor((time - now) / 1000));
  }
}
