import { ApplicationRef, Component, DestroyRef, inject } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { EnabledFunctions } from '../kastrel-orders/functions/enabled-functions';
import { FUNCTION_TABLE } from '../kastrel-orders/functions/function-table';
import { MenuRouting } from '../kastrel-domain-model/menu/menu-routing';
import { RubricaServices } from '../kastrel-domain-model/rubrica/rubrica-services';
import { BaseApi } from '../kastrel-core/http/base-api';
import { KDM_CONSTS } from '../kastrel-core/http/kdm-consts';
import { Navigation } from '../kastrel-core/navigation/navigation';
import { ModalService } from '../kastrel-kit/overlays/modal-service';
import { onRootEvent } from '../kastrel-core/root-context';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { ParameterMap } from '../kastrel-core/session/parameters';
import { applyPostlogin } from '../kastrel-core/session/postlogin-settings';
import { logError } from '../kastrel-core/utility/log-error';
import { WexaServices } from '../kastrel-domain-model/wexa-services';
import { MessaggiBloccantiServices } from '../kastrel-messaggi/messaggi-bloccanti-services';
import { SessionStart } from './session-start';
import { SideMenu } from './side-menu';
import { UserMenu } from './user-menu';

declare module '../kastrel-core/root-context' {
  interface RootEvents {
    /** The server offers the customer other functions than before. */
    getMenu: void;
  }
}

const USER = KDM_CONSTS.ABI_USER_URL_PREFIX;

interface CardlessWithdrawal {
  readonly returnCode?: number;
  /** 3 authorised, 4 to be paid out, 5 paid out. */
  readonly stato?: number;
  readonly letturaNotifica?: 'S' | 'N';
}

/**
 * The shell around the screens of a session. It comes with the first of them and goes with the last, so that
 * what it starts with is done once a login.
 */
@Component({
  selector: 'menu-ctrl',
  imports: [RouterOutlet],
  providers: [UserMenu],
  template: '<router-outlet (activate)="draw()" />',
})
export class MenuCtrl {
  private readonly api = inject(BaseApi);
  private readonly app = inject(ApplicationRef);
  private readonly functions = inject(EnabledFunctions);
  private readonly global = inject(GlobalServices);
  private readonly life = inject(DestroyRef);
  private readonly menu = inject(UserMenu);
  private readonly messages = inject(MessaggiBloccantiServices);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly routing = inject(MenuRouting);
  private readonly rubrica = inject(RubricaServices);
  private readonly sessionStart = inject(SessionStart);
  private readonly signing = inject(WexaServices);

  constructor() {
    onRootEvent('openLeftSideMenu', () => void this.openLeftSideMenu());
    onRootEvent('openAddressBook', ({ callback }) => void this.rubrica.openFromHeader(callback));
    onRootEvent('getMenu', () => void this.menu.reload());
    void this.start();
  }

  /** At once: else the browser may paint a new screen before its texts stand there, and all moves when they come. */
  protected draw(): void {
    queueMicrotask(() => this.app.destroyed || this.app.tick());
  }

  private async openLeftSideMenu(): Promise<void> {
    void this.menu.read();
    await this.modals.show(SideMenu, this.menu, { cssClass: 'side-menu', animated: false });
  }

  /** The screen can be used meanwhile, and one of these that fails keeps none of the others from happening. */
  private async start(): Promise<void> {
    const log = (error: unknown) => logError('Something at the start of the session has failed', error);
    this.readPostlogin()
      .then((parameters) => this.showBlockingMessages(parameters))
      .catch(log);
    await this.menu.read();
    this.checkDocumentSigning().catch(log);
    this.checkCardlessWithdrawal().catch(log);
  }

  private async readPostlogin(): Promise<ParameterMap> {
    const parameters: ParameterMap = await this.global.getPostlogin().catch(() => ({}));
    if (!this.life.destroyed) {
      this.global.postlogin.set(applyPostlogin(parameters));
      // Some entries depend on it.
      this.menu.hide([]);
      this.sessionStart
        .run(parameters)
        .catch((error: unknown) => logError('Something at the start of the session has failed', error));
    }
    return parameters;
  }

  private async showBlockingMessages(parameters: ParameterMap): Promise<void> {
    const withoutFunctions = String(parameters['POSTLOGIN.BLOCCANTI_ELIMINA'] ?? '').split(',');
    const messages = await this.messages.getBloccanti(withoutFunctions);
    if (this.life.destroyed) {
      return;
    }
    const { read, blocked } = await this.messages.show(messages);
    this.menu.hide(blocked.flatMap((code) => FUNCTION_TABLE[code]?.menu ?? []));
    if (read) {
      await this.menu.reload();
    }
  }

  private async checkDocumentSigning(): Promise<void> {
    const entry = 'menu.firmadocumenti';
    if (this.routing.leadsOn(entry)) {
      if ((await this.signing.getParameters()).abilitazione !== true) {
        this.menu.hide([entry]);
      }
    }
  }

  /** A cardless withdrawal that is under way shows at once, unless the customer has gone elsewhere by then. */
  private async checkCardlessWithdrawal(): Promise<void> {
    const screen = this.functions.checkAbilitazione('PRELIEVOCARDLESS');
    if (screen) {
      const { returnCode, stato, letturaNotifica } = await this.api
        .doGet<CardlessWithdrawal>(`${USER}/prelievocardless/verificaprelievi`)
        // The server refuses when there is none.
        .catch((): CardlessWithdrawal => ({}));
      const isPaidOutUnseen = stato === 5 && letturaNotifica === 'N';
      const isHome = this.navigation.currentState() === 'logged.home';
      if (isHome && returnCode === 220000 && (stato === 3 || stato === 4 || isPaidOutUnseen)) {
        await this.navigation.navigateTo(screen);
      }
    }
  }
}
