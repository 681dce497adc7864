import { OrderActionTable, OrderActions } from '@/orders/functions/order-actions';
import type { Bonifico } from './bonifico';

const byId = ({ id }: Bonifico) => ({ idBonifico: id });
const printKey = (order: Bonifico): object => ({ ...byId(order), tipoReport: 'PDF' });

const print = (family: 'sepa' | 'esteri', key = printKey): OrderActions<Bonifico> => ({
  stampa: { path: `/bonifici/${family}/stampa/dettaglio`, key },
});
const revocable = (code: string): OrderActions<Bonifico> => ({
  ...print('sepa'),
  revoca: {
    code,
    key: byId,
    rows: ({ ibanBeneficiario, dataEsecuzione, datiEsecuzioneBonifico: dati }) => [
      { label: 'bonifico.ibanBeneficiario.label', value: ibanBeneficiario, format: 'iban' },
      // The details of a movement may only contain the day of settlement.
      dataEsecuzione
        ? { label: 'bonifico.dataEsecuzione.label', value: dataEsecuzione, format: 'day' }
        : { label: 'bonifico.dataRegolamento', value: dati?.dataRegolamento, format: 'day' },
    ],
  },
});

export const transferActions: OrderActionTable = {
  BONIFICOSEPA: revocable('BONIFICOSEPA_ANNULLO'),
  BONIFICOFISCALE: revocable('BONIFICOSEPA_ANNULLO'),
  BONIFICOGIRO: revocable('BONIFICOGIRO_ANNULLO'),
  BONIFICOBIR: print('sepa'),
  BONIFICOESTERO: print('esteri'),
  CARTACONTODISPOCATEGORIE: {
    ...print('sepa', (order) => ({
      ...printKey(order),
      motivazionePagamento: order.motivazionePagamento,
    })),
    outcome: () => ({ ripeti: false }),
  },
  // No actions: the customer continues on the partner's page.
  INSTANTINSURANCE: { outcome: () => null },
};
