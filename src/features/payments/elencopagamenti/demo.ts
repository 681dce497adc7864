import type { DemoPart, Visit } from '@/demo/demo-part';
import type { Payment, PaymentDetail, PaymentQuery } from './payment';

/** The list's codes for the kinds of order, by function code. */
export const KINDS: Readonly<Record<string, string>> = {
  BONIFICOSEPA: 'bonificoOrdinario',
  BONIFICOGIRO: 'bonificoGiroconto',
  BONIFICOFISCALE: 'bonificoFiscale',
  BONIFICOBIR: 'bonificoBir',
  BONIFICOESTERO: 'bonificoEstero',
  CARTACONTODISPOCATEGORIE: 'cartaRicaricabile',
  RICARICACELLULARE: 'ricaricheCellulare',
  F24SEMPLIFICATO: 'semplificato',
  BOLLETTINOPOSTALESSB: 'bollettinoPostale',
  BOLLETTINOBANCARIO: 'freccia',
  BOLLETTINOBANCARIOSP: 'freccia',
  PAGMAV: 'mav',
  PAGMAVSP: 'mav',
  PAGRAV: 'rav',
  PAGRAVSP: 'rav',
  PAGACI: 'bolloAci',
  EBILLING: 'cbill',
};

/** A payment in the demo's files. The list returns `dettaglio` only for some kinds. */
interface KnownPayment extends Payment {
  readonly id: string;
  readonly codiceRapporto?: number;
  readonly dettaglio: PaymentDetail;
}

/** The payments made during this visit. */
function ofVisit({ sent, isRevoked }: Visit): KnownPayment[] {
  const now = new Date().toLocaleDateString('sv-SE', { timeZone: 'Europe/Rome' });
  return sent
    .filter(({ code }) => code in KINDS)
    .map(({ code, order, account, amount, day }) => {
      const { id, revocabile } = order as { readonly id: number; readonly revocabile?: boolean };
      const isLater = (day ?? '').slice(0, 10) > now;
      return {
        id: `${code}-${id}`,
        codiceRapporto: account,
        tipo: KINDS[code]!,
        tipoDisposizione: code,
        servizioProvenienza: 'MB',
        stato: isRevoked(id) ? 'REVOCATO' : isLater ? 'AUTORIZZATO' : 'PAGATO',
        dataPrenotazione: now,
        uscite: amount,
        dettaglio: {
          disposizione: order,
          tipoDisposizione: code,
          ripetibile: true,
          operazioneOneClick: true,
          annullabile: revocabile !== false && !isRevoked(id),
        },
      };
    });
}

function isWanted(payment: KnownPayment, asked: PaymentQuery & { readonly codiceRapporto: number }): boolean {
  const { codiceRapporto, dataDa, dataA, importoDa, importoA, stato, tipologie } = asked;
  const { dataPrenotazione, uscite } = payment;
  const text = JSON.stringify(payment.dettaglio.disposizione).toLowerCase();
  return (
    payment.codiceRapporto === codiceRapporto &&
    `${dataPrenotazione}` >= (dataDa ?? '') &&
    `${dataPrenotazione}` <= (dataA ?? '9') &&
    Number(uscite) >= Number(importoDa ?? 0) &&
    Number(uscite) <= Number(importoA ?? Infinity) &&
    (!stato.length || stato.includes(`${payment.stato}`.toLowerCase())) &&
    (!tipologie.length || tipologie.includes(payment.tipo)) &&
    [asked.paroleChiave, asked.codiceFiscale].every((words) => text.includes(words?.toLowerCase() ?? ''))
  );
}

export const demo: DemoPart = {
  rules: `
GET    ELENCO_PAGAMENTI_PARAMETRI ~/elencopagamenti/parametri elenco-pagamenti-parametri
POST   ELENCO_PAGAMENTI ~/elencopagamenti elenco-pagamenti
`,
  answer: ({ method, url, body }, answer, visit) => {
    if (method !== 'POST' || !/\/elencopagamenti(\/dettaglio)?$/.test(url)) return undefined;
    const known = (answer as readonly KnownPayment[]).map((payment) => {
      const { id } = payment.dettaglio.disposizione as { readonly id: number };
      return payment.dettaglio.annullabile && visit.isRevoked(id)
        ? { ...payment, stato: 'REVOCATO', dettaglio: { ...payment.dettaglio, annullabile: false } }
        : payment;
    });
    const payments = [...ofVisit(visit), ...known];
    return url.endsWith('/dettaglio')
      ? payments.find(({ id }) => id === (body as KnownPayment).id)?.dettaglio
      : payments
          .filter((payment) => isWanted(payment, body as PaymentQuery & { readonly codiceRapporto: number }))
          .map(({ dettaglio, ...payment }) =>
            // Only transfers include their order in the list. For other kinds, the detail view requests it.
            payment.tipo.startsWith('bonifico') ? { ...payment, dettaglio } : payment,
          );
  },
};
