import { runInInjectionContext } from '@angular/core';
import { hourglassOutline, listOutline } from 'ionicons/icons';
import { Navigation } from '@/core/navigation/navigation';
import { showList } from '@/kit/list/show-list';
import { ModalService } from '@/kit/overlays/modal-service';
import type { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { Deposit } from './deposit';
import { DepositProduct, DepositSwitches, PRODUCTS } from './products';

/** A deposit that was just bought, with the switches from the bank's parameters. */
type SentDeposit = Deposit & Partial<DepositSwitches>;

const actions = (product: DepositProduct): OrderActions<SentDeposit> => ({
  outcome: (deposit, injector) => {
    const { contoAddebito, numeroOperazione, isRevocabile, bloccaEstinzioneAnt, vediLog } = deposit;
    const end = {
      label: `${product.texts}.btn.estingui`,
      icon: hourglassOutline,
      disabled: !isRevocabile && !numeroOperazione,
      // In place of this screen: going back would only lead to an empty purchase form.
      run: () => injector.get(Navigation).redirectTo(product.states.estinzione, { dettagliVincolo: deposit }),
    };
    const log = {
      label: `${product.texts}.btn.visualizzaLog`,
      icon: listOutline,
      run: async () => {
        const [{ depositLog }, { TimeDepositServices }] = await Promise.all([
          import('./deposit-log'),
          import('./time-deposit-services'),
        ]);
        const services = runInInjectionContext(injector, () => new TimeDepositServices(product));
        const read = () => services.getLog(contoAddebito);
        await showList(injector.get(ModalService), depositLog(product.texts, read));
      },
    };
    return {
      nuovo: product.states.acquisto,
      ripeti: false,
      oneClick: false,
      azioni: [...(bloccaEstinzioneAnt ? [] : [end]), ...(vediLog ? [log] : [])],
    };
  },
});

export const depositActions: OrderActionTable = Object.fromEntries(
  PRODUCTS.map((product) => [product.codes.acquisto, actions(product)]),
);
