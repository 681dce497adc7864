import { SearchAttributes, parseResearchResult } from './parse-research-result';

const check = (opCode: string, operationAttributes?: SearchAttributes) =>
  parseResearchResult({ appSearchResponse: { opCode, operationAttributes } });

const DAYS = ['01/02/2027', '15/02/2027', '20/02/2027'];
const NAME = { prsNomiPropri: ['Lucia', 'Moretti'] };

it.each<[string, SearchAttributes | undefined, object]>([
  ['BONIFICOSEPA', undefined, { motivazionePagamento: 'ORDI', naturaMovimento: 'SCT' }],
  [
    'BONIFICOGIRO',
    { ...NAME, prsImporti: ['50,00 euro', '7'], prsDate: DAYS.slice(0, 1), prsCausale: '', prsEmails: [] },
    { importo: 50, nomeBeneficiario: 'Lucia Moretti', dataEsecuzione: '2027-02-01' },
  ],
  ['PAGACI', { prsImporti: ['1.234,56'], prsNumeriTelefono: ['333'] }, { importo: 1234.56 }],
  ['PAGACI', { prsImporti: ['1.234'], prsDate: ['domani'] }, {}],
  ['PAGACI', { prsImporti: ['circa 50'], prsDate: null }, {}],
  ['PAGMAV', { prsDate: DAYS.slice(0, 1) }, { dataScadenza: '2027-02-01' }],
  [
    'BONIFICORIPETITIVO',
    { ...NAME, prsImporti: ['12,5'], prsIban: ['IT1'] },
    {
      ibanBeneficiario: 'IT1',
      ordinante: {},
      beneficiario: { anagrafica: 'Lucia Moretti', codiceIban: 'IT1' },
      disposizione: { importoBase: 12.5 },
    },
  ],
  [
    'BOLLETTINOPOSTALE',
    { ...NAME, prsDate: DAYS.slice(0, 1) },
    { intestatario: 'Lucia Moretti', dataEsecuzione: '2027-02-01', dataPagamento: '2027-02-01' },
  ],
  ['RICARICACELLULARE', { prsNumeriTelefono: ['333'] }, { numeroCellulare: '333' }],
  [
    'ESTRATTOCONTOITALIA',
    { prsDate: DAYS, tipologiaMovimento: ['BONIA'] },
    { dataEsecuzione: { startDate: '2027-02-01', endDate: '2027-02-15' }, gruppi: ['BONIA'] },
  ],
])('%s with %o fills the form with %o', (code, found, payload) => {
  expect(check(code, found)).toEqual({
    codiceFunzione: code,
    payload,
    stateToGo: expect.stringMatching(/^logged\./),
  });
});

it.each([
  ['BONIFICOESTERO', { stateToGo: 'logged.transfer.estero' }],
  ['ESTRATTOCONTO', { codiceFunzione: 'ESTRATTOCONTO', payload: {} }],
  ['DISAMBIGUARE', {}],
  ['bonificosepa', {}],
])('%s gives only %o', (code, request) => {
  expect(check(code)).toEqual(request);
});

it('gives an empty request for an empty response', () => {
  expect(parseResearchResult({})).toEqual({});
});
