import type { Order, OrderParameters } from '@/orders/order/order';

export const MAX_REASON_NUMBER = 10;

export type Flag = 'S' | 'N';
export type Sezione = 'ER' | 'RG' | 'EL';

/** The yes/no fields of a tax, with the text keys of their labels. */
export const FLAGS = [
  { name: 'ravvedimento', label: 'f24.ravv' },
  { name: 'acconto', label: 'f24.acc' },
  { name: 'immobiliVariati', label: 'f24.var' },
  { name: 'saldo', label: 'f24.saldo' },
] as const;

type Amount = number | string | null;

/** One tax to pay. */
export interface F24Row {
  readonly sezione: Sezione | null;
  readonly codiceTributo: string | null;
  readonly codiceEnte: string | null;
  readonly ravvedimento: Flag;
  readonly immobiliVariati: Flag;
  readonly acconto: Flag;
  readonly saldo: Flag;
  readonly numeroImmobili: number | null;
  readonly rateazione?: string | null;
  readonly annoRiferimento: number | null;
  readonly detrazione: Amount;
  readonly importoDebito: Amount;
  readonly importoCredito: Amount;
}

export interface Contribuente {
  readonly codiceFiscale?: string | null;
  /** Whether the tax year differs from the calendar year. */
  readonly annoImpostaSolare?: boolean | null;
  /** Tax code of the person who pays for the taxpayer, such as a guardian, and the code of their role. */
  readonly codiceFiscaleTutore?: string | null;
  readonly codiceIdentificativoCFTutore?: string | null;
  readonly datiAnagrafici?: {
    readonly cognome?: string | null;
    readonly nome?: string | null;
    readonly dataNascita?: string | null;
    readonly sesso?: 'M' | 'F' | null;
    readonly comune?: string | null;
    readonly provincia?: string | null;
  } | null;
}

/** Identifies a form that has been forwarded to the tax office. */
export interface F24Invio {
  readonly dataInvio?: string | null;
  readonly progressivoDelegaInvio?: string | number | null;
  readonly progressivoInvio?: string | number | null;
}

interface F24SP extends F24Invio {
  readonly importoCommissioni?: number | null;
  readonly progressivoInserimento?: string | number | null;
  readonly annoRiferimento?: string | number | null;
}

interface F24DelegheRB extends F24Invio {
  readonly dataDelega?: string | null;
  readonly flagSezione?: string | null;
  readonly progressivoTecnico?: string | number | null;
  readonly provenienzaMovimento?: string | number | null;
}

/** The simplified tax form. One of two back offices processes it, each with its own block of fields. */
export interface F24 extends Order {
  readonly tipologia?: string | null;
  readonly codiceRapporto?: number;
  readonly codiceAzienda?: string | null;
  readonly codiceCAB?: string | null;
  readonly dataOperazione?: string | null;
  readonly saldoFinale?: Amount;
  readonly contribuente?: Contribuente | null;
  readonly semplificato?: {
    readonly codiceUfficio?: string | null;
    readonly codiceAtto?: string | null;
    readonly identificativoOperazione?: string | null;
    readonly righe?: readonly Partial<F24Row>[] | null;
  } | null;
  readonly campiF24SP?: F24SP | null;
  readonly campiF24DelegheRB?: F24DelegheRB | null;
  readonly tipoDisposizione?: string | null;
  readonly revocabile?: boolean | null;
  readonly annullabile?: boolean | null;
  /** Number under which the payment is registered. Without it there is no receipt. */
  readonly iud?: string | number | null;
}

export interface F24Parameters extends OrderParameters {
  readonly parametri: OrderParameters['parametri'] & {
    /** "F24SP" if the back office expects `campiF24SP`, anything else if it expects `campiF24DelegheRB`. */
    readonly FUNZIONE?: string;
  };
}
