import { Day, toServerDate } from '@/core/formats/dates';
import type { SelectOption } from '@/kit/fields/select/core-select';

/** Form values by field name. */
export type Values = Readonly<Record<string, string | SelectOption | null | undefined>>;

/** Parts of the form that the bank switches on. */
export type Switches = Readonly<
  Partial<Record<'codiceFiscale' | 'documenti' | 'indirizzoResidenza' | 'cap', boolean>>
>;

export interface AmexField {
  readonly name: string;
  /** Defaults to a text field. */
  readonly kind?: 'choice' | 'day';
  /** For a choice: the bank's parameter with its codes, and the text key prefix of their labels. */
  readonly codes?: readonly [parameter: string, texts: string];
  readonly shown?: (values: Values, switches: Switches) => boolean;
  readonly optional?: true;
}

/** Code of the home country. */
const HOME = 'Z000';

/** The number of a document may arrive as a number. */
const codeOf = (value: Values[string]) => `${(typeof value === 'object' ? value?.id : value) ?? ''}` || null;

/** The twelfth character of an Italian tax code is "Z" if the person was born abroad. */
const isBorn = (where: 'here' | 'abroad') => (values: Values, switches: Switches) => {
  const taxCode = codeOf(values['codiceFiscale']) ?? '';
  return (
    !!switches.codiceFiscale &&
    taxCode.length === 16 &&
    (taxCode[11]!.toUpperCase() === 'Z') === (where === 'abroad')
  );
};
const isHome = (nation: string) => (values: Values) => codeOf(values[nation]) === HOME;
const isNotHome = (nation: string) => (values: Values) => codeOf(values[nation]) !== HOME;
const withDocument = (_: Values, { documenti }: Switches) => !!documenti;

const choice = (name: string, parameter: string, texts: string, shown?: AmexField['shown']): AmexField => ({
  name,
  kind: 'choice',
  codes: [`CARTAAMEX.${parameter}`, `carteamex.${texts}`],
  shown,
});

export const FIELDS: readonly AmexField[] = [
  { name: 'codiceFiscale', shown: (_, { codiceFiscale }) => !!codiceFiscale },
  choice('nazionalita', 'NAZIONALITA', 'lbl.nazione'),
  choice('provinciaNascita', 'PROVINCE.NASCITA', 'lbl.provincia', isBorn('here')),
  { name: 'comuneNascitaEstero', shown: isBorn('abroad'), optional: true },
  choice('tipoDocumento', 'TIPO.DOCUMENTO', 'tipo.documento', withDocument),
  choice('enteRilascioDocumento', 'ENTE.RILASCIO.DOCUMENTO', 'lbl.ente', withDocument),
  { name: 'dataDocumento', kind: 'day', shown: withDocument },
  { name: 'numeroDocumento', shown: withDocument },
  choice('nazioneDocumento', 'NAZIONI.DOCUMENTO', 'lbl.nazione'),
  choice('provinciaDocumento', 'PROVINCE.DOCUMENTO', 'lbl.provincia', isHome('nazioneDocumento')),
  choice('comuneDocumento', 'COMUNI.DOCUMENTO', 'lbl.comuni', isHome('nazioneDocumento')),
  { name: 'comuneDocumentoEstero', shown: isNotHome('nazioneDocumento') },
  choice('statoCivileDocumento', 'STATO.CIVILE.DOCUMENTO', 'lbl.stato.civile'),
  choice('nazioneResidenza', 'NAZIONI.RESIDENZA', 'lbl.nazione'),
  choice('comuneResidenza', 'COMUNI.RESIDENZA', 'lbl.comuni', isHome('nazioneResidenza')),
  { name: 'comuneResidenzaEstero', shown: isNotHome('nazioneResidenza') },
  { name: 'indirizzoResidenza', shown: (_, { indirizzoResidenza }) => !!indirizzoResidenza },
  { name: 'cap', shown: (_, { cap }) => !!cap },
  { name: 'fullyDigital', kind: 'choice' },
];

export const shownFields = (values: Values, switches: Switches): readonly AmexField[] =>
  FIELDS.filter(({ shown }) => shown?.(values, switches) ?? true);

/** Fields that the app prefills with data known to the bank. They are sent even if the form hides them. */
const KNOWN = ['codiceFiscale', 'numeroDocumento'];

/** The form field for each name in the request. Names with null are always sent empty. */
const INPUT: Readonly<Record<string, string | null>> = {
  codiceFiscale: 'codiceFiscale',
  numeroDocumento: 'numeroDocumento',
  indirizzoResidenza: 'indirizzoResidenza',
  cap: 'cap',
  gender: null,
  nazioneNascita: null,
  provinciaNascita: 'provinciaNascita',
  comuneNascita: null,
  comuneNascitaEstero: 'comuneNascitaEstero',
  tipoDocumento: 'tipoDocumento',
  documentoDate: 'dataDocumento',
  nazioneDocumento: 'nazioneDocumento',
  provinciaDocumento: 'provinciaDocumento',
  comuneDocumento: 'comuneDocumento',
  comuneEstero: 'comuneDocumentoEstero',
  statoCivileDocumento: 'statoCivileDocumento',
  enteRilascioDocumento: 'enteRilascioDocumento',
  nazionalita: 'nazionalita',
  nascitaDate: null,
  nazioneResidenza: 'nazioneResidenza',
  comuneResidenza: 'comuneResidenza',
  comuneResidenzaEstero: 'comuneResidenzaEstero',
  fullyDigital: 'fullyDigital',
};

/** `fields` are the visible fields. Hidden ones aren't sent, except those in `KNOWN`. */
export function toInput(values: Values, switches: Switches, fields: readonly AmexField[]): object {
  const said = (name: string | null) => {
    const field = fields.find((one) => one.name === name);
    const code = name && (field || KNOWN.includes(name)) ? codeOf(values[name]) : null;
    return code && field?.kind === 'day' ? toServerDate(code as Day) : code;
  };
  return {
    ...Object.fromEntries(Object.entries(INPUT).map(([key, name]) => [key, said(name)])),
    cfEditabile: !!switches.codiceFiscale,
    documenti: !!switches.documenti,
  };
}
