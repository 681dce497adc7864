// Payment links sent to a phone number or an e-mail address: in demo mode, and with a mocked bank.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { logIn, openLogin } from './bank.mjs';
import { tooWide, violations } from './checks.mjs';
import {
  action,
  button,
  choice,
  field,
  fill,
  goTo,
  holds,
  modalsClosed,
  openDemo,
  pickDay,
  reads,
} from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const PAYEE = 'Intestazione beneficiario';
const CONTACT = 'Numero di telefono o email';
const AMOUNT = 'Importo';
const REASON = 'Causale';

async function pick(page, name, label = PAYEE) {
  await page.locator('core-input', { hasText: label }).getByRole('button').last().click();
  await button(page.locator('contact-picker'), name).first().click();
}

test('a payment link is saved, approved, sent again, found and repeated', async () => {
  const page = await openDemo(app);
  await goTo(page, 'zovuz/nuovo');
  await pick(page, 'Matteo Sordelli');
  // The contact has a phone number and an e-mail address.
  const question = page.locator('select-list');
  await button(question, 'matteo.sordelli@example.com').click();
  await modalsClosed(page);
  await holds(page, { [PAYEE]: 'Matteo Sordelli', [CONTACT]: 'matteo.sordelli@example.com' });

  await pick(page, 'Omar Lazzaretto');
  await modalsClosed(page);
  await holds(page, { [CONTACT]: '3004428647' });
  await fill(page, { [AMOUNT]: '99,99', [REASON]: 'Regalo per l\u2019asilo' });
  await holds(page, { [REASON]: "Regalo per l'asilo" });
  assert.equal(await button(page, 'Genera Pin').count(), 0);
  await field(page, AMOUNT).fill('100');
  await button(page, 'Procedi').click();
  await reads(page, 'Campo obbligatorio');
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(await tooWide(page, '32px'), []);
  await tooWide(page, '');
  await button(page, 'Genera Pin').click();
  await holds(page, { Pin: '73104' });

  await page.getByRole('combobox', { name: 'Data di attivazione' }).click();
  await pickDay(page, /29 dicembre/);
  await modalsClosed(page);
  await button(page, 'Salva').click();
  await reads(page, 'ZOVUZ SALVATO');
  await button(page, 'OK').click();
  await fill(page, { [REASON]: 'Altro' });
  await button(page, 'Bozze/Ultimi').click();
  await button(page, 'Omar Lazzaretto').first().click();
  await holds(page, { [REASON]: "Regalo per l'asilo", Pin: '' });
  await reads(page.getByRole('combobox', { name: 'Data di attivazione' }), '29 dic 2026');

  await button(page, 'Genera Pin').click();
  await holds(page, { Pin: '73104' });
  await button(page, 'Procedi').click();
  await reads(page, "calcolata all'accettazione del Zovuz");
  await button(page, 'Autorizza').click();
  await reads(page, 'Operazione effettuata');
  await (await action(page, 'Invia link')).click();
  await reads(page, 'Link inviato correttamente!');
  await button(page, 'Ok', true).click();
  assert.equal(await button(page, 'Invia link').count(), 0, 'the bank sends it no more');

  await goTo(page, 'zovuz/elenco');
  await button(page, 'Filtra la lista').click();
  await choice(page, 'Stato').click();
  const states = page.locator('select-list');
  await states.getByText('In corso').click();
  await button(states, 'OK').click();
  await states.waitFor({ state: 'detached' });
  await button(page, 'Applica filtri').click();
  await modalsClosed(page);
  const rows = page.locator('item-list list-row');
  await rows.filter({ hasText: 'Richiesta inviata' }).filter({ hasText: 'Omar Lazzaretto' }).click();
  await reads(page, 'Data attivazione');
  const amount = page.locator('item-detail display-field', { hasText: AMOUNT });
  assert.match(await amount.innerText(), /−\s100,00/, 'the money goes out');
  await button(page, 'Ripeti').click();
  await holds(page, { [PAYEE]: 'Omar Lazzaretto', [CONTACT]: '3004428647', Pin: '' });
  assert.deepEqual(page.problems, []);
  await page.close();
});

test("a bank that sends links only to phones accepts no e-mail address, not even a contact's", async () => {
  const account = { id: 7, numeroConto: '0042', intestazione: 'LIVIA' };
  const contact = { id: 1, alias: 'Ada', email: [{ indirizzo: 'ada@example.com' }] };
  const page = await openLogin(app, 'ROPC', {
    '/zovuz/parametri': {
      body: { rapporti: [{ rapporto: account }], parametri: { 'ZOVUZ.TIPO_BENEFICIARIO': ['CELLULARE'] } },
    },
    '/contatti': { body: [contact] },
  });
  await logIn(page);
  await page.waitForURL(/#\/logged\/home/);
  await goTo(page, 'zovuz/nuovo');
  const phone = 'Numero di telefono del beneficiario';
  await fill(page, { [phone]: '300 441 7230' });
  await holds(page, { [phone]: '3004417230' });
  await pick(page, 'Ada');
  await holds(page, { [PAYEE]: 'Ada', [phone]: '' });
  await fill(page, { [phone]: 'ada@example.com' });
  await button(page, 'Procedi').click();
  await reads(page, 'Numero cellulare non valido');
  await page.close();
});
