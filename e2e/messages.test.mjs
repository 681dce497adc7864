// The bank's messages to its customers, and how customers contact the bank.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CUSTOMER, logIn, openLogin } from './bank.mjs';
import { button, field, goTo, openDemo } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

/** URL of the page that opens outside the app. */
async function opened(page, act) {
  await page.context().route('https://*.kastrel.example/**', (route) => route.fulfill({ body: 'Outside' }));
  const [other] = await Promise.all([page.context().waitForEvent('page'), act()]);
  await other.waitForURL(/example/);
  return other.url();
}

test('messages are marked as read one by one, and the home page counts the unread ones', async () => {
  const page = await openDemo(app);
  const tile = button(page, 'Messaggi');
  const openTile = async (unread) => {
    await button(page, 'Utilità').click();
    await tile.getByText(unread, { exact: true }).waitFor();
  };
  await openTile('4');
  await tile.click();

  const rows = page.locator('messaggi-controller list-row');
  await rows.nth(7).waitFor();
  const filter = async (...names) => {
    await page.locator('list-filter button').click();
    for (const name of names) await page.getByRole('switch', { name }).click();
    await button(page, 'Applica').click();
    await page.locator('filter-sheet').waitFor({ state: 'detached' });
  };
  await filter('Solo non letti');
  await rows.nth(4).waitFor({ state: 'detached' });

  // The opened message leaves the list of unread ones. The next one stays unread until it is opened.
  await rows.first().click();
  const detail = page.locator('item-detail');
  await detail.getByText('giovedì fino alle 18.30').waitFor();
  await rows.nth(3).waitFor({ state: 'detached' });
  assert.equal(await rows.count(), 3);
  await button(detail, 'Successivo').click();
  await button(detail, 'Documento di sintesi').waitFor();
  await rows.nth(2).waitFor({ state: 'detached' });
  await button(detail, 'Chiudi').click();
  await detail.waitFor({ state: 'detached' });
  assert.deepEqual(await rows.count(), 2);

  // Only one of the latest five messages is unread.
  await filter('Ultime 5 comunicazioni');
  await rows.nth(1).waitFor({ state: 'detached' });
  assert.match(await rows.innerText(), /falsi SMS/);
  await button(page, 'Vai alla home').click();
  await openTile('2');
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('messages that fail to load can be retried', async () => {
  const message = { idMessaggio: 7, titolo: 'Avviso', dataInserimento: '2026-01-02T10:00+0100' };
  const page = await openLogin(app, 'ROPC', {
    [`/${CUSTOMER}/messaggi GET`]: [{ status: 500 }, { body: [{ ...message, body: 'Il testo' }] }],
    '/messaggi/7 PUT': [{ status: 500 }, {}],
  });
  await logIn(page);
  await page.waitForURL(/logged\/home/);
  await goTo(page, 'messaggi');
  await button(page.locator('messaggi-controller'), 'Riprova').click();
  await button(page, 'Avviso').click();
  await button(page.locator('ion-alert'), 'OK').click();
  await button(page.locator('item-detail'), 'Riprova').click();
  await page.getByText('Il testo').waitFor();
  await page.close();
});

test('a customer can block their access after a refused attempt, which ends the session', async () => {
  const page = await openLogin(app, 'ROPC', {
    '/postlogin': { body: { 'POSTLOGIN.BLOCCO_UTENTE_DA_HELP': true } },
    '/bloccoUtenza GET': { body: { codiceCredenziale: 'OTP', otpLunghezzaTokenCode: 6 } },
    '/bloccoUtenza POST': [{ body: { stato: 'CREDENZIALE_ERRATA' } }, { body: { stato: 'OK' } }],
  });
  await logIn(page);
  await page.waitForURL(/logged\/home/);
  await button(page, 'Aiuto e contatti').click();
  await button(page, 'Blocco Utenza').click();
  const block = async () => {
    await page.locator('approval-view input').fill('123456');
    await button(page, 'Procedi').click();
  };
  await block();
  await page.getByText('Le credenziali inserite sono errate').waitFor();
  await block();
  await page.getByText('Blocco Utenza avvenuto con successo').waitFor();
  await page.waitForURL(/app\/auth\/login/);
  await button(page, 'OK').click();
  await page.locator('login-form').waitFor();
  assert.equal(await page.locator('ion-modal').count(), 0);
  assert.equal(await page.getByText('terminata durante').count(), 0);
  await page.close();
});

test('customers can block a card and write to the bank without logging in', async () => {
  const page = await app.page('?nobackend');
  await button(page, 'Contatti').click();
  await button(page, 'Invia email').click();
  assert.equal(await button(page, 'Blocco Utenza').count(), 0);
  await page.locator('help-ctrl').getByRole('button', { name: 'Blocca carte' }).click();
  await page.locator('help-ctrl').waitFor({ state: 'detached' });
  await button(page, 'Carte di debito').click();
  await button(page, 'Chiudi').click();
  await page.locator('login-form').waitFor();
  // The app opens these two external links, and no others.
  while (page.problems.length < 2) await page.waitForTimeout(50);
  assert.deepEqual(page.problems, [
    'mailto:assistenza@kastrel.example?subject=Richiesta%20di%20assistenza&body=Buongiorno%2C%0A%0A',
    'tel:0007731100',
  ]);
  await page.close();
});

test("a dynamic message opens the sales portal, or shows why it can't", async () => {
  const message = (idMessaggio) => ({
    idMessaggio,
    titolo: `Offerta ${idMessaggio}`,
    messaggioDinamico: true,
    tipoMessaggio: `offerta_${idMessaggio}`,
  });
  const page = await openLogin(app, 'ROPC', {
    '/messaggi/bloccanti': { body: [message(1), message(2)] },
    '/portalevendite/registra': [
      { status: 400, body: { codiceErrore: 'IGNOTO' } },
      { body: { url: 'https://portale.kastrel.example/', token: `di-${CUSTOMER}` } },
    ],
  });
  await logIn(page);
  const proceed = button(page, 'Scopri di più');
  await page.getByRole('heading', { name: 'Offerta 1' }).waitFor();
  await proceed.click();
  const popup = page.locator('ion-alert');
  await popup.getByText('Non è stato possibile aprire il portale dei prodotti').waitFor();
  await button(popup, 'OK').click();
  await page.getByRole('heading', { name: 'Offerta 2' }).waitFor();
  assert.equal(
    await opened(page, () => proceed.click()),
    `https://portale.kastrel.example/?TOKEN=di-${CUSTOMER}`,
  );
  await page.close();
});

test("a form's data is requested in parallel with the check whether it may open", async () => {
  const HB = 'kastrel.hb.ws.';
  const page = await openLogin(app, 'ROPC', {
    '/accettazioni/': { body: [] },
    '/ricaricacartaconto/parametri': {
      body: { [`${HB}cartacontoricarica.cartaContoRicaricaParametri`]: { importoMax: '50' } },
    },
    '/ricaricacartaconto/rapporti': {
      body: { [`${HB}rapporti.rapporto`]: { idRapporto: 417, filialeConto: '001-417' } },
    },
    '/parametri GET': {
      body: {
        rapporti: [{ rapporto: { id: 1, numeroConto: '417' } }],
        parametri: {},
        motivazioniPagamento: [],
      },
    },
  });
  await logIn(page);
  await page.waitForURL(/#\/logged\/home/);
  const asked = [];
  page.on('request', (request) => asked.push(new URL(request.url()).pathname));

  for (const [screen, ...first] of [
    ['transfer/sepa', 'sepa/parametri'],
    ['mav', 'mav/parametri'],
    ['cartaconto/ricarica/nuova', 'ricaricacartaconto/rapporti', 'ricaricacartaconto/parametri'],
  ]) {
    const all = Promise.all(
      first.map((end) => page.waitForRequest((request) => request.url().includes(end))),
    );
    // The form can't open without this response, which is held back until the form's own requests are sent.
    const question = '**/accettazioni/**';
    await page.route(question, (route) => all.then(() => route.fallback()));
    await goTo(page, screen);
    await field(page, 'Importo').waitFor();
    await page.unroute(question);
    for (const end of first) assert.equal(asked.filter((path) => path.endsWith(end)).length, 1, end);
  }
  await page.close();
});
