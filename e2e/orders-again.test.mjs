// An open form must know the result of its previous order, so that nothing is paid or saved twice.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DOWN, logIn, openLogin } from './bank.mjs';
import { transferBank } from './checked-transfer.mjs';
import { button, choose, field, fill, goTo, holds, openDemo, reads } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

test('a bank receipt that is paid while the form is open again is deselected and removed', async () => {
  const page = await openDemo(app);
  const asked = new Promise((resolve) => {
    void page.route('**/stubs/autorizza.json', (route) => resolve(() => route.continue()), { times: 1 });
  });
  const receipt = (name) => page.getByRole('checkbox', { name });
  await goTo(page, 'riba');
  for (const name of ['Falegnameria Ostorero', 'Informatica Quadrello']) await receipt(name).check();
  await button(page, 'Procedi').click();
  await button(page, 'Autorizza').click();
  const answer = await asked;
  await page.goBack();
  await page.locator('riba-controller').waitFor({ state: 'detached' });
  await goTo(page, 'riba');
  // The receipts are still selected, as the customer left them.
  await receipt('Falegnameria Ostorero').and(page.locator(':checked')).waitFor();
  await answer();
  await reads(page.locator('ion-alert'), 'Operazione effettuata');
  await button(page, 'Ok').click();
  await receipt('Falegnameria Ostorero').waitFor({ state: 'detached' });
  await receipt('Idraulica Benassuti').waitFor();
  assert.equal(await page.locator('riba-rows :checked').count(), 0);
  await page.close();
});

test('a draft that was saved despite a lost response is listed, so nobody saves it again', async () => {
  const bank = transferBank({ codiceCredenziale: 'OTP' });
  bank['/sepa/parametri'].body.parametri = { 'BONIFICOSEPA.NUMBOZZE': 5 };
  const draft = {
    id: 5,
    nomeBeneficiario: 'Lucia',
    importo: 20,
    bozza: { dataUltimaModifica: '2026-12-22' },
  };
  const page = await openLogin(app, 'ROPC', {
    ...bank,
    '/sepa/bozze POST': DOWN,
    '/sepa/bozze GET': [{ body: [] }, { body: [draft] }],
  });
  await logIn(page);
  await page.waitForURL(/#\/logged\/home/);
  await goTo(page, 'transfer/sepa');
  await fill(page, { Importo: '20', 'Nome beneficiario': 'Lucia' });
  await button(page, 'Salva').click();
  await button(page.locator('ion-alert'), /ok/i).click();
  await button(page, 'Bozze/Ultimi').click();
  await button(page, 'Bozze', true).click();
  await button(page, /Lucia.*20,00/s).waitFor();
  await page.close();
});

test('the web code of the second card is set, and its masked phone number is sent back unchanged', async () => {
  const type = 'kastrel.hb.ws.carteecommerce.carteEcommerce';
  const page = await openLogin(app, 'ROPC', {
    '/carteecommerce/parametri': {
      body: {
        [`${type}Parametri`]: {
          carte: [
            { idCarta: '1', pan: '**** 1111' },
            { idCarta: '2', pan: '**** 2222' },
          ],
          carteParametri: [
            { idCarta: '1', modifica: 'true', inserimentoCellulare: 'true' },
            { idCarta: '2', modifica: 'true', cellulare: '333****567' },
          ],
        },
      },
    },
    '/richieste/0 GET': { body: { [`${type}ModificaRichiesta`]: {} } },
    '/richieste/0/initAutorizzazione': { body: {} },
    '/carte/2/richieste POST': { body: 0 },
    '/auth GET': { body: { 'kastrel.hb.ws.auth.auth': {} } },
  });
  await logIn(page);
  await page.waitForURL(/#\/logged\/home/);
  const made = page.waitForRequest((request) => /carte\/2\/richieste$/.test(request.url()));
  await goTo(page, 'carteecommerce/attivazione');
  await field(page, 'Cellulare').waitFor();
  await choose(page, 'Seleziona Carta', '2222');
  for (const one of await page.locator('input[type=password]').all()) await one.fill('abc');
  await button(page, 'Procedi').click();
  const request = (await made).postDataJSON()[`${type}ModificaRichiesta`];
  assert.equal(request.cellulareInserito, '333****567');
  await page.close();
});

test('a payment by phone number can be reopened from a draft whose number the bank sends without quotes', async () => {
  const page = await openDemo(app);
  await page.route('**/stubs/jiffy-bozze.json', async (route) => {
    const drafts = await (await route.fetch()).json();
    const plain = ({ numeroTelefonoDestinatario: number, ...draft }) => ({
      ...draft,
      nominativoDestinatario: null,
      numeroTelefonoDestinatario: Number(number),
    });
    await route.fulfill({ json: drafts.map(plain) });
  });
  await goTo(page, 'jiffy/pagamenti/nuovo');
  await button(page, 'Bozze/Ultimi').click();
  await button(page, 'Bozze', true).click();
  await button(page, /3004423130/)
    .first()
    .click();
  await holds(page, { Beneficiario: '3004423130' });
  await button(page, 'Procedi').click();
  await reads(page, 'Riepilogo operazione');
  await page.close();
});
