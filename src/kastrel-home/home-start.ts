import { Injectable, inject } from '@angular/core';
import { ModalService } from '../kastrel-kit/overlays/modal-service';
import { RootContext } from '../kastrel-core/root-context';
import { GlobalServices } from '../kastrel-core/session/global-services';
import { extractAdeguataVerifica } from './adeguata-verifica';
import { logError } from '../kastrel-core/utility/log-error';

/** What the arrival at the home sets off. The customer waits for none of it, and learns of no failure. */
@Injectable({ providedIn: 'root' })
export class HomeStart {
  private readonly global = inject(GlobalServices);
  private readonly loggedIn = inject(RootContext).loggedIn;
  private readonly modals = inject(ModalService);

  async run(): Promise<void> {
    if (!this.loggedIn()) {
      // The customer has left before the parameters came.
      return;
    }
    const { postInitEffettuata, controlloAdeguataVerificaEffettuato: controllo } = this.global;
    const tasks: Promise<void>[] = [];
    // These two once a session.
    if (!postInitEffettuata()) {
      postInitEffettuata.set(true);
      tasks.push(this.global.postInit().then(() => undefined));
    }
    if (!controllo()) {
      controllo.set(true);
      tasks.push(this.checkAdeguataVerifica());
    }
    for (const { status, reason } of (await Promise.allSettled(tasks)) as PromiseRejectedResult[]) {
      if (status === 'rejected') logError('Something at the start of the home has failed', reason);
    }
  }

  private async checkAdeguataVerifica(): Promise<void> {
    const customer = this.global.username();
    const verifica = extractAdeguataVerifica(await this.global.getProfiloUtente());
    // Another customer may have logged in meanwhile.
    const isSame = this.loggedIn() && this.global.username() === customer;
    if (isSame && (verifica.ContiCorrenti.length || verifica.TitoliFondi.length)) {
      await this.modals.show(() => import('./modal-rapporti-adv').then((m) => m.ModalRapportiADV), verifica);
    }
  }
}
