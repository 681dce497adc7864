import type { Booking, DemoPart, Visit } from '@/demo/demo-part';
import type { Cedola } from './coupon-plan';
import type { Deposit } from './deposit';

/** A deposit to simulate. `scaglioni` are the tiers of its price list, from the demo file. */
interface Simulated extends Deposit {
  readonly scaglioni: readonly (readonly [upTo: number, rate: number])[];
}

/** Function code of a purchase by the path of its product. */
const CODES: Readonly<Record<string, string>> = {
  timedeposit: 'TIMEDEPOSITIACQUISTO',
  timedepositcat: 'TIMEDEPOSITACQUISTOCAT',
};
const TAX = 0.26;
const SIMULATED = 'simulated time deposit';
/** Months between two coupons. */
const MONTHS = 6;

/** Net interest and tax, both in euros. `rate` is in per cent per year. */
function interest(amount: number, rate: number, months: number) {
  const gross = Math.round((amount * rate * months) / 12);
  const tax = Math.round(gross * TAX);
  return { net: (gross - tax) / 100, tax: tax / 100 };
}

/** The last coupon is paid when the deposit ends. */
function coupons(deposit: Deposit): readonly Cedola[] {
  const { importo, tassoOperazione, durata, dataScadenza } = deposit;
  const [year = 0, month = 0, day] = (dataScadenza ?? '').split('-').map(Number);
  const count = (durata ?? 0) / MONTHS;
  const { net, tax } = interest(importo ?? 0, tassoOperazione ?? 0, MONTHS);
  return Array.from({ length: count }, (_, index) => {
    const paid = new Date(Date.UTC(year, month - 1 - MONTHS * (count - 1 - index), day));
    return {
      dataScadenza: paid.toJSON().slice(0, 10),
      statoCedola: paid.getTime() < Date.now() ? 'S' : 'A',
      tassoCedola: tassoOperazione,
      interessiNetti: net,
      ritenutaFiscale: tax,
    };
  });
}

/** Deposits bought in this visit come first. Those ended early have the state "E". */
function depositsOf(code: string, listed: unknown, { sent, isRevoked }: Visit): readonly Deposit[] {
  const bought = sent
    .filter((order) => order.code === code)
    .map(({ order }): Deposit => {
      const deposit = order as Deposit;
      const { dataDecorrenza: dataDisposizione, importo, descrizione: listino } = deposit;
      return { ...deposit, listino, inviato: { dataDisposizione, importo } };
    });
  return [...bought, ...(listed as readonly Deposit[])].map((deposit) =>
    isRevoked(deposit.numeroOperazione!)
      ? { ...deposit, statoOperazione: 'E', isRevocabile: false }
      : deposit,
  );
}

type Asked = Pick<URLSearchParams, 'get'>;

function isAsked(deposit: Deposit, asked: Asked): boolean {
  const isWithin = (day: string | null | undefined, period: string) =>
    (asked.get(`${period}Da`) ?? '') <= day! && day! <= (asked.get(`${period}A`) ?? '9');
  return (
    `${deposit.contoAddebito}` === asked.get('codiceRapporto') &&
    deposit.statoOperazione === (asked.get('stato') ?? deposit.statoOperazione) &&
    isWithin(deposit.dataDecorrenza, 'dataDecorrenza') &&
    isWithin(deposit.dataScadenza, 'dataScadenza')
  );
}

const purchase: Booking<Deposit> = {
  causale: 'TD',
  origin: '45',
  verb: 'Apertura',
  category: 91,
  read: ({ contoAddebito: account, importo: amount, descrizione: party, id: reference }) => ({
    account,
    amount,
    party,
    reference,
  }),
};

export const demo: DemoPart = {
  rules: `
GET    TIMEDEPOSIT_PARAMETRI ~/timedeposit(cat)?/parametri timedeposit-parametri
GET    TIMEDEPOSIT_LISTINI ~/timedeposit(cat)?/listini timedeposit-listini
GET    TIMEDEPOSIT_BOZZE ~/timedeposit(cat)?/bozze timedeposit-bozze
GET    TIMEDEPOSIT_LISTA ~/timedeposit/(.+) timedeposit-lista
GET    TIMEDEPOSITCAT_LISTA ~/timedepositcat/(.+) timedepositcat-lista
`,
  answers: [
    {
      method: 'POST',
      url: /\/simula\/apertura .*"listino":"(\w+)"/,
      mock: 'timedeposit-simula-apertura-$1',
      sent: true,
    },
  ],
  checks: {
    '/simula/apertura': ({ id, importo, durata, scaglioni }: Simulated) => {
      const [, tassoOperazione = 0] = scaglioni.find(([upTo]) => !upTo || importo! <= upTo) ?? [];
      const { net: interessi, tax: ritenutaFiscale } = interest(importo!, tassoOperazione, durata!);
      return { numeroOperazione: id, tassoOperazione, interessi, ritenutaFiscale };
    },
  },
  bookings: Object.fromEntries(Object.values(CODES).map((code) => [code, purchase])),
  answer: ({ method, url, params }, answer, visit) => {
    const [, product = '', resource = ''] = /\/(timedeposit(?:cat)?)\/(\w+(?:\/\w+)?)$/.exec(url) ?? [];
    const code = CODES[product];
    if (!code) return undefined;
    if (resource === 'simula/apertura') visit.notes.set(SIMULATED, answer);
    if (method !== 'GET') return undefined;
    const account = params.get('codiceRapporto');
    const all = () => depositsOf(code, answer, visit);
    const ofAccount = () => all().filter(({ contoAddebito }) => `${contoAddebito}` === account);
    const one = () =>
      all().find(({ numeroOperazione: number }) => `${number}` === params.get('numeroOperazione'))!;
    const answers: Readonly<Record<string, () => unknown>> = {
      inviati: ofAccount,
      bozze: () => {
        const used = visit.sent.map(({ order }) => (order as Deposit).idBozzaCollegata);
        return (answer as readonly Deposit[]).filter(({ id }) => !used.includes(id));
      },
      lista: () => all().filter((deposit) => isAsked(deposit, params)),
      dettaglio: one,
      pianocedole: () => coupons(one()),
      simulapianocedole: () => coupons(visit.notes.get(SIMULATED) as Deposit),
      log: () =>
        ofAccount().map(({ dataDecorrenza, statoOperazione: stato, importo, numeroOperazione: numero }) => ({
          dataDecorrenza,
          stato,
          importo,
          numero,
        })),
      'simula/estinzione': () => {
        const deposit = one();
        visit.know(code, deposit);
        return { id: { codiceDisposizione: deposit.numeroOperazione } };
      },
    };
    return answers[resource]?.();
  },
};
