/*
 * Runs the blank and the printed screen against a simulated server and looks at what they send and
 * show. The fixtures are orders in the server's format, passed in as an order to repeat, so most
 * tests cover the way from `fromOrder` through the form and back through `toOrder`.
 */
import { Type } from '@angular/core';
import { addDays, toServerDate, today } from '@/core/formats/dates';
import { openScreen } from '@/orders/order/screen-testing';
import { PostalBulletin } from './postal-bulletin';
import { BiancoController, PremarcatoController } from './postal-controllers';

/**
 * Three days ahead, so that the date is not in the past when the order is repeated.
 */
const later = toServerDate(addDays(today(), 3));
const parameters = { province: [{ sigla: 'BL', descrizione: 'Belluno' }] };
const common = {
  contoAddebito: 2,
  idUtenza: '000010447731',
  importo: 12.5,
  esecutore: 'Livia',
  indirizzo: 'Via dei Tigli 7',
  cap: '32099',
  citta: 'Valdirena',
  provincia: 'BL',
};
const blank: PostalBulletin = {
  ...common,
  tipologia: 'BIANCO',
  tipoDocumento: 123,
  intestatario: 'Biblioteca',
  causale: 'Tessera',
};
const printed: PostalBulletin = {
  ...common,
  tipologia: 'PREMARCATO',
  tipoDocumento: 674,
  numeroBollettino: '001704417230264418',
};

describe.each<[string, Type<BiancoController | PremarcatoController>, PostalBulletin]>([
  ['blank', BiancoController, blank],
  ['printed', PremarcatoController, printed],
])('a %s bulletin', (_, screen, bulletin) => {
  it('repeats an earlier order unchanged, and can be saved as a draft', async () => {
    // Mixes in the fields of the other kind as well. The expected request lacks them, which shows
    // that disabled fields are not sent.
    const repeat = { ...blank, ...printed, ...bulletin, id: 4, dataPagamento: later };
    const { page, write } = await openScreen(screen, { parameters, given: { repeat } });
    // `order` is protected, hence the cast through `unknown`.
    const { order } = page.component as unknown as { order: BiancoController['order'] };
    const dated = { ...bulletin, dataInserimento: later, dataPagamento: later, condivisione: [] };
    // The round trip through JSON leaves what a request body would hold: undefined properties
    // vanish, while a null such as `bozza` stays.
    const sent = () => JSON.parse(JSON.stringify(write.mock.lastCall));

    // The repeated order had id 4, but the check is sent without an id, as a new order of type
    // "I".
    await order.validateRequest();
    expect(sent()).toEqual([
      expect.stringMatching(/\/bollettini\/controllo$/),
      { ...dated, tipo: 'I', bozza: null },
    ]);
    await order.saveAsDraft();
    expect(sent()).toEqual([
      expect.stringMatching(/\/bollettini\/bozze$/),
      { ...dated, tipo: 'I', bozza: { dataUltimaModifica: expect.any(String) } },
    ]);
    // Saving has linked the order to draft 9, so the same check now goes out as type "B".
    await order.validateRequest();
    expect(sent()[1]).toMatchObject({ ...dated, tipo: 'B', id: 9, idBozzaCollegata: 9 });
  });
});

// `started` maps over the provinces and fails without them. The failure must reach the customer as
// an error step.
it('shows an error if the bank sends no list of provinces', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  const { page } = await openScreen(BiancoController, {});
  await vi.waitFor(() => expect(page.text('.step:not([hidden])')).toContain('non eseguita'));
});

it('stays on the form if the parameters arrive after the customer has opened it', async () => {
  // The executor of the promise replaces this placeholder at once. TypeScript cannot see that, so
  // the variable needs an initial value.
  let answer: (parameters: object) => void = () => undefined;
  const slow = new Promise((resolve) => (answer = resolve));
  const { page } = await openScreen(PremarcatoController, { reads: { '/parametri': () => slow } });
  // The outlined button is the one for filling in by hand. It opens the form while the parameters
  // are still pending.
  await page.click('code-step ion-button[fill=outline]');
  const rapporto = { id: 1, numeroConto: '1', intestazione: 'Livia' };
  answer({ rapporti: [{ rapporto }], parametri: {}, ...parameters });
  await vi.waitFor(() => expect(page.text('.step:not([hidden])')).toContain('bollettinipostali.eseguitoDa'));
});

it.each<[string, Type<BiancoController | PremarcatoController>, PostalBulletin]>([
  ['blank', BiancoController, blank],
  // The bank also returns the payee's name of a printed bulletin, but the form has no field for it.
  ['printed', PremarcatoController, { ...printed, intestatario: 'Comune' }],
])('clears the people to notify of a %s bulletin when the payee changes', async (_, screen, order) => {
  const condivisione = [{ canaleComunicazione: 'EMAIL', destinatario: 'a@example.org' }] as const;
  const { page } = await openScreen(screen, {
    parameters,
    given: { repeat: { ...order, condivisione } },
  });
  const { form } = page.component as unknown as { form: BiancoController['form'] };
  // Waits until the repeated order is in the form, with its people to notify intact, before the
  // payee is changed.
  await vi.waitFor(() => expect(form.value.condivisione).toEqual(condivisione));
  // The blank form changes both name and account. On the printed one the account alone has to be
  // enough.
  if (screen === BiancoController) form.patchValue({ intestatario: 'Teatro' });
  form.patchValue({ ccAccredito: '1' });
  expect(form.value.condivisione).toEqual([]);
});
