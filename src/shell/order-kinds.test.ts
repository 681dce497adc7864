import { readFileSync } from 'node:fs';
import { mergeDeep } from '@ngx-translate/core';
import type { DetailViews } from '@/domain/movement-detail/detail-views';
import { getDeepKeyValue } from '@/core/utility/lists';
import { OrderActions } from '@/orders/functions/order-actions';
import { allFeatures } from './all-features';

const ACTIONS: Readonly<Record<string, OrderActions>> = Object.assign(
  {},
  ...allFeatures.map(({ actions }) => actions),
);
const VIEWS: DetailViews = Object.assign({}, ...allFeatures.map(({ views }) => views));

const registered = { annoInserimento: 2027, progressivoInserimento: 41 };
const mav = {
  id: 9,
  contoAddebito: 7,
  datiPagamento: {
    dataScadenza: '2027-01-31',
    dataPrenotazione: '2027-01-04',
    chiaveQuietanza: registered,
  },
};
const rav = { ...mav, ...registered };
const sp = { progressivoInserimento: 5, annoRiferimento: 2027, dataInvio: 'd', progressivoInvio: 1 };
const f24 = { codiceRapporto: 7, tipologia: 'S', contribuente: { codiceFiscale: 'CF' } };
const entered = { ...f24, campiF24SP: { ...sp, progressivoDelegaInvio: 2 } };
const rb = { dataDelega: '2027-01-02', progressivoTecnico: 3, provenienzaMovimento: 'HB', dataInvio: 'd' };
const delegated = { ...f24, campiF24DelegheRB: { ...rb, progressivoDelegaInvio: 2, progressivoInvio: 1 } };

const enteredKey = { progressivoInserimento: 5, annoInserimento: 2027, codiceRapporto: 7, tipologia: 'S' };
const delegatedKey = {
  dataContabile: '2027-01-02',
  codiceFiscaleContribuente: 'CF',
  progressivoTecnico: 3,
  codiceRapporto: 7,
  provenienzaMovimento: 'HB',
};
const sent = { dataInvio: 'd', progressivoDelegaInvio: 2, progressivoInvio: 1 };
const f24Documents: [string, object, object][] = [
  ['F24SEMPLIFICATO', entered, { campiF24SP: { ...enteredKey, ...sent }, campiF24Deleghe: null }],
  ['F24SEMPLIFICATO', delegated, { campiF24Deleghe: { ...delegatedKey, ...sent }, campiF24SP: null }],
  ['F24ACCISE', delegated, { campiF24Deleghe: { ...delegatedKey, ...sent }, campiF24SP: null }],
];
const mandate = {
  schema: 'CORE',
  contoAddebito: 7,
  codiceMandato: 'M1',
  codiceIdentificativoCreditore: 'IT1',
  tipoRelazione: 'R',
};
const freccia = { datiPagamento: { chiaveQuietanza: { anno: 2027, numeroDocumento: 41 } } };

describe('the actions for a sent order', () => {
  it.each<[string, object, string, object]>([
    ['BONIFICOSEPA', { id: 3 }, 'BONIFICOSEPA_ANNULLO', { idBonifico: 3 }],
    ['BONIFICOFISCALE', { id: 3 }, 'BONIFICOSEPA_ANNULLO', { idBonifico: 3 }],
    ['BONIFICOGIRO', { id: 3 }, 'BONIFICOGIRO_ANNULLO', { idBonifico: 3 }],
    ['PAGMAV', mav, 'PAGMAVSP_ANNULLO', { codiceRapporto: 7, ...registered }],
    ['PAGMAVSP', mav, 'PAGMAVSP_ANNULLO', { codiceRapporto: 7, ...registered }],
    ['PAGRAV', rav, 'PAGRAVSP_ANNULLO', { rav: registered }],
    ['PAGRAVSP', rav, 'PAGRAVSP_ANNULLO', { rav: registered }],
    [
      'F24SEMPLIFICATO',
      entered,
      'F24_ANNULLO',
      { codiceRapporto: 7, revocaRequestSP: enteredKey, revocaRequestDeleghe: null },
    ],
    [
      'F24SEMPLIFICATO',
      { ...delegated, campiF24SP: {} },
      'F24_ANNULLO',
      { codiceRapporto: 7, revocaRequestSP: null, revocaRequestDeleghe: delegatedKey },
    ],
    [
      'BOLLETTINOPOSTALESSB',
      { contoAddebito: 7, scadenziereUnico: { anno: 2027, progressivo: 41 } },
      'BOLLETTINOPOSTALE_ANNULLO',
      { codiceRapporto: 7, ...registered },
    ],
    ['BOLLETTINOBANCARIOSP', mav, 'BOLLETTINOBANCARIOSP_ANNULLO', { freccia }],
    ['MANDATISDDDISPO', mandate, 'MANDATISDDDISPO_ANNULLO', { codiceRapporto: 7, mandatoSDD: mandate }],
  ])('revoke a %s %o with the function code %s', (code, order, revokeCode, key) => {
    const revoca = ACTIONS[code]?.revoca;
    expect(revoca?.code).toBe(revokeCode);
    expect(revoca?.key(order as never)).toEqual(key);
  });

  it.each([
    'F24ACCISE',
    'BONIFICOESTERO',
    'BONIFICOBIR',
    'CARTACONTODISPOCATEGORIE',
    'BOLLETTINOBANCARIO',
    'EBILLING',
  ])('cannot revoke a %s', (code) => expect(ACTIONS[code]?.revoca).toBeUndefined());

  const transfer = { idBonifico: 3, tipoReport: 'PDF' };
  const due = { codiceRapporto: 7, dataIniziale: '2027-01-31', dataFinale: '2027-01-31' };
  const booked = { codiceRapporto: 7, dataIniziale: '2027-01-04', dataFinale: '2027-01-04' };
  const numbered = { dettaglioSpAnno: 2027, dettaglioSpProgressivo: 41 };
  const bill = { contoAddebito: 7, tipoReport: 'PDF' };

  it.each<[string, object, object, string?]>([
    ['BONIFICOSEPA', { id: 3 }, transfer],
    ['BONIFICOESTERO', { id: 3 }, transfer],
    [
      'CARTACONTODISPOCATEGORIE',
      { id: 3, motivazionePagamento: 'RICA' },
      { ...transfer, motivazionePagamento: 'RICA' },
    ],
    ['PAGMAV', mav, { ...due, dettaglioNsId: 9 }],
    // Both kinds of MAV share a function code, and so do both kinds of RAV. The bank's parameters tell them apart.
    ['PAGMAV', mav, { ...booked, ...numbered }, 'PAGMAVSP'],
    ['PAGRAV', rav, { ...booked, dettaglioEPId: 9 }],
    ['PAGRAV', rav, { ...booked, ...numbered }, 'PAGRAVSP'],
    // A kind of MAV that the app doesn't know.
    ['PAGMAV', mav, {}, 'PAGMAVXL'],
    ...f24Documents,
    [
      'EBILLING',
      { contoAddebito: 7, annoInserimento: 2026, riferimento: 'R', idPagamento: 'P' },
      { ...bill, annoInserimento: 2026, riferimento: 'R' },
    ],
    [
      'EBILLING',
      { contoAddebito: 7, idPagamento: 'P' },
      { ...bill, annoInserimento: new Date().getFullYear(), riferimento: 'P' },
    ],
    [
      'RICARICACELLULARE',
      { idOperazione: 4, codiceRapporto: 7, codiceSia: 'Z', dataContabile: '2027-01-02' },
      {
        idOperazione: 4,
        codiceRapporto: 7,
        gestore: 'Z',
        dataInizio: '2027-01-02',
        dataFine: '2027-01-02',
      },
    ],
    ['BOLLETTINOBANCARIO', mav, { codiceRapporto: 7, anno: 2027, progressivo: 41 }],
    [
      'BONIFICORIPETITIVO',
      { disposizione: { codiceDisposizione: 8 }, ordinante: { contoAddebito: 7 } },
      { codiceDisposizione: 8, codiceRapporto: 7 },
    ],
    ['MANDATISDDDISPO', { id: 3, ...mandate }, { contoAddebito: 7, id: 3 }],
    ['ZOVUZ', { id: 3, idZovuz: 6 }, { idZovuz: 6 }],
  ])('print a %s %o with the key %o (%s)', (code, order, key, type) => {
    const parameters = type ? { 'DEFAULT.TIPOMAV': type, 'DEFAULT.TIPORAV': type } : {};
    expect(ACTIONS[code]?.stampa?.key(order as never, parameters)).toEqual(key);
  });

  it.each<[string, object, object]>([
    ['BOLLETTINOPOSTALE', mav, mav],
    [
      'PAGACI',
      { contoAddebito: 7, idRichiesta: '12-2027', dataOraAutorizzazione: 'd', identificativoMezzo: 'AB' },
      { codiceRapporto: 7, idRichiesta: '12-2027', dataAutorizzazione: 'd', identificativoMezzo: 'AB' },
    ],
    ...f24Documents,
  ])('get the receipt of a %s %o with the key %o', (code, order, key) => {
    const quietanza = ACTIONS[code]?.quietanza;
    expect(quietanza?.post).toBe(true);
    expect(quietanza?.key(order as never, {})).toEqual(key);
  });
});

it.each(['it', 'en', 'de'])('every row of a detail has its text (%s)', async (language) => {
  const textsOf = (part: string): object =>
    JSON.parse(readFileSync(`src/assets/main/i18n/${language}/${part}.${language}.json`, 'utf8'));
  for (const [code, { load, parts = [] }] of Object.entries(VIEWS)) {
    const texts = ['kastrel-generic', 'kastrel-saldomovimenti', ...parts].map(textsOf).reduce(mergeDeep);
    for (const { label, value, format } of (await load()).rows({} as never)) {
      for (const key of [label, format === 'key' && value].filter(Boolean)) {
        expect(getDeepKeyValue(texts, `${key}`), `${code}: ${key}`).toEqual(expect.any(String));
      }
    }
  }
});
