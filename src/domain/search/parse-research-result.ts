import { Day, toDay } from '@/core/formats/dates';
import { parseAmount } from '@/core/formats/money';
import { plainIban } from '@/core/formats/text-filters';
import type { StateName } from '@/core/navigation/states';
import { FUNCTION_TABLE, SearchForm, mappingCodiceFunzioneRouting } from '@/orders/functions/function-table';

/** What the bank's search engine found in a sentence. */
export interface SearchAttributes {
  /** Such as "50,00 euro". */
  readonly prsImporti?: readonly string[];
  /** Such as "31/12/2026". Two dates are a period. */
  readonly prsDate?: readonly string[] | null;
  /** The words of a name. */
  readonly prsNomiPropri?: readonly string[];
  readonly prsDivise?: readonly string[];
  readonly prsIban?: readonly string[];
  readonly prsNumeriTelefono?: readonly string[];
  readonly prsEmails?: readonly string[];
  readonly prsCausale?: string;
  /** Kinds of movement. */
  readonly tipologiaMovimento?: readonly unknown[];
}

export interface SearchResponse {
  readonly appSearchResponse?: {
    /** A function code, or another code such as "DISAMBIGUARE" if no operation was found. */
    readonly opCode: string;
    readonly operationAttributes?: SearchAttributes | null;
  };
}

/** The screen for what the customer wants to do, and the data that prefills its form. */
export interface SearchRequest {
  /** Undefined if the search can't prefill the form. */
  readonly codiceFunzione?: string;
  readonly payload?: object;
  readonly stateToGo?: StateName;
}

export function parseResearchResult(body?: SearchResponse | null): SearchRequest {
  const { opCode = '', operationAttributes } = body?.appSearchResponse ?? {};
  const stateToGo = mappingCodiceFunzioneRouting(opCode);
  const form = FUNCTION_TABLE[opCode]?.search;
  return form
    ? { codiceFunzione: opCode, payload: payloadOf(form, operationAttributes ?? {}), stateToGo }
    : { stateToGo };
}

/** The values found, under the names of the form's fields. */
function payloadOf(form: SearchForm, found: SearchAttributes): object {
  const importo = amountOf(found.prsImporti?.[0]);
  const nome = found.prsNomiPropri?.join(' ') || undefined;
  const date = datesOf(found.prsDate ?? []);
  const iban = plainIban(found.prsIban?.[0]);
  const others = {
    // In a bill, the day found is its due date.
    [form === 'bill' ? 'dataScadenza' : 'dataEsecuzione']: date,
    divisa: found.prsDivise?.[0],
    ibanBeneficiario: iban,
    email: found.prsEmails?.[0],
    causale: found.prsCausale || undefined,
  };
  const payment = { ...others, importo, nomeBeneficiario: nome };
  switch (form) {
    case 'sepaTransfer':
      return { ...payment, motivazionePagamento: 'ORDI', naturaMovimento: 'SCT' };
    case 'standingOrder':
      return {
        ...others,
        ordinante: {},
        beneficiario: { anagrafica: nome, codiceIban: iban },
        disposizione: { importoBase: importo },
      };
    case 'postalBulletin':
      return { ...others, importo, intestatario: nome, dataPagamento: date };
    case 'topUp':
      return { ...payment, numeroCellulare: found.prsNumeriTelefono?.[0] };
    case 'movements':
      return { ...payment, gruppi: found.tipologiaMovimento?.length ? found.tipologiaMovimento : undefined };
    case 'payment':
    case 'bill':
      return payment;
  }
}

/** The number at the start of the text; undefined if there is none, or if it could be read in two ways. */
function amountOf(text = ''): number | undefined {
  return parseAmount(/^\d+(?:[.,]\d+)*/.exec(`${text}`.trim())?.[0] ?? '') ?? undefined;
}

function datesOf(texts: readonly string[]): Day | { startDate?: Day; endDate?: Day } | undefined {
  const [startDate, endDate] = texts.map((text) => toDay(text.split('/').reverse().join('-')) ?? undefined);
  return texts.length > 1 ? { startDate, endDate } : startDate;
}
