import type { HttpRequest } from '@angular/common/http';
import type { Visit } from '@/demo/demo-part';
import { asRecord, recordOf } from '../client/trading-client';
import type { Position } from '../markets/position';
import type { OrderRequest } from '../new-order/order-request';
import type { Order } from '../orders/order';
import type { AdvancedParameters, OrderParameters } from '../orders/order-parameters';
import { Traded, quoteOf } from './quote-answers';

interface Kept extends Order {
  readonly dossier: number;
}

const SENT = 'securities orders';
const REVOKED = 'securities orders taken back';
/** An order for the bank's own shares requires all documents to be read. */
const OWN = 'Kastrel';
/** Ids from this one on aren't used by other orders of the demo. */
const FIRST_ID = 88104200;

/**
 * The customer's securities and orders, with this visit's changes. `made` is the order request that the HTTP request
 * refers to, if any.
 */
export async function ordersAnswer(
  { method, url, params }: HttpRequest<unknown>,
  made: unknown,
  { notes, read }: Visit,
  instruments: readonly Traded[],
): Promise<unknown> {
  const [, account = '', what = '', id = '', action = '', isin = ''] = url
    .split('/trading2/')[1]!
    .split('/')
    .map(decodeURIComponent);
  const shareOf = (code: unknown) => instruments.find(({ codiceIsin }) => codiceIsin === code)!;
  const positions = async () => {
    const dossiers = (await read('dossier')) as readonly {
      readonly id: number;
      readonly saldiTitoli: readonly Position[];
    }[];
    return dossiers.find((one) => `${one.id}` === account)?.saldiTitoli ?? [];
  };
  const sent = (notes.get(SENT) ?? []) as readonly Kept[];
  const revoked = (notes.get(REVOKED) ?? []) as readonly string[];

  switch (what) {
    case '':
      return undefined;
    case 'situazioneTitoli':
      return asRecord('situazioneTitoli', { saldiTitoli: await positions() });
    case 'ordini':
    case 'ordiniTitoli': {
      if (method === 'POST') return Number(id);
      const all = [...sent, ...((await read('ordini')) as readonly Kept[])]
        .filter(({ dossier }) => `${dossier}` === account)
        .map((order) =>
          revoked.includes(`${order.idOrdine}`) ? { ...order, stato: 'RA', revocabile: 'false' } : order,
        );
      return what === 'ordini'
        ? all.map((order) => asRecord('ordine', order))
        : all
            .filter(({ codiceIsin }) => codiceIsin === id)
            .map((order) => asRecord('ordine', ofShare(order)));
    }
    case 'titoli': {
      if (action === 'ordineParametriAvanzatiIsin') {
        const markets = (await read('ordine-parametri-avanzati-isin')) as Readonly<
          Record<string, AdvancedParameters>
        >;
        return asRecord('ordineParametri', { parametriAvanzati: markets[params.get('mercatoSelezionato')!] });
      }
      const share = shareOf(isin);
      const position = (await positions()).find(({ codiceIsin }) => codiceIsin === isin);
      return asRecord('ordineParametri', {
        ...((await read('ordine-parametri-isin')) as OrderParameters),
        descTitolo: share.desc,
        codiceIsin: isin,
        saldoTitolo: position?.quantita ?? '0',
        quotazioni: quoteOf(share),
      });
    }
    case 'ordineRevocaRichieste':
      if (action === 'autorizza') notes.set(REVOKED, [...revoked, id]);
      return {};
    default: {
      // An order request: complete it, or carry it out.
      const request = recordOf<OrderRequest>(made, 'ordineRichiesta');
      if (request) {
        const share = shareOf(request.codiceIsin);
        const { all, ...usual } = (await read('ordine-richieste-id')) as { readonly all: object };
        const data = new Date().toISOString();
        const controvalorePresunto = worth(request, share);
        const more = { ...usual, ...(share.desc === OWN && all) };
        return asRecord('ordineRichiesta', { ...request, ...more, data, controvalorePresunto });
      }
      const given = made as OrderRequest | null;
      if (action === 'autorizza' && given?.codiceIsin) {
        const share = shareOf(given.codiceIsin);
        notes.set(SENT, [asOrder(given, share, Number(account), FIRST_ID + sent.length), ...sent]);
      }
      return undefined;
    }
  }
}

const ofShare = ({ data, segno, quantita, prezzoLimite, stato }: Order) => ({
  label: `${segno === 'A' ? 'Acquisto' : 'Vendita'} di ${quantita}`,
  data,
  prezzoStop: prezzoLimite,
  stato,
});

const worth = ({ quantita, prezzoLimite }: OrderRequest, { prezzo }: Traded) =>
  (Number(quantita) * Number(prezzoLimite || prezzo)).toFixed(2);

function asOrder(request: OrderRequest, share: Traded, dossier: number, idOrdine: number): Kept {
  const { codiceIsin, mercato, segno, quantita, prezzoLimitato, prezzoLimite, parametriAvanzati } = request;
  const controvaloreTotale = worth(request, share);
  return {
    dossier,
    idOrdine,
    data: new Date().toISOString(),
    dataScadenza: parametriAvanzati?.validitaDataScadenza,
    descTitolo: share.desc,
    codiceIsin,
    mercato,
    segno,
    quantita,
    quantitaEseguita: '0',
    prezzoLimitato,
    prezzoLimite,
    controvaloreTotale,
    controvaloreTotaleDivisa: controvaloreTotale,
    divisa: 'EUR',
    stato: 'IN',
    revocabile: 'true',
  };
}
