import type { TranslateService } from '@ngx-translate/core';

type Code = string | number | null | undefined;

/** Text of a code in the current language; empty for an unknown code. */
function textByCode(keys: Readonly<Record<string, string>>) {
  return (code: Code, translate: TranslateService): string => {
    const key = keys[`${code}`];
    return key ? translate.instant(key) : '';
  };
}

/** Name of a month; 1 is January. */
export const getMese = textByCode({
  1: 'generic.mesi.gennaio',
  2: 'generic.mesi.febbraio',
  3: 'generic.mesi.marzo',
  4: 'generic.mesi.aprile',
  5: 'generic.mesi.maggio',
  6: 'generic.mesi.giugno',
  7: 'generic.mesi.luglio',
  8: 'generic.mesi.agosto',
  9: 'generic.mesi.settembre',
  10: 'generic.mesi.ottobre',
  11: 'generic.mesi.novembre',
  12: 'generic.mesi.dicembre',
});

export const getTipoImporto = textByCode({
  F: 'bonificiperiodici.tipiImporto.fisso',
  V: 'bonificiperiodici.tipiImporto.variabile',
});
export const getTipoPeriodicita = textByCode({
  F: 'bonificiperiodici.tipiPeriodicita.fisso',
  V: 'bonificiperiodici.tipiPeriodicita.variabile',
});
export const getTipoData = textByCode({
  AC: 'bonificiperiodici.tipiData.accreditoBeneficiario',
  AD: 'bonificiperiodici.tipiData.addebitoOrdinante',
});
export const getTipoDisposizione = textByCode({
  N: 'bonificiperiodici.tipiDisposizione.numeroRate',
  R: 'bonificiperiodici.tipiDisposizione.finoArevoca',
  S: 'bonificiperiodici.tipiDisposizione.dataScadenza',
});
