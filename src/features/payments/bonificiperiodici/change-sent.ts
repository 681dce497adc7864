import { Injector } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NotifyService } from '@/kit/overlays/notify-service';
import {
  BonificiPeriodiciFunzioniServices,
  StandingOrderChange,
} from './bonifici-periodici-funzioni-services';
import { BonificiPeriodiciServices } from './bonifici-periodici-services';
import type { StandingOrder } from './standing-order';

/** State of the order after each change. */
const STATES: Readonly<Record<StandingOrderChange, string>> = { sospendi: 'S', riattiva: 'A', revoca: 'R' };

/** Changes an order that has just been sent. Resolves with the updated order, or undefined if it wasn't changed. */
export async function changeSent(
  action: StandingOrderChange,
  order: StandingOrder,
  injector: Injector,
): Promise<StandingOrder | undefined> {
  const parameters = await injector
    .get(BonificiPeriodiciServices)
    .getParametri()
    // If this request fails, it opens no popup itself.
    .catch(() => void injector.get(NotifyService).showAlertErrore());
  const changes = injector.get(BonificiPeriodiciFunzioniServices);
  if (!parameters || !(await changes.azione(action, order, parameters.parametri))) return undefined;
  const statoDisposizione = STATES[action];
  const descrizioneStato = injector
    .get(TranslateService)
    .instant(`bonificiperiodici.stati.${statoDisposizione}`);
  return { ...order, disposizione: { ...order.disposizione, statoDisposizione, descrizioneStato } };
}
