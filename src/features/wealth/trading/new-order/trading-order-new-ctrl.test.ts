import { openScreen } from '@/orders/order/screen-testing';
import { TradingOrderNewCtrl } from './trading-order-new-ctrl';

const record = (type: string, value: object) => ({ [`kastrel.hb.ws.${type}`]: value });
const markets = ['AA', 'BB'].map((codiceMercato) => ({ codiceMercato }));
const option = (id: string) => ({ id, label: id });

interface Asked {
  readonly mercatoSelezionato: string;
}

/**
 * Opens the form and waits until it is filled in. `answer` runs when market BB is chosen, and rejects if the bank
 * refuses it.
 */
async function open(answer: () => Promise<void>) {
  const advanced = {
    esecuzione: 'NEG',
    esecuzioneDefault: 'NEG',
    validita: ['VSC', 'VSD'],
    validitaDefault: 'VSC',
    validitaDataScadenza: 'VSD',
    validitaDataScadenzaDefault: '2026-12-22T00:00:00+01:00',
  };
  const { page, write } = await openScreen(TradingOrderNewCtrl, {
    given: { marketId: 'A', isin: 'IT1', type: 'A', price: '1.5', quantity: '300' },
    reads: {
      '/trading2/rapporti': () =>
        record('rapporti.rapporto', { idRapporto: 7, codiceTitoli: '1-7', intestazione: 'LIVIA' }),
      '/ordineParametriIsin/IT1': () =>
        record('trading2.ordineParametri', { mercatiSelezione: 'true', mercato: 'AA', mercati: markets }),
      '/ordineParametriAvanzatiIsin/IT1': async (query) => {
        if ((query as Asked).mercatoSelezionato === 'BB') await answer();
        return record('trading2.ordineParametri', { parametriAvanzati: advanced });
      },
      '/ordineRichieste/9': () => record('trading2.ordineRichiesta', { codiceIsin: 'IT1' }),
    },
  });
  const { form, offer, request } = page.component as unknown as {
    form: TradingOrderNewCtrl['form'];
    offer: TradingOrderNewCtrl['offer'];
    request: TradingOrderNewCtrl['request'];
  };
  await vi.waitFor(() => expect(form.valid).toBe(true));
  const choose = (field: 'mercato' | 'validita', id: string) => {
    form.controls[field].setValue(option(id));
    form.controls[field].markAsDirty();
  };
  const chooseMarket = () => {
    choose('mercato', 'BB');
    offer.follow();
  };
  return { form, offer, request, write, choose, chooseMarket };
}

it('keeps fields that the customer changes while the options of another market are loading', async () => {
  let goOn = () => undefined as void;
  const { form, choose, chooseMarket } = await open(() => new Promise((resolve) => (goOn = resolve)));
  form.controls.tipoPrezzo.setValue('alMeglio');
  chooseMarket();
  await vi.waitFor(() => expect(form.valid).toBe(false));
  form.controls.tipoPrezzo.markAsDirty();
  choose('validita', 'VSD');
  await vi.waitFor(() => {
    goOn();
    expect(form.valid).toBe(true);
  });
  const { mercato, tipoPrezzo, validita } = form.getRawValue();
  expect([mercato?.id, tipoPrezzo, validita?.id]).toEqual(['BB', 'alMeglio', 'VSD']);
});

it('restores the previous market when the bank refuses the new one', async () => {
  const { form, chooseMarket } = await open(() => Promise.reject(new Error('refused')));
  form.controls.tipoPrezzo.setValue('alMeglio');
  chooseMarket();
  await vi.waitFor(() => expect(form.valid).toBe(true));
  const { mercato, tipoPrezzo, quantita } = form.getRawValue();
  expect([mercato?.id, tipoPrezzo, quantita]).toEqual(['AA', 'alMeglio', 300]);
});

it('keeps the chosen last day after the bank has refused two markets in a row', async () => {
  const { form, offer, choose, chooseMarket } = await open(() => Promise.reject(new Error('refused')));
  choose('validita', 'VSD');
  form.controls.scadenza.setValue('2027-01-15');
  form.controls.scadenza.markAsDirty();
  chooseMarket();
  chooseMarket();
  await vi.waitFor(() => expect(form.valid).toBe(true));
  offer.renewDay();
  expect(form.value.scadenza).toBe('2027-01-15');
});

describe('after midnight', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'], now: Date.parse('2026-12-22T23:50:00+01:00') });
  });
  afterEach(() => vi.useRealTimers());

  it.each([
    ['a last day proposed by the bank moves to the new day', 'VSD', undefined, '2026-12-23T12:00:00.000Z'],
    ['a last day chosen by the customer stays', 'VSD', '2026-12-22', '2026-12-22T12:00:00.000Z'],
    [
      'a proposed last day moves even if the chosen validity does not need it',
      'VSC',
      undefined,
      '2026-12-23T12:00:00.000Z',
    ],
  ] as const)('%s', async (_, validity, day, expected) => {
    const { form, request, write, choose } = await open(async () => undefined);
    choose('validita', validity);
    if (day) {
      form.controls.scadenza.setValue(day);
      form.controls.scadenza.markAsDirty();
    }
    vi.setSystemTime(Date.parse('2026-12-23T00:10:00+01:00'));
    await request.validateRequest();
    expect(write.mock.calls[0]?.[1]).toMatchObject(
      record('trading2.ordineRichiesta', { parametriAvanzati: { validitaDataScadenza: expected } }),
    );
  });
});
