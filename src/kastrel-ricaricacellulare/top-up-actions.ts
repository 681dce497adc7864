import { OrderActionTable, OrderActions } from '../kastrel-orders/functions/order-actions';

interface SentTopUp {
  readonly idOperazione?: string | number | null;
  readonly codiceRapporto?: number | null;
  /** The operator. */
  readonly codiceSia?: string | null;
  readonly dataContabile?: string | null;
}

const actions: OrderActions<SentTopUp> = {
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
};

export const topUpActions: OrderActionTable = { RICARICACELLULARE: actions };
