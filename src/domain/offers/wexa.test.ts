import { InAppBrowser } from '@/device/in-app-browser';
import { BaseApi } from '@/core/http/base-api';
import { Navigation } from '@/core/navigation/navigation';
import { BankParameters } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { show } from '@/kit/fields/field/field-testing';
import { Component, signal } from '@angular/core';
import { OfferOrder, Wexa } from './wexa';

const OFFER = { bannerID: 'B1', prodottoID: 'P1', immagine: 'AAAA', titolo: 'Carta', responseType: 'WIDGET' };

@Component({ imports: [Wexa], template: '<wexa [funzione]="place()" [object]="order()" />' })
class Host {
  readonly place = signal<'LOGIN' | 'BONIFICO'>(place);
  readonly order = signal<OfferOrder>({ importo: 5, causale: 'Affitto' });
}
let place: 'LOGIN' | 'BONIFICO';

async function open(
  offer: object,
  { wexa = 'S' as unknown, failing = '', at = 'LOGIN' as typeof place } = {},
) {
  place = at;
  const calls: (readonly [string, Record<string, unknown>])[] = [];
  const navigateTo = vi.fn();
  const openLink = vi.fn();
  const doPost = async (address: string, body: Record<string, unknown>) => {
    const name = address.split('/').at(-1)!;
    calls.push([name, body]);
    if (name === failing) throw new Error('down');
    return name === 'getOffers' ? { offers: [offer, OFFER] } : {};
  };
  const page = await show(Host, [
    { provide: BaseApi, useValue: { doPost } },
    { provide: IstitutoService, useValue: { getAbi: () => '07731' } },
    { provide: InAppBrowser, useValue: { open: openLink } },
    { provide: Navigation, useValue: { navigateTo } },
    {
      provide: GlobalServices,
      useValue: {
        profiloUtente: () => ({ wexa, datiUtente: { ndg: '417' } }),
      },
    },
    {
      provide: BankParameters,
      useValue: {
        prelogin: () => ({
          'PRELOGIN.WEXA.INTPOINT.LOGIN': 'HOME',
          'PRELOGIN.WEXA.INTPOINT.BONIFICO': 'TRANSFER',
        }),
      },
    },
  ]);
  await page.fixture.whenStable();
  const said = () => calls.map(([name, { feedbackName }]) => feedbackName ?? name);
  return { page, calls, said, navigateTo, openLink };
}

beforeEach(() => void vi.spyOn(console, 'error').mockImplementation(() => undefined));

it.each<[string, object, { wexa?: unknown; failing?: string }, string]>([
  ['an offer', OFFER, {}, 'startSession getOffers Visto'],
  ['nothing if the customer gets no offers', OFFER, { wexa: 1 }, ''],
  [
    'nothing if the offer has no picture, and does not report it as seen',
    { ...OFFER, immagine: '' },
    {},
    'startSession getOffers',
  ],
  ['nothing if the session of offers cannot start', OFFER, { failing: 'startSession' }, 'startSession'],
])('shows %s', async (_, offer, options, calls) => {
  const { page, said } = await open(offer, options);
  expect([said().join(' '), !!page.find('img')]).toEqual([calls, calls.endsWith('Visto')]);
});

it.each([
  ['LOGIN', 'HOME', undefined],
  ['BONIFICO', 'TRANSFER', expect.objectContaining({ val_bonifico: 5, desc_causale: 'Affitto' })],
] as const)('requests an offer for the place of the banner: %s', async (at, interactionPoint, parameters) => {
  const { calls } = await open(OFFER, { at });
  const [, asked] = calls[1]!;
  expect(asked).toMatchObject({ interactionPoint, numberOfOffers: 1, ndg: '417', abi: '07731' });
  expect(asked['parameters']).toEqual(parameters);
  expect(asked['sessionID']).toMatch(/^[A-Za-z0-9]{20}$/);
});

it.each<[string, number, object, string]>([
  ['postponed', 2, OFFER, 'Dopo'],
  ['refused', 1, OFFER, 'Non Interessato'],
  ['opened on the product pages', 0, OFFER, 'Interessato'],
  [
    'opened as a web page',
    0,
    { ...OFFER, responseType: 'STANDARD', link: 'https://example.com/' },
    'Interessato',
  ],
])(
  'ends the session of an offer that the customer has %s, even if the server fails',
  async (_, at, offer, word) => {
    const { page, said, navigateTo, openLink } = await open(offer, { failing: 'postEvent' });
    page.fixture.nativeElement.querySelectorAll('button')[at].click();
    await vi.waitFor(() => expect(page.find('img')).toBeNull());
    expect(said().slice(-2)).toEqual([word, 'endSession']);
    await vi.waitFor(() =>
      expect(navigateTo.mock.calls.length + openLink.mock.calls.length).toBe(at ? 0 : 1),
    );
    if (navigateTo.mock.calls.length) {
      expect(navigateTo).toHaveBeenCalledWith('logged.new-card-atm', {
        parametriVenditaProdotto: { productId: 'P1' },
      });
    }
  },
);
