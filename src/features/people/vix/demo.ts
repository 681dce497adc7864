import type { DemoPart, DemoRequest } from '@/demo/demo-part';
import type { MemberParameters, Transfer, TransferRequest } from './vix';

const HB = 'kastrel.hb.ws.p2pvix';
/** Function code of a transfer. */
const CODE = 'P2PELENCO';
const MEMBERSHIP = 'phone payments';

interface Sent extends TransferRequest {
  readonly idRichiesta: number;
}

/** A transfer made during the visit. */
interface Paid extends Transfer {
  readonly id: number;
  readonly contoAddebito?: number;
}

const transfer: DemoRequest<Sent> = {
  functionCode: CODE,
  complete: () => ({ commissioni: 0 }),
  toOrder: ({ idRichiesta: id, cellulareDest, importo, selectedIdRapporto }, _, accounts): Paid => {
    const from = accounts.find((account) => `${account.id}` === `${selectedIdRapporto}`);
    return {
      id,
      contoAddebito: from?.id,
      p2PTransId: `P2P${8100 + id}`,
      timestamp: new Date().toLocaleString('sv-SE', { timeZone: 'Europe/Rome' }).replace(' ', 'T'),
      state: 'EXECUTED',
      amount: -Number(importo),
      currency: 'EUR',
      recipientAlias: cellulareDest,
      rapporto: { codiceIban: from?.iban },
    };
  },
};

export const demo: DemoPart = {
  rules: `
GET    VIX_PARAMETRI hbws/p2pvix/account/parametri vix-parametri
GET    VIX_TRANSACTION_PARAMETRI hbws/p2pvix/transaction/parametri vix-transaction-parametri
GET    VIX_TRANSACTION_ELENCO hbws/p2pvix/transaction/elenco vix-transaction-elenco
`,
  requests: { [`${HB}.transaction.p2PTransactionRichiesta`]: transfer },
  bookings: {
    [CODE]: {
      causale: 'P2',
      origin: '98',
      verb: 'Pagamento al cellulare',
      category: 95,
      read: (order: Paid) => ({
        account: order.contoAddebito,
        amount: -Number(order.amount),
        party: order.recipientAlias,
        reference: order.p2PTransId,
      }),
    },
  },
  answer: async ({ method, url }, answer, { notes, read, sent }) => {
    const [, path = ''] = /\/p2pvix\/(.+)$/.exec(url) ?? [];
    const type = `${HB}.transaction.p2PTransactionData`;
    if (path === 'transaction/elenco') {
      const known = answer as readonly Readonly<Record<string, Transfer>>[];
      const all = known.map((one) => one[type]!);
      const own = all.find(({ amount }) => Number(amount) < 0);
      const paid = sent.filter(({ code }) => code === CODE).map(({ order }) => order as Paid);
      return [
        ...paid.map((one) => ({
          [type]: {
            ...one,
            senderAlias: own?.senderAlias,
            senderNickname: own?.senderNickname,
            recipientNickname: all.find(({ recipientAlias }) => recipientAlias === one.recipientAlias)
              ?.recipientNickname,
          },
        })),
        ...known,
      ];
    }
    if (!path.startsWith('account/')) return undefined;

    const key = `${HB}.account.p2PAccount`;
    const file = (await read('vix-parametri')) as Readonly<Record<string, MemberParameters>>;
    const member = { ...file[`${key}Parametri`], ...(notes.get(MEMBERSHIP) as MemberParameters | undefined) };
    if (path === 'account/parametri') return { [`${key}Parametri`]: member };
    const isLeaving = path.includes('cancellazione');
    if (path.endsWith('/autorizzazione')) {
      const now = isLeaving
        ? { stato: 'Nuovo', displayName: null }
        : { ...(answer as object), stato: 'Modifica' };
      notes.set(MEMBERSHIP, now);
    } else if (method === 'GET') {
      const name = `${key}Richiesta${isLeaving ? 'Cancellazione' : ''}`;
      const asked = { ...member, ...(answer as Readonly<Record<string, MemberParameters>>)[name] };
      const rapporto = [asked.rapporti ?? []]
        .flat()
        .find(({ idRapporto }) => `${idRapporto}` === `${asked.selectedIdRapporto}`);
      return { [name]: { ...asked, rapporto } };
    }
    return undefined;
  },
};
