import { bool, number, text } from '@/core/session/parameters';

/** Spending limits, the amounts already spent and the amounts left, in euros. */
export interface Limiti {
  readonly maxGiornaliero: number;
  readonly utilizzatoGiornaliero: number;
  readonly residuoMaxGiornaliero: number;
  /** Null if the bank sets no monthly limit. */
  readonly maxMensile: number | null;
  readonly utilizzatoMensile: number;
  readonly residuoMaxMensile: number;
  /** Codes of the functions that the limits apply to. */
  readonly serviziSoggetti?: readonly string[] | null;
}

const amount = (name: string) => number(`LIMITIOPERATIVIDISPO.IMPORTO${name}`, 0);

export const LIMIT_SETTINGS = {
  canChange: bool('pulsante.imposta.visibile'),
  /** Function code for the approval of a change. */
  funzione: text('FUNZIONE', 'LIMITIOPERATIVIDISPO'),
  minGiorno: amount('MINGIORNO'),
  maxGiorno: amount('MAXGIORNO'),
  stepGiorno: amount('STEPGIORNO'),
  minMese: amount('MINMESE'),
  maxMese: amount('MAXMESE'),
  stepMese: amount('STEPMESE'),
};
