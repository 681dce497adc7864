import { bool, number, text } from '@/core/session/parameters';

/** How much the customer may spend, what he has spent of it and what is left, in euros. */
export interface Limiti {
  readonly maxGiornaliero: number;
  readonly utilizzatoGiornaliero: number;
  readonly residuoMaxGiornaliero: number;
  /** Some banks name none. */
  readonly maxMensile: number | null;
  readonly utilizzatoMensile: number;
  readonly residuoMaxMensile: number;
  /** Function codes. */
  readonly serviziSoggetti?: readonly string[] | null;
}

const amount = (name: string) => number(`LIMITIOPERATIVIDISPO.IMPORTO${name}`, 0);

export const LIMIT_SETTINGS = {
  canChange: bool('pulsante.imposta.visibile'),
  /** Function code that a change is approved under. */
  funzione: text('FUNZIONE', 'LIMITIOPERATIVIDISPO'),
  minGiorno: amount('MINGIORNO'),
  maxGiorno: amount('MAXGIORNO'),
  stepGiorno: amount('STEPGIORNO'),
  minMese: amount('MINMESE'),
  maxMese: amount('MAXMESE'),
  stepMese: amount('STEPMESE'),
};
