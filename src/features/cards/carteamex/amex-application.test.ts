import { Switches, Values, shownFields, toInput } from './amex-application';

const ALL: Switches = { codiceFiscale: true, documenti: true, indirizzoResidenza: true, cap: true };
const code = (id: string) => ({ id, label: id });
const HERE = 'FRRLVI86D52X731W';
const ABROAD = 'FRRLVI86D52Z731W';
const known = { codiceFiscale: HERE, numeroDocumento: 'CA1' };
const home = { nazioneDocumento: code('Z000'), comuneDocumento: code('F205'), comuneDocumentoEstero: 'Lyon' };

it.each<[string, Values, Switches, object]>([
  ['what the bank knows, whether it shows or not', known, {}, { ...known, cfEditabile: false }],
  [
    'the town at home',
    { ...home, provinciaDocumento: code('MI') },
    ALL,
    { nazioneDocumento: 'Z000', provinciaDocumento: 'MI', comuneDocumento: 'F205', comuneEstero: null },
  ],
  [
    'the town abroad alone, once the nation is another one',
    { ...home, nazioneDocumento: code('Z110') },
    ALL,
    { nazioneDocumento: 'Z110', comuneDocumento: null, comuneEstero: 'Lyon' },
  ],
  [
    'the province of a birth at home',
    { ...known, provinciaNascita: code('TO'), comuneNascitaEstero: 'Lyon' },
    ALL,
    { provinciaNascita: 'TO', comuneNascitaEstero: null },
  ],
  [
    'the town of a birth abroad',
    { codiceFiscale: ABROAD, provinciaNascita: code('TO'), comuneNascitaEstero: 'Lyon' },
    ALL,
    { provinciaNascita: null, comuneNascitaEstero: 'Lyon' },
  ],
  [
    'no place of birth before the tax code is whole',
    { codiceFiscale: HERE.slice(1), provinciaNascita: code('TO'), comuneNascitaEstero: 'Lyon' },
    ALL,
    { provinciaNascita: null, comuneNascitaEstero: null },
  ],
  [
    'the day of the document as servers take it',
    { dataDocumento: '2021-03-05' },
    ALL,
    { documentoDate: '2021-03-05T12:00:00.000Z', documenti: true },
  ],
  [
    'nothing of a part that the bank has switched off',
    { dataDocumento: '2021-03-05', cap: '10100', indirizzoResidenza: 'Via Po 1' },
    {},
    { documentoDate: null, cap: null, indirizzoResidenza: null, documenti: false },
  ],
  ['a choice by its code', { fullyDigital: code('false') }, ALL, { fullyDigital: 'false', gender: null }],
])('says %s', (_, values, switches, expected) => {
  expect(toInput(values, switches, shownFields(values, switches))).toMatchObject(expected);
});
