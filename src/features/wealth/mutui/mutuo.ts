import type { ServerDate } from '@/core/formats/dates';
import type { Amount } from '@/core/formats/number-format';

/** An account may have several loans, told apart by progressive numbers. A single loan has the number 0. */
export interface LoanKey {
  readonly codiceRapporto: number;
  readonly progressivoRapporto: number | string;
}

export interface Mutuo {
  readonly codiceRapporto: string;
  readonly progressivoRapporto?: number | string | null;
  readonly dataStipula?: ServerDate;
  readonly importoStipula?: Amount;
  readonly capitaleResiduo?: Amount;
  readonly importoProssimaScadenza?: Amount;
  readonly dataProssimaScadenza?: ServerDate;
  readonly tassoCorrente?: Amount;
  readonly taeg?: Amount;
  readonly formaTecnica?: string | null;
  readonly periodicita?: string | null;
  readonly importoRateResidue?: Amount;
  readonly numeroRateResidue?: number | string | null;
  readonly importoRateInMora?: Amount;
  readonly numeroRateInMora?: number | string | null;
}

export interface Rata {
  readonly data?: ServerDate;
  readonly numeroRata?: number | string | null;
  /** "PAGATA", "RESIDUA", "MORA" or another code. */
  readonly stato?: string | null;
  readonly importo?: Amount;
  readonly debitoResiduo?: Amount;
  readonly capitale?: Amount;
  readonly interessi?: Amount;
  readonly oneriRata?: Amount;
}

export interface Garanzia {
  readonly progressivo: number | string;
  readonly pratica: number | string;
  readonly codice?: string | null;
  readonly impiego?: string | null;
  readonly descrizioneTipo?: string | null;
  readonly descrizione?: string | null;
  readonly stato?: string | null;
  readonly divisa?: string | null;
  readonly importo?: Amount;
  readonly esposizione?: Amount;
}

export interface DettaglioGaranzia {
  readonly inizioValidita?: ServerDate;
  readonly fineValidita?: ServerDate;
  readonly solidarieta?: string | null;
  readonly percentuale?: Amount;
}

/** Public subsidy that pays a part of the loan. */
export interface Contributo {
  readonly numero?: number | string | null;
  readonly descrizioneStato?: string | null;
  readonly dataPagamento?: ServerDate;
  readonly importoContributo?: Amount;
  readonly divisa?: string | null;
  readonly dataScadenza?: ServerDate;
}

export interface DettaglioContributo {
  readonly codiceEnte?: string | null;
  readonly descrizioneEnte?: string | null;
  readonly importoTotale?: Amount;
  readonly rate?: readonly RataContributo[] | null;
}

interface RataContributo {
  readonly numeroRata?: number | string | null;
  readonly tipo?: string | null;
  readonly dataScadenza?: ServerDate;
  readonly importo?: Amount;
}
