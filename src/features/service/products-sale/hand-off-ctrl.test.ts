/*
 * Runs HandOffCtrl against fake services to check when the bank page opens and which request
 * precedes it. One test lets the first request fail and then retries, the other destroys the
 * screen while its request is still pending. Both watch the shared `open` mock, which is cleared
 * whenever a screen is shown.
 */
import { ActivatedRoute, provideRouter } from '@angular/router';
import { LinkOpener } from '@/device/link-opener';
import { APP_CONSTS } from '@/core/app-consts';
import { BaseApi } from '@/core/http/base-api';
import { Endpoint } from '@/core/http/endpoint';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { show } from '@/kit/fields/field/field-testing';
import { HandOffCtrl } from './hand-off-ctrl';

const product = { productId: 'P1', attributiProdotto: { colore: 'blu' } };
const open = vi.fn();

/**
 * `ask` serves both doGet and doPost, so a test recognises a GET only by the missing body. `name`
 * is the state by which the component picks its request.
 */
function showHandOff(name: string, ask: () => Promise<unknown>, params = {}) {
  open.mockClear();
  return show(HandOffCtrl, [
    provideRouter([]),
    { provide: ActivatedRoute, useValue: { snapshot: { data: { name } } } },
    { provide: APP_CONSTS, useValue: { ENV: {} } },
    { provide: BaseApi, useValue: { doGet: ask, doPost: ask } },
    {
      provide: Endpoint,
      useValue: { getCurrentEndpoint: () => ({ default_base_url: 'https://bank.example' }) },
    },
    { provide: GlobalServices, useValue: { prelogin: () => ({}), mostraLogoHeader: () => false } },
    { provide: LinkOpener, useValue: { open } },
    { provide: Navigation, useValue: { takeParams: () => params, has: () => false } },
  ]);
}

// The last column is the expected body. Undefined means GET, and the fields of an accepted product
// are merged in next to `step`.
it.each<[string, object, string, object | undefined]>([
  ['logged.web-collaboration', {}, '/webcollaboration/token', undefined],
  ['logged.new-card-atm', {}, '/venditaprodotti/token', { step: 'NUOVO' }],
  [
    'logged.new-card-atm',
    { parametriVenditaProdotto: product },
    '/venditaprodotti/token',
    { step: 'NUOVO', ...product },
  ],
])('%s with %o opens the bank page only once the response has a token', async (name, params, path, body) => {
  vi.spyOn(console, 'error').mockImplementation(() => undefined);
  // The first answer has no token, so loading throws and the alert appears. Later answers have
  // one, for the retry.
  const ask = vi.fn().mockResolvedValueOnce({}).mockResolvedValue({ token: 'a+b=' });
  const page = await showHandOff(name, ask, params);
  await vi.waitFor(() => expect(page.find('[role=alert]')).toBeTruthy());
  expect(open).not.toHaveBeenCalled();
  await page.click('ion-button');
  await vi.waitFor(() =>
    expect(open).toHaveBeenCalledExactlyOnceWith('https://bank.example/queltomc/mobile.html?token=a+b='),
  );
  // The last call is the retry, whose address and body must match the state.
  const [address, sent] = ask.mock.lastCall!;
  expect([address.endsWith(path), sent]).toEqual([true, body]);
  await vi.waitFor(() => expect(page.text('h1')).toContain('afterRedirectionMessage'));
});

it('does not open the bank page once the customer has left the screen', async () => {
  let answer!: (token: object) => void;
  const page = await showHandOff(
    'logged.web-collaboration',
    () => new Promise((resolve) => (answer = resolve)),
  );
  page.fixture.destroy();
  answer({ token: 'a' });
  // Waiting for a timer lets the pending promise callbacks run first. Without it, the expectation
  // would pass before the component could have opened anything.
  await new Promise((resolve) => setTimeout(resolve));
  expect(open).not.toHaveBeenCalled();
});
