import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { openScreen } from '@/orders/order/screen-testing';
import { RicaricaNuovaController } from './ricarica-nuova-controller';
import type { TopUpState } from './top-up-kinds';

const HB = 'kastrel.hb.ws.';
const PAN = '0773104400033386';
const account = (idRapporto: number, codiceIban: string) => ({
  [`${HB}rapporti.rapporto`]: {
    idRapporto,
    codiceIban,
    filialeConto: `001-0${idRapporto}`,
    intestazione: 'L',
  },
});
const NORVEL = `${HB}norvel2ricarica.norvelRicarica`;
const CARTACONTO = `${HB}cartacontoricarica.cartaContoRicarica`;
const VELMO = `${HB}ricaricacarta.richiestaRicaricaCarta`;
/** Some services send card numbers without quotes. */
const UNQUOTED = 4099104400033386;
const PARAMETRI = { carte: [PAN, UNQUOTED], selezionaCarte: 'true', importoMax: '250.99', panMaxLength: 16 };

interface Inside {
  readonly offer: RicaricaNuovaController['offer'];
  readonly form: RicaricaNuovaController['form'];
  readonly request: RicaricaNuovaController['request'];
}

/** `completed` is the request as the service returns it after the check. */
async function open(state: TopUpState, completed: object = {}, given: object = {}) {
  const { page, write } = await openScreen(RicaricaNuovaController, {
    state,
    given,
    parameters: { [`${NORVEL}Parametri`]: PARAMETRI, [`${CARTACONTO}Parametri`]: PARAMETRI },
    reads: {
      '/rapporti': () => [account(3, 'IT3'), account(7, 'IT7')],
      '/carte': () => ({ [`${HB}carte.carta`]: { numeroCarta: UNQUOTED } }),
      '/richieste/9': () => ({
        [`${NORVEL}Richiesta`]: completed,
        [`${CARTACONTO}Richiesta`]: completed,
        [VELMO]: completed,
      }),
    },
  });
  const { offer, form, request } = page.component as unknown as Inside;
  await vi.waitFor(() => expect(offer.value()).toBeTruthy());
  return { offer, form, request, write };
}

const row =
  (texts: string) =>
  (label: string, value: unknown, format: DetailRow['format'] = 'amount') => ({
    label: `${texts}.${label}`,
    value,
    format,
  });
const norvel = row('norvel.ricarica.riepilogo');
const cartaconto = row('cartaconto.ricarica.riepilogo');
const velmo = row('cartavelmo.ricarica.riepilogo');

it.each<[TopUpState, string, string, object, object[], object | undefined]>([
  [
    'logged.norvel-ricarica.nuova',
    '/norvel2/ricarica',
    `${NORVEL}Richiesta`,
    { pan: '4099********1234', importo: '12.50', commissione: '1.00', importoTotale: '13.50' },
    [
      norvel('contoDiAddebito', 'IT3', 'iban'),
      norvel('numeroCartaPAN', '4099********1234', 'card'),
      norvel('commissioniOperazione', '1.00'),
      norvel('importoTotale', '13.50'),
    ],
    undefined,
  ],
  [
    'logged.cartaconto.ricarica.nuova',
    '/ricaricacartaconto',
    `${CARTACONTO}Richiesta`,
    { rapportoAddebito: '001/3', pan: PAN, importo: 12.5, commissione: 1, importoTotale: 13.5 },
    [
      cartaconto('rapportoAddebito', '001/3', 'text'),
      cartaconto('numeroCarta', PAN, 'card'),
      cartaconto('commissioniOperazione', 1),
      cartaconto('totaleDaPagare', 13.5),
    ],
    {},
  ],
  [
    'logged.cartavelmo.ricarica.nuova',
    '/ricaricacarta',
    VELMO,
    { pan: PAN, importo: 12.5, commissioneOperazione: 1, commissioneServizio: 0, totaleAddebito: 13.5 },
    [
      velmo('contoDiAddebito', 'IT3', 'iban'),
      velmo('numeroCartaPAN', '077310******3386', 'card'),
      velmo('commissioniOperazione', 1),
      velmo('commissioniServizio', 0),
      velmo('importoTotale', 13.5),
    ],
    {},
  ],
])(
  '%s sends a top-up request, shows its summary and confirms it',
  async (state, path, type, completed, rows, confirmation) => {
    const { offer, form, request, write } = await open(state, completed);
    const [last, first] = offer.value()!.accounts;
    expect(form.value.conto).toBe(last);
    form.setValue({ conto: first!, pan: PAN, importo: 12.5 });
    await request.validateRequest();
    expect(request.rows()).toEqual(rows);
    expect(request.amount()).toBe(12.5);
    await request.approval.approve({ type: 'nothing needed' });
    const requests = `/older${path}/rapporti/3/richieste`;
    expect(write.mock.calls.map(([address, body]) => [address, body])).toEqual([
      [requests, { [type]: { pan: PAN, importo: 12.5 } }],
      [`${requests}/9/initAutorizzazione`, undefined],
      [`${requests}/9/autorizzazione`, confirmation],
    ]);
  },
);

it.each<[TopUpState, object]>([
  // This service's maximum is rounded down to whole euros.
  ['logged.norvel-ricarica.nuova', { cards: [PAN, `${UNQUOTED}`], maximum: 250, panLength: 16 }],
  ['logged.cartaconto.ricarica.nuova', { cards: [PAN, `${UNQUOTED}`], maximum: 250.99, panLength: 16 }],
  ['logged.cartavelmo.ricarica.nuova', { cards: [`${UNQUOTED}`] }],
])('%s offers these cards and limits: %o', async (state, offered) => {
  const { offer } = await open(state);
  expect(offer.value()).toMatchObject(offered);
});

it.each<[TopUpState, string]>([
  ['logged.cartaconto.ricarica.nuova', '4099 1044 0003 3386'],
  ['logged.cartavelmo.ricarica.nuova', '4099 10** **** 3386'],
])('%s shows the card number as %s', async (state, number) => {
  const { form, request } = await open(state, { pan: UNQUOTED, importo: 12.5 });
  form.patchValue({ pan: `${UNQUOTED}`, importo: 12.5 });
  await request.validateRequest();
  expect(request.recipient()).toEqual({ text: number });
});

it.each([
  ['whose IBAN is written differently', { rapporto: 'it 3', pan: PAN, importo: '25.00' }, [3, PAN, 25]],
  [
    'whose card number comes without quotes',
    { rapporto: 'IT3', pan: UNQUOTED, importo: 25 },
    [3, `${UNQUOTED}`, 25],
  ],
  [
    'from a list, which masks the card number',
    { rapporto: 'IT3', numeroCarta: '077310******3386', importoOperazione: 25 },
    [3, '', 25],
  ],
  [
    'from an account that is no longer available',
    { raw: { rapporto: 'IT9', pan: PAN, importo: 0 } },
    [7, PAN, null],
  ],
])('fills in the form to repeat a top-up %s', async (_, repeat, expected) => {
  const { form } = await open('logged.cartaconto.ricarica.nuova', {}, { repeat });
  const { conto, pan, importo } = form.getRawValue();
  expect([conto!.idRapporto, pan, importo]).toEqual(expected);
});
