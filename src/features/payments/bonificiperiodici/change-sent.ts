import { Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  BonificiPeriodiciFunzioniServices,
  StandingOrderChange,
} from './bonifici-periodici-funzioni-services';
import { BonificiPeriodiciServices } from './bonifici-periodici-services';
import type { StandingOrder } from './standing-order';

/** The state that each change leads to. */
const STATES: Readonly<Record<StandingOrderChange, string>> = { sospendi: 'S', riattiva: 'A', revoca: 'R' };

/** Changes an order just sent. Resolves with it as it then stands, or with nothing when it was not changed. */
export async function changeSent(
  action: StandingOrderChange,
  order: StandingOrder,
  injector: Injector,
): Promise<StandingOrder | undefined> {
  const parameters = await injector
    .get(BonificiPeriodiciServices)
    .getParametri()
    .catch(() => undefined); // The popup of the failed call has said so.
  const changes = injector.get(BonificiPeriodiciFunzioniServices);
  if (!parameters || !(await changes.azione(action, order, parameters.parametri))) return undefined;
  const statoDisposizione = STATES[action];
  const descrizioneStato = injector
    .get(TranslateService)
    .instant(`bonificiperiodici.stati.${statoDisposizione}`);
  return { ...order, disposizione: { ...order.disposizione, statoDisposizione, descrizioneStato } };
}
