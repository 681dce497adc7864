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

/** From so many seconds on there may be no time left to type it. */
const SHORT = 10;
const TEXTS = 'jiffy.notificaErrore.apriJiffy';

/** A code for the circuit's own app, for as long as it is valid. */
@Component({
  selector: 'activation-code',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, KstdatePipe, ListNotice, TranslatePipe, ValidityMeter],
  templateUrl: 'templates/activation-code.html',
  styleUrl: 'templates/activation-code.css',
})
export class ActivationCode {
  readonly given = input.required<CodiceAttivazione>();
  /** The customer wants another one. */
  readonly renew = output();

  private readonly clipboard = inject(Share);
  private readonly links = inject(LinkOpener);
  private readonly notify = inject(NotifyService);

  private readonly now = signal(Date.now());
  /** In milliseconds; NaN when nobody knows it. */
  private readonly expiry = computed(() => {
    // Not every phone reads an offset without its colon.
    const time = Date.parse((this.given().dataScadenzaToken ?? '').replace(/([+-]\d\d)(\d\d)$/, '$1:$2'));
    // There is time to type a code that has just come: by a clock that says otherwise nothing can be told.
    return this.secondsUntil(time, Date.now()) >= SHORT ? time : NaN;
  });
  /** Of a code that has just come. */
  private readonly lifetime = computed(() => this.secondsUntil(this.expiry(), Date.now()));
  /** By the clock: who comes back from elsewhere sees how long it still is. */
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
