// Portfolio and securities orders: in demo mode, and with mocked services.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DOWN, holdBack, logIn, openLogin } from './bank.mjs';
import { tooWide, violations } from './checks.mjs';
import {
  action,
  button,
  choice,
  choose,
  field,
  goTo,
  holds,
  modalsClosed,
  openDemo,
  pickDay,
  reads,
} from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const row = (page, text) => page.locator('item-list list-row').filter({ hasText: text });
/** A list item: a row with the buttons below it. */
const order = (page, text) => page.locator('item-list').getByRole('listitem').filter({ hasText: text });

async function readable(page) {
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(await tooWide(page, '32px'), []);
  await tooWide(page, '');
}

async function authorise(page, code = '123456') {
  await page.locator('otp-form input').fill(code);
  await button(page, 'Autorizza').click();
}

test('a share is bought from the order book, and the order revoked', async () => {
  const page = await openDemo(app);
  await goTo(page, 'stocks');
  await row(page, /^\s*Kastrel/).click();
  await page.locator('book-tab button').first().click();
  await reads(page, 'Saldo titolo');
  await holds(page, { Quantità: '1250', 'Prezzo limite': '11,3793' });
  await field(page, 'Quantità').fill('1.000');
  await button(page, 'Procedi').click();
  await button(page, '1000', true).click();
  await readable(page);
  await button(page, 'Procedi').click();

  await reads(page, 'Riepilogo operazione');
  await reads(page, '11,3793');
  await button(page, 'Costi MIFID2').click();
  await reads(page, 'Costi dell’ordine');
  await reads(page, 'Gestione del dossier');
  await button(page, 'Chiudi').click();
  await modalsClosed(page);
  await button(page, 'Scheda titolo').click();
  await reads(page, 'una parte del capitale');
  await button(page, 'Chiudi').click();
  await modalsClosed(page);
  const boxes = page.getByRole('checkbox');
  assert.equal(await boxes.count(), 6);
  for (let index = 1; index < 6; index++) await boxes.nth(index).check();
  await authorise(page);
  await reads(page, 'Campo obbligatorio');
  await readable(page);
  await boxes.first().check();
  await authorise(page);
  await reads(page, 'Operazione effettuata');
  await button(page, 'Torna alla lista').click();
  await row(page, /^\s*Kastrel/).waitFor();
  await page.goBack();
  await reads(page, 'Saldo titolo');
  await holds(page, { Quantità: '', 'Prezzo limite': '' });

  await goTo(page, 'orders');
  const sent = order(page, '11.379,30');
  await sent.waitFor();
  assert.equal(await button(order(page, 'Eseguito totale'), 'Revoca', true).count(), 0);
  await readable(page);
  await button(sent, 'Revoca').click();
  await reads(page, 'Revoca ordine');
  await reads(page.locator('approval-view'), 'Acquisto');
  await page.locator('otp-form input').fill('123456');
  await button(page.locator('approval-view'), 'Revoca').click();
  await reads(page, 'Operazione effettuata');
  await button(page, 'Chiudi').click();
  await modalsClosed(page);
  await sent.getByText('Revoca accettata').waitFor();
  assert.equal(await button(sent, 'Revoca', true).count(), 0);
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('an order expires on the day chosen for its validity, and is listed in its dossier', async () => {
  const page = await openDemo(app);
  await goTo(page, 'stocks');
  await row(page, 'Acque Tresina').click();
  await (await action(page, 'Vendi')).click();
  await reads(page, 'Nuovo ordine: vendita');
  await choose(page, 'Dossier', 'SORDELLI');
  await field(page, 'Quantità').fill('150');
  await choose(page, 'Prezzo', 'al meglio');
  await page.getByRole('switch', { name: 'Parametri Avanzati' }).check();
  await choose(page, 'Validità', 'Valido sino a data');
  await page.getByRole('combobox', { name: 'Data Scadenza' }).click();
  await pickDay(page, /\b30 dicembre/);
  await button(page, 'Procedi').click();
  await reads(page, 'Riepilogo operazione');
  await reads(page, 'Controvalore presunto');
  await reads(page, '30 dic 2026');
  await reads(page, 'al meglio');
  for (const box of await page.getByRole('checkbox').all()) await box.check();
  await authorise(page);
  await reads(page, 'Operazione effettuata');
  await goTo(page, 'orders');
  await order(page, 'Acque Tresina').waitFor();
  assert.match(await page.locator('smart-selector').innerText(), /SORDELLI/);
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('the portfolio leads to classes and dossiers, and a dossier to its shares and back', async () => {
  const page = await openDemo(app);
  await goTo(page, 'portfolio');
  await row(page, /^\s*Azioni/).waitFor();
  await readable(page);
  await row(page, /^\s*Azioni/).click();
  await row(page, 'Lumora Energia').waitFor();
  await page.locator('smart-selector button').click();
  await page.locator('select-list').getByText('SORDELLI').click();
  await row(page, 'Trenovia Ferrovie').click();
  await reads(page, 'Prezzo corrente');
  await button(page, 'Chiudi').click();
  await modalsClosed(page);
  await button(page, 'Indietro').click();
  await row(page, 'Fondi').waitFor();

  await goTo(page, 'dossier');
  await row(page, 'Fondo Bilanciato Aurea').click();
  await reads(page, 'Prezzo medio');
  assert.equal(await button(page, 'Quotazione e ordini').count(), 0, 'it is on no market');
  await button(page, 'Chiudi').click();
  await modalsClosed(page);
  await page.locator('smart-selector button').first().click();
  await page.locator('select-list').getByText('SORDELLI').click();
  await row(page, 'Trenovia Ferrovie').click();
  await readable(page);
  await button(page, 'Quotazione e ordini').click();
  await page.locator('book-tab td').first().waitFor();
  await button(page, 'Ordini', true).click();
  await row(page, 'Acquisto di 100').waitFor();
  await (await action(page, 'Scheda titolo')).click();
  await reads(page, 'una parte del capitale');
  await button(page.locator('paper-view'), 'Chiudi').click();
  await modalsClosed(page);

  await (await action(page, 'Vendi')).click();
  await choice(page, 'Dossier').getByText('SORDELLI').waitFor();
  await button(page, 'Indietro').click();
  await page.locator('book-tab td').first().waitFor();
  await button(page, 'Indietro').click();
  await row(page, 'Trenovia Ferrovie').waitFor();
  assert.deepEqual(page.problems, []);
  await page.close();
});

const HB = 'kastrel.hb.ws.';
const record = (type, value) => ({ body: { [`${HB}${type}`]: value } });
const DOSSIER = '/trading2/rapporti/7';
const parameters = (more) => record('trading2.ordineParametri', more);
const markets = ['AA', 'BB', 'CC'].map((codiceMercato) => ({ codiceMercato }));
const advanced = (code) =>
  parameters({ parametriAvanzati: { esecuzione: code, esecuzioneDefault: code, validita: 'VSC' } });

test('late parameters of another market are ignored, and after an unknown outcome the customer is told to check', async () => {
  let goOn;
  const waiting = new Promise((resolve) => (goOn = resolve));
  const page = await openLogin(
    app,
    'ROPC',
    {
      '/titoli GET': record('trading2.mercato', { codice: 'A', desc: 'Market' }),
      '/quotazioni': record('trading2.quotazioniTitoli', {
        quotazioni: { codice: '1', mercato: 'A', desc: 'Quiet', codiceIsin: 'IT0001', ultimoPrezzo: '1.5' },
      }),
      '/ordineParametriIsin/': parameters({ mercatiSelezione: 'true', mercato: 'AA', mercati: markets }),
      '/ordineParametriAvanzatiIsin/': advanced('FIRST'),
      [`${DOSSIER}/ordineRichieste POST`]: { body: 4 },
      [`${DOSSIER}/ordineRichieste/4 GET`]: record('trading2.ordineRichiesta', { codiceIsin: 'IT0001' }),
      [`${DOSSIER}/ordineRichieste/4/initAutorizzazione`]: { body: {} },
      [`${DOSSIER}/ordineRichieste/4/autorizza`]: DOWN,
      '/auth GET': record('auth.auth', { stato: 'Dispositiva', tipoPasso: 'Otp' }),
      '/auth/credenziale': [
        { status: 400, body: { [`${HB}hbWsError`]: { msg: 'Codice errato' } } },
        { body: {} },
      ],
      [`${DOSSIER}/ordini/9/revocaRichiesta`]: [{ body: 'no' }, { body: 3 }],
      [`${DOSSIER}/ordineRevocaRichieste/3`]: { body: {} },
      [`${DOSSIER}/ordini GET`]: record('trading2.ordine', {
        idOrdine: 9,
        descTitolo: 'Waiting',
        stato: 'IN',
        revocabile: 'true',
      }),
      '/schedatitolo/parametri': record('schedatitolo.schedaTitoloParametri', { attiva: 'false' }),
      '/trading2/rapporti GET': record('rapporti.rapporto', {
        idRapporto: 7,
        codiceTitoli: '001-417-0',
        intestazione: 'LIVIA',
      }),
    },
    (page) =>
      page.route(/mercatoSelezionato=(BB|CC)/, async (route) => {
        const isLate = route.request().url().includes('=BB');
        if (isLate) await waiting;
        await route.fulfill({
          headers: { 'access-control-allow-origin': '*' },
          json: advanced(isLate ? 'LATE' : 'LAST').body,
        });
      }),
  );
  await logIn(page);
  await page.waitForURL(/#\/logged\/home/);
  await goTo(page, 'stocks');
  await button(order(page, 'Quiet'), 'Compra').click();
  await page.getByRole('switch', { name: 'Parametri Avanzati' }).check();
  const execution = page.getByRole('combobox', { name: 'Esecuzione' });
  await execution.filter({ hasText: 'FIRST' }).waitFor();
  await choose(page, 'Mercato', 'BB');
  await choose(page, 'Mercato', 'CC');
  await execution.filter({ hasText: 'LAST' }).waitFor();
  const late = page.waitForResponse(/mercatoSelezionato=BB/);
  goOn();
  await late;
  await page.waitForTimeout(100);
  await execution.filter({ hasText: 'LAST' }).waitFor();

  await field(page, 'Quantità').fill('5');
  await field(page, 'Prezzo limite').fill('1,5');
  await button(page, 'Procedi').click();
  await reads(page, 'Riepilogo operazione');
  await authorise(page, '111111');
  await reads(page, 'Codice errato');
  await button(page, 'Ok').click();
  await authorise(page);
  await reads(page, "controlla l'elenco degli ordini");

  await goTo(page, 'orders');
  await button(order(page, 'Waiting'), 'Revoca', true).click();
  await page.locator('ion-alert').waitFor();
  assert.equal(await page.locator('approval-view').count(), 0, 'it cannot be prepared');
  await button(page, 'Ok').click();
  await button(order(page, 'Waiting'), 'Revoca', true).click();
  await page.locator('otp-form input').fill('123456');
  const held = holdBack(page, '**/ordineRevocaRichieste/3/autorizza', {});
  await button(page.locator('approval-view'), 'Revoca').click();
  const answer = await held;
  await goTo(page, 'home');
  answer();
  await reads(page, /Revoca ordine\s+Waiting/);
  await page.close();
});
