import { Injectable, effect, inject, signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { VideoStart, VideoSupport } from '@/device/video-support';
import { APP_CONSTS } from '@/core/app-consts';
import { Endpoint } from '@/core/http/endpoint';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { json, readParameters, text } from '@/core/session/parameters';
import { Profile } from '@/core/session/profile';
import { IstitutoService } from '@/core/texts/istituto-service';
import { logError } from '@/core/utility/log-error';
import type { SessionTask } from '@/domain/feature/session-task';
import { NotifyService } from '@/kit/overlays/notify-service';
import { PushNotificationServices } from '@/access/pushnotification/push-notification-services';
import { VideoConfiguration, videoStart } from './video-start';

const SETTINGS = {
  /** "S": starts automatically on the home page. "N": the customer switches it on. */
  mode: text('BANDYER.LOGIN.CREATE_WIDGET', ''),
  configuration: json<VideoConfiguration | null>('BANDYER.PARAMETRI.CREATE', null),
};

/** Video calls between the customer and the bank's help desk. They end with the session. */
@Injectable({ providedIn: 'root' })
export class SupportoBandyerService {
  private readonly endpoint = inject(Endpoint);
  private readonly env = inject(APP_CONSTS).ENV;
  private readonly global = inject(GlobalServices);
  private readonly istituto = inject(IstitutoService);
  private readonly notify = inject(NotifyService);
  private readonly profile = inject(Profile);
  private readonly push = inject(PushNotificationServices);
  private readonly translate = inject(TranslateService);
  private readonly video = inject(VideoSupport);

  readonly isOn = signal(false);
  /** Aborted when the support is switched off, fails or starts again. */
  private run?: AbortController;
  /** Resolves when the library is free, because it can only do one thing at a time. */
  private turn: Promise<unknown> = Promise.resolve();

  /** How the bank offers the support; undefined if the bank or the phone doesn't have it. */
  async mode(): Promise<string | undefined> {
    if (!this.video.available) return undefined;
    const { mode, configuration } = await this.settings();
    return configuration ? mode : undefined;
  }

  /** Rejects with an error, or with the library's own message, for which the caller needn't open a popup. */
  async init(): Promise<void> {
    this.run?.abort();
    const run = (this.run = new AbortController());
    const customer = this.global.profiloUtente()?.datiUtente;
    const { configuration } = await this.settings();
    const start = videoStart(
      { ...configuration, ...this.env.pluginBandyerCommonConfig },
      customer,
      this.translate.instant('chat.lbl.user_detail_1'),
      this.iconAddress(),
    );
    await this.inTurn(() => this.begin(start, run));
  }

  async logout(): Promise<void> {
    this.run?.abort();
    // Drop the controller: its abort reason would keep the last screen and the customer's data in memory.
    this.run = undefined;
    if (!this.isOn()) return;
    this.isOn.set(false);
    await this.inTurn(() => this.video.stop()).catch((error: unknown) =>
      logError('The video support could not be stopped', error),
    );
  }

  private async begin(start: VideoStart, { signal: end }: AbortController): Promise<void> {
    if (end.aborted) return;
    const { userAlias } = start.customer;
    const register = (id: string) => {
      if (!end.aborted) void this.push.sendDeviceToken(id, userAlias);
    };
    const failed = (reason: string) => {
      if (end.aborted) return;
      void this.logout();
      void this.notify.showAlertErrore('', reason);
    };
    await this.video.start(start, { failed, registered: register }).catch((reason: string) => {
      failed(reason);
      throw reason;
    });
    if (end.aborted) return this.video.stop();
    this.isOn.set(true);
    void this.push.follow(register, end);
  }

  private inTurn(work: () => Promise<void>): Promise<void> {
    const done = this.turn.then(work);
    this.turn = done.catch(() => undefined);
    return done;
  }

  private async settings() {
    return readParameters(SETTINGS, (await this.profile.getParametri()).parametri);
  }

  private iconAddress(): string {
    const { default_base_url } = this.endpoint.getCurrentEndpoint();
    return `${default_base_url}/assets/banche/${this.istituto.getAbi()}/default/images/logoBandyer.png`;
  }
}

/**
 * Stops the video support when the session ends. In mode "S", also starts the support whenever the home page opens,
 * unless it is already on.
 */
export const followSession: SessionTask = ({ end }) => {
  const support = inject(SupportoBandyerService);
  const navigation = inject(Navigation);
  let isStarting = false;
  const start = async () => {
    if (isStarting || support.isOn()) return;
    isStarting = true;
    try {
      if ((await support.mode()) === 'S' && !end.aborted) await support.init();
    } catch (error) {
      logError('The video support could not start', error);
    }
    isStarting = false;
  };
  end.addEventListener('abort', () => void support.logout());
  effect(() => {
    if (navigation.currentState() === 'logged.home') untracked(() => void start());
  });
};
