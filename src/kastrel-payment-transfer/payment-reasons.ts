import { TranslateService } from '@ngx-translate/core';
import { translate as textOr } from '../kastrel-core/utility/utility';
import { ParametriSepa } from './bonifico';

/** A payment reason as the picker shows it. */
export interface Reason {
  /** Its code. */
  readonly id: string;
  readonly label: string;
  readonly descrizione: string;
  readonly naturaMovimento: string;
  readonly principale: boolean;
}

/** Tax relief has a screen of its own. */
const TAX_RELIEF = ['FISC', 'FIS1', 'FIS2', 'FIS3'];

/** The reasons of an ordinary ("SCT") or an instant transfer ("SCI"), less those that the bank leaves out. */
export function paymentReasons(
  { motivazioniPagamento = [], parametri }: ParametriSepa,
  naturaMovimento: string,
  translate: TranslateService,
): Reason[] {
  const excluded = TAX_RELIEF.concat((parametri['DEFAULT.BONIFICOSEPA.ESCLUDIMOTIVAZIONE'] as string) ?? []);
  return motivazioniPagamento
    .filter((reason) => reason.naturaMovimento === naturaMovimento && !excluded.includes(reason.codice))
    .map(({ codice, descrizione, principale = false }) => ({
      id: codice,
      label: textOr(
        translate,
        `dispositiva.bonifico.bonifico_sepa.lbl.bonificoitalia_motivazione${codice}`,
        descrizione,
      ),
      descrizione,
      naturaMovimento,
      principale,
    }));
}
