import type { Dossier } from '@/domain/inquiry/dossier';
import { orderForm, toOrderRequest } from './order-form';

const option = (id: string) => ({ id, label: id });
const dossier = { ...option('7'), idRapporto: 7 } as unknown as Dossier & {
  id: string;
  label: string;
};

function filledForm(price: string | null = '12.5') {
  const form = orderForm(price, '300', () => 4);
  form.patchValue({
    rapporto: dossier,
    mercato: option('MTA'),
    esecuzione: option('NEG'),
    condizioneQuantita: option(''),
    validita: option('VSC'),
    scadenza: '2027-01-29',
  });
  return form;
}

const PARAMETERS = { validitaDataScadenza: 'VSD', validitaDataScadenzaDefault: '2026-12-31T00:00:00+01:00' };
const ordered = (form: ReturnType<typeof orderForm>) =>
  toOrderRequest({ isin: 'IT0001', type: 'A' }, form.getRawValue(), PARAMETERS);

const COMMON = { codiceIsin: 'IT0001', segno: 'A', quantita: 300, mercato: 'MTA', dataScadenza: null };
const ADVANCED = { esecuzione: 'NEG', prezzo: undefined, quantita: '', validita: 'VSC' };
const UNTIL_CANCELLED = {
  ...ADVANCED,
  validitaDataScadenza: PARAMETERS.validitaDataScadenzaDefault,
  dataScadenza: null,
};

it.each<[string, Parameters<ReturnType<typeof orderForm>['patchValue']>[0], object]>([
  [
    'a limit price',
    {},
    {
      prezzoLimitato: 'true',
      prezzoLimite: 12.5,
      comboTipoOrdinePrezzoSelector: 'prezzoLimitato',
      parametriAvanzati: UNTIL_CANCELLED,
    },
  ],
  [
    'the best price, without the limit entered before',
    { tipoPrezzo: 'alMeglio' },
    {
      prezzoLimitato: 'false',
      prezzoLimite: '',
      comboTipoOrdinePrezzoSelector: 'alMeglio',
      parametriAvanzati: UNTIL_CANCELLED,
    },
  ],
  [
    'a last day',
    { validita: option('VSD') },
    {
      prezzoLimitato: 'true',
      prezzoLimite: 12.5,
      comboTipoOrdinePrezzoSelector: 'prezzoLimitato',
      parametriAvanzati: { ...ADVANCED, validita: 'VSD', validitaDataScadenza: '2027-01-29T12:00:00.000Z' },
    },
  ],
])('sends an order with %s', (_, typed, expected) => {
  const form = filledForm();
  form.patchValue(typed);
  expect(form.valid).toBe(true);
  expect(ordered(form)).toEqual({ ...COMMON, ...expected });
});

it.each<[string, string | null, Parameters<ReturnType<typeof orderForm>['patchValue']>[0], boolean]>([
  ['rejects a missing price', null, {}, false],
  ['accepts a missing price for an order at the best price', null, { tipoPrezzo: 'alMeglio' }, true],
  ['rejects a price of zero', '1', { prezzoLimite: 0 }, false],
  ['accepts a price with four decimals', '1', { prezzoLimite: 0.2871 }, true],
  ['rejects a price with five decimals', '1', { prezzoLimite: 0.28715 }, false],
  ['accepts a prefilled price with five decimals', '0.28715', {}, true],
  ['rejects a negative quantity', '1', { quantita: -1 }, false],
])('the order form %s', (_, price, typed, valid) => {
  const form = filledForm(price);
  form.patchValue(typed);
  expect(form.valid).toBe(valid);
});
