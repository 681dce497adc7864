import { Rapporto } from '@/core/session/types';
import { Order, OrderParameters } from '@/orders/order/order';
import { OrderBrief } from '@/orders/order/order-kind';

/** Somebody named in a transfer besides its payer and payee. */
export interface Parte {
  readonly intestazione?: string | null;
  readonly indirizzo?: string | null;
  readonly comune?: string | null;
  readonly cap?: string | null;
  readonly provincia?: string | null;
  readonly paese?: string | null;
}

/** Data about the execution, most of which the server adds when it checks or executes the transfer. */
export interface DatiEsecuzioneBonifico {
  readonly cro?: string | null;
  readonly bic?: string | null;
  readonly urgente?: boolean | null;
  readonly denominazioneBanca?: string | null;
  readonly denominazioneSportello?: string | null;
  readonly importoCommissioni?: number | null;
  readonly importoTotale?: number | null;
  readonly dataAddebito?: string | null;
  readonly dataValuta?: string | null;
  readonly dataRegolamento?: string | null;
  readonly timestampInserimento?: string | null;
  readonly riferimentoOperazione?: string | null;
  readonly revocabile?: boolean | null;
}

/** Tax codes or VAT numbers of those involved in work with tax relief. */
export interface DatiFiscali {
  readonly beneficiario?: string | null;
  readonly amministratore?: string | null;
  /** The people who claim the relief. */
  readonly ordinanti?: readonly (string | null)[] | null;
}

/** A SEPA credit transfer, both as sent to the server's check and as returned by it. */
export interface Bonifico extends Order {
  readonly contoAddebitoIban?: string;
  /** "SCT" for an ordinary transfer, "SCI" for an instant one, "BIR" for a large amount. */
  readonly naturaMovimento?: string;
  /** Code of the payment reason. */
  readonly motivazionePagamento?: string;
  readonly nomeBeneficiario?: string | null;
  readonly idContattoBeneficiario?: string | number | null;
  readonly ibanBeneficiario?: string | null;
  readonly causale?: string | null;
  readonly dataEsecuzione?: string | null;
  readonly datiEsecuzioneBonifico?: DatiEsecuzioneBonifico | null;
  readonly riferimentoOrdinante?: string | null;
  readonly dettOrdi?: Parte | null;
  readonly perContoDi?: Parte | null;
  readonly datiFiscali?: DatiFiscali | null;
  /** Whether the order can still be revoked. */
  readonly annullabile?: boolean;
}

export interface Motivazione {
  readonly codice: string;
  readonly descrizione: string;
  readonly naturaMovimento: string;
  /** Selected by default. */
  readonly principale?: boolean;
}

export interface ParametriSepa extends OrderParameters {
  readonly motivazioniPagamento?: readonly Motivazione[] | null;
}

/** The parameters for a top-up of the card account. */
export interface ParametriRica extends ParametriSepa {
  readonly rapportiBeneficiario?: readonly { readonly rapporto?: Rapporto }[];
}

export function brief({
  nomeBeneficiario,
  ibanBeneficiario: payee,
  importo,
  dataEsecuzione,
  contoAddebito,
}: Bonifico): OrderBrief {
  return {
    title: nomeBeneficiario ?? '',
    payee,
    amount: importo,
    date: dataEsecuzione,
    account: contoAddebito,
  };
}

/** Clears the data about the execution, because the server keeps it for checked orders only. */
export function toDraft(order: Bonifico): Bonifico {
  return { ...order, datiEsecuzioneBonifico: null, statoDisposizione: null };
}

export function toOutcome(order: Bonifico): Bonifico {
  return { ...order, annullabile: !!order.datiEsecuzioneBonifico?.revocabile };
}
