import { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { Ricarica } from './ricarica';

const actions: OrderActions<Ricarica> = {
  stampa: {
    path: '/ricaricacellulare/stampa/dettaglio',
    key: ({ idOperazione, codiceRapporto, codiceSia, dataContabile }) => ({
      idOperazione,
      codiceRapporto,
      gestore: codiceSia,
      dataInizio: dataContabile,
      dataFine: dataContabile,
    }),
  },
  outcome: ({ id, codiceRapporto, codiceSia }) => ({ stampa: !!(id && codiceRapporto && codiceSia) }),
};

export const topUpActions: OrderActionTable = { RICARICACELLULARE: actions };
