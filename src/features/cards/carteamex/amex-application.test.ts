import { Switches, Values, shownFields, toInput } from './amex-application';

const ALL: Switches = { codiceFiscale: true, documenti: true, indirizzoResidenza: true, cap: true };
const code = (id: string) => ({ id, label: id });
const HERE = 'FRRLVI86D52X731W';
const ABROAD = 'FRRLVI86D52Z731W';
const known = { codiceFiscale: HERE, numeroDocumento: 'CA1' };
const home = { nazioneDocumento: code('Z000'), comuneDocumento: code('F205'), comuneDocumentoEstero: 'Lyon' };

it.each<[string, Values, Switches, object]>([
  ['data that the bank already has, even from hidden fields', known, {}, { ...known, cfEditabile: false }],
  [
    'a document number that the bank sent as a number',
    { numeroDocumento: 5 } as never,
    {},
    { numeroDocumento: '5' },
  ],
  [
    'only the domestic town, for a document from the home country',
    { ...home, provinciaDocumento: code('MI') },
    ALL,
    { nazioneDocumento: 'Z000', provinciaDocumento: 'MI', comuneDocumento: 'F205', comuneEstero: null },
  ],
  [
    'only the foreign town, for a document from another country',
    { ...home, nazioneDocumento: code('Z110') },
    ALL,
    { nazioneDocumento: 'Z110', comuneDocumento: null, comuneEstero: 'Lyon' },
  ],
  [
    'the province of birth of a customer born in the home country',
    { ...known, provinciaNascita: code('TO'), comuneNascitaEstero: 'Lyon' },
    ALL,
    { provinciaNascita: 'TO', comuneNascitaEstero: null },
  ],
  [
    'the town of birth of a customer born abroad',
    { codiceFiscale: ABROAD, provinciaNascita: code('TO'), comuneNascitaEstero: 'Lyon' },
    ALL,
    { provinciaNascita: null, comuneNascitaEstero: 'Lyon' },
  ],
  [
    'no place of birth while the tax code is incomplete',
    { codiceFiscale: HERE.slice(1), provinciaNascita: code('TO'), comuneNascitaEstero: 'Lyon' },
    ALL,
    { provinciaNascita: null, comuneNascitaEstero: null },
  ],
  [
    'the date of the document in the format of the server',
    { dataDocumento: '2021-03-05' },
    ALL,
    { documentoDate: '2021-03-05T12:00:00.000Z', documenti: true },
  ],
  [
    'no fields that the bank has switched off',
    { dataDocumento: '2021-03-05', cap: '10100', indirizzoResidenza: 'Via Po 1' },
    {},
    { documentoDate: null, cap: null, indirizzoResidenza: null, documenti: false },
  ],
  [
    'the code of a selected option',
    { fullyDigital: code('false') },
    ALL,
    { fullyDigital: 'false', gender: null },
  ],
])('the application contains %s', (_, values, switches, expected) => {
  expect(toInput(values, switches, shownFields(values, switches))).toMatchObject(expected);
});
