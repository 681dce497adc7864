/*
 * Describes orders as calendar appointments. `APPOINTMENTS` holds a title for each function code,
 * with the rules for amount, note and day where they apply; `toldOf` picks the entry and applies
 * it to an order through a `field` function that reads one path as text. Kinds of order with the
 * same fields share their rules through the constants above the table.
 */
import { toDay } from '@/core/formats/dates';
import { getDeepKeyValue } from '@/core/utility/lists';
import type { Appuntamento } from '@/features/accounts/calendario/appuntamento';

/**
 * Gives an empty text for a missing field, which the `||` chains and the filter of the notes rely
 * on.
 */
type Field = (path: string) => string;

/** How to describe an order in the calendar. */
interface Told {
  readonly titolo: string;
  /** Path of the field with the amount. */
  readonly importo?: string;
  /**
   * Also gets the order itself, for parts such as lists that can't be read as one text.
   */
  readonly note?: (field: Field, order: object) => readonly string[];
  readonly data?: (field: Field) => string;
}

/**
 * Makes a note from plain paths. If an order has only `nomeBeneficiario` and `ibanBeneficiario`,
 * the transfer's note is `['Lucia', 'IT1', '']`, and `toldOf` drops the empty part.
 */
const fields =
  (...paths: readonly string[]) =>
  (field: Field) =>
    paths.map(field);

/**
 * Lacks the title, which the table adds for each kind of transfer.
 */
const TRANSFER = {
  importo: 'importo',
  note: fields('nomeBeneficiario', 'ibanBeneficiario', 'causale'),
  data: (field) => field('dataEsecuzione'),
} satisfies Partial<Told>;

const STANDING_ORDER: Told = {
  titolo: 'Bonifico periodico',
  importo: 'disposizione.importoBase',
  data: (field) => field('disposizione.dataPrimaRata'),
};

const BILL = {
  importo: 'importo',
  note: fields('numeroBollettino'),
  data: (field) => field('dataScadenza'),
} satisfies Partial<Told>;

const F24 = {
  importo: 'saldoFinale',
  note: fields('contribuente.datiAnagrafici.cognome', 'contribuente.datiAnagrafici.nome'),
  data: (field) => field('dataOperazione'),
} satisfies Partial<Told>;

const POSTAL_BULLETIN: Told = {
  titolo: 'Paga bollettino postale',
  importo: 'importo',
  note: fields('contoAddebito', 'esecutore', 'numeroBollettino', 'tipoDocumento'),
  // The first date that is filled in wins. `??` wouldn't do here, as a missing field is an empty
  // text and not null.
  data: (field) => field('dataEsecuzione') || field('dataPagamento') || field('dataInserimento'),
};

interface Shared {
  readonly condivisione?: readonly { canaleComunicazione: string; destinatario: string }[] | null;
}
const CODE = 'datiBollettino.codiceIdentificativo';
const BANK_BULLETIN: Told = {
  titolo: 'Paga bollettino freccia',
  importo: 'importo',
  // The two parts of the code are joined without a separator, so `A1` and `22` give `A122`. Each
  // sharing adds a part such as `SMS:333`; a null or missing list adds none.
  note: (field, { condivisione }: Shared) => [
    field('contoAddebito'),
    field(`${CODE}.codiceSia`) + field(`${CODE}.riferimentoCreditore`),
    ...(condivisione ?? []).map((one) => `${one.canaleComunicazione}:${one.destinatario}`),
  ],
  data: (field) => field('dataScadenza'),
};

/** By function code. */
const APPOINTMENTS: Readonly<Record<string, Told>> = {
  BONIFICOSEPA: { ...TRANSFER, titolo: 'Bonifico ordinario' },
  BONIFICOGIRO: { ...TRANSFER, titolo: 'Giroconto' },
  BONIFICOFISCALE: { ...TRANSFER, titolo: 'Bonifico agevolazione fiscale' },
  BONIFICOESTERO: { ...TRANSFER, titolo: 'Bonifico estero' },
  CARTACONTODISPOCATEGORIE: { ...TRANSFER, titolo: 'Ricarica Rorir&Izevu' },
  BONIFICOPERIODICO: STANDING_ORDER,
  BONIFICORIPETITIVO: STANDING_ORDER,
  CARTARICARICABILEDISPO: {
    titolo: 'Ricarica Carta prepagata',
    importo: 'importo',
    note: fields('descCarta'),
    data: (field) => field('dataOraCompilazione'),
  },
  RICARICACELLULARE: {
    titolo: 'Ricarica Cellulare',
    importo: 'taglioRicarica',
    note: fields('nomeGestore', 'numeroCellulare', 'nomeBeneficiario'),
    data: (field) => field('dataContabile'),
  },
  PAGMAV: { ...BILL, titolo: 'Paga Mav' },
  PAGRAV: { ...BILL, titolo: 'Paga Rav' },
  PAGACI: {
    titolo: 'Bollo Aci',
    importo: 'totaleAddebito',
    note: fields('tipoMezzo', 'identificativoMezzo'),
    data: (field) => field('utenza.scadenza'),
  },
  PAYPAL: {
    titolo: 'Pagamento Paypal',
    importo: 'importoAddebito',
    note: fields('emailDestinatario', 'codiceRapporto', 'causale'),
  },
  F24SEMPLIFICATO: { ...F24, titolo: 'F24 Semplificato' },
  F24STANDARD: { ...F24, titolo: 'F24 Standard' },
  F24ACCISE: { ...F24, titolo: 'F24 Accise' },
  F24IDENTIFICATIVI: { ...F24, titolo: 'F24 Identificativi' },
  BOLLETTINOPOSTALE: POSTAL_BULLETIN,
  BOLLETTINOPOSTALESSB: POSTAL_BULLETIN,
  BOLLETTINOPOSTALEB: POSTAL_BULLETIN,
  BOLLETTINOBANCARIO: BANK_BULLETIN,
  FRECCIA: BANK_BULLETIN,
  TIMEDEPOSITIACQUISTO: {
    titolo: 'Scadenza Time Deposit',
    note: (field) => [field('listino'), field('dataInizioScadenza') || field('dataFineScadenza')],
    data: (field) => field('dataInizioDecorrenza') || field('dataFineDecorrenza'),
  },
};

/** Title, amount, note and day of an order's appointment. The day is left out if the order has none. */
export function toldOf(code: string, order: object): Partial<Appuntamento> {
  // Numbers become text as well, so an amount of 0 is `'0'`, which counts as filled in and isn't
  // turned into null below.
  const field = (path: string) => `${getDeepKeyValue(order, path) ?? ''}`;
  // An unknown code gets a general title and no rules, hence a null amount, a null note and no
  // day.
  const { titolo, importo, note, data }: Told = APPOINTMENTS[code] ?? { titolo: 'Operazione' };
  // Entries without a `data` rule, such as `PAYPAL`, have no day. The spread below then adds no
  // `data` property at all, rather than an undefined one.
  const day = toDay(data?.(field));
  return {
    titolo,
    importo: importo && field(importo) ? Number(field(importo)) : null,
    note: note?.(field, order).filter(Boolean).join(', ') || null,
    ...(day && { data: day }),
  };
}
