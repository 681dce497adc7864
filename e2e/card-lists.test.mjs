// Movements, statements and balances of cards: in demo mode, and with mocked services.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { logIn, openLogin } from './bank.mjs';
import { tooWide, violations } from './checks.mjs';
import { button, choose, goTo, lists, modalsClosed, openHome, reads, rows, setDay } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

async function fits(page) {
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(await tooWide(page, '32px'), []);
  await tooWide(page, '');
}

test("a card shows its movements and statements, and hidden balances also hide the card's balance", async () => {
  const page = await openHome(app);
  await goTo(page, 'cartaconto/informativa');
  await reads(page, '184,35');
  await setDay(page, /^Al/, /\b9 dicembre/);
  await button(page, 'Applica').click();
  await modalsClosed(page);
  await lists(
    page,
    ...[/Sportello Kastrel Valdirena 120,00/, /Albergo Pian dei Larici − 64,50/, /Museo delle Maree − 26,00/],
    ...[/Contarello 30,00/, /Funivie/, /FERRANDINI/, /Treni Velari/, /SORDELLI/],
  );
  await fits(page);
  await rows(page).first().click();
  await reads(page, 'Ricarica');
  await button(page, 'Successivo').click();
  await reads(page.locator('item-detail'), 'Albergo Pian dei Larici');
  await button(page, 'Chiudi').click();
  await modalsClosed(page);

  await goTo(page, 'cartaconto/estrattoconto');
  await reads(page, 'Non consultato');
  const statement = page.waitForEvent('download');
  await rows(page).first().click();
  assert.match((await statement).suggestedFilename(), /\.pdf$/);
  await fits(page);

  await goTo(page, 'home');
  await button(page, 'Saldo visibile').click();
  await goTo(page, 'cartaconto/estrattoconto');
  const chart = page.locator('kastrel-chart');
  await chart.getByText('******').first().waitFor({ state: 'attached' });
  assert.doesNotMatch(await chart.textContent(), /€/);
  await goTo(page, 'cartavelmo/movimenti');
  await lists(page, /− 23,80/, /− 14,50/, /− 36,00/, /100,00/, /− 18,90/);
  assert.equal(await page.locator('picked-balance strong').innerText(), '******');
  assert.deepEqual(page.problems, []);
  await page.close();
});

const HB = 'kastrel.hb.ws.';
const STATEMENTS = '/cartacontoestrattoconto/carte';
const card = (idCarta) => ({ [`${HB}cartaconto.carta`]: { idCarta, pan: `**** ${idCarta}` } });
const statement = (data) => ({
  [`${HB}cartacontoestrattoconto.cartaContoEstrattoConto`]: {
    comunicazioni: { data, idDocumento: 'D7', presaVisione: 'false' },
  },
});

async function openBank(answers) {
  const page = await openLogin(app, 'ROPC', answers);
  await logIn(page);
  await page.waitForURL(/#\/logged\//);
  return page;
}

test('only the latest chosen card is shown, and its PDF is requested with the dates of the list', async () => {
  const page = await openBank({ [`${STATEMENTS} GET`]: { body: [card('1001'), card('1002')] } });
  const asked = [];
  let answerLate;
  const late = new Promise((resolve) => (answerLate = resolve));
  let isDown = true;
  await page.route(`**${STATEMENTS}/*/**`, async (route) => {
    const { pathname, search } = new URL(route.request().url());
    asked.push(pathname.split(STATEMENTS)[1] + search);
    const headers = { 'access-control-allow-origin': '*' };
    if (route.request().method() === 'OPTIONS') return route.fallback();
    if (pathname.endsWith('/pdf')) return route.fulfill({ headers, body: '%PDF-1.4' });
    if (pathname.includes('/1001/')) {
      await late;
      return route.fulfill({ headers, json: statement('2026-10-31') });
    }
    if (isDown) {
      isDown = false;
      return route.fulfill({ headers, status: 500, json: {} });
    }
    return route.fulfill({ headers, json: statement('2026-11-30') });
  });

  await goTo(page, 'cartaconto/estrattoconto');
  await page.locator('item-list .waiting').first().waitFor();
  await page.locator('smart-selector .picker').click();
  await page.locator('select-list').getByRole('button', { name: '1002' }).click();
  await button(page.locator('ion-alert'), 'Ok').click();
  await button(page, 'Riprova').click();
  await lists(page, /30 novembre 2026/);
  answerLate();

  // A day that is chosen, but not applied.
  await setDay(page, 'Dal', /\b7 dicembre/);
  await page.keyboard.press('Escape');
  await modalsClosed(page);
  const download = page.waitForEvent('download');
  await lists(page, /30 novembre 2026/);
  await rows(page).first().click();
  await download;
  const days = 'dataIniziale=2026/12/22&dataFinale=2026/12/22';
  assert.deepEqual(
    asked.map((address) => address.replace(/&tsop.*/, '')),
    [
      `/1001/estrattoconto?${days}`,
      `/1002/estrattoconto?${days}`,
      `/1002/estrattoconto?${days}`,
      `/1002/documenti/D7/pdf?${days}`,
    ],
  );
  await page.close();
});

test("card authorisations open with the bank's default filter, and can be filtered by state", async () => {
  const AUTHORISATIONS = `${HB}cartacontoautorizzazioni.cartaContoAutorizzazioni`;
  const page = await openBank({
    '/ricercaParametri': {
      body: {
        [`${AUTHORISATIONS}RicercaParametri`]: {
          carte: ['1001', '1002'].map((idCarta) => ({ idCarta, pan: `**** ${idCarta}` })),
          dataIniziale: '2026-12-01T00:00:00+01:00',
          dataFinale: '2026-12-20T00:00:00+01:00',
          stati: ['TUTTI', 'AUTORIZZATI'],
          defaultStato: 'AUTORIZZATI',
          defaultIdCarta: '1002',
        },
      },
    },
    '/autorizzazioni GET': {
      body: {
        [AUTHORISATIONS]: {
          autorizzazioni: { data: '2026-12-07', esercente: 'Albergo', dare: '65.00', avere: '70.00' },
        },
      },
    },
  });
  const asked = (state) =>
    page.waitForRequest((request) => {
      const days = 'dataIniziale=2026/12/01&dataFinale=2026/12/20';
      return request.url().includes(`/carte/1002/autorizzazioni?${days}&stato=${state}`);
    });
  const first = asked('AUTORIZZATI');
  await goTo(page, 'cartaconto/autorizzazioni');
  await first;
  await lists(page, /Albergo − 65,00/, /Albergo 70,00/);
  await reads(page, '01 dic - 20 dic · Autorizzati');
  await button(page, 'Filtra la lista').click();
  await choose(page, 'Stato', 'Tutti');
  const all = asked('TUTTI');
  await button(page, 'Applica').click();
  await all;
  await page.close();
});

test('accounts that fail to load can be retried, and a customer without any is sent to the home page', async () => {
  const page = await openBank({
    '/norvel2/ricarica/rapporti': [{ status: 500, body: {} }, { body: '' }],
  });
  await goTo(page, 'norvel-ricarica/elenco');
  await button(page.locator('ion-alert'), 'Ok').click();
  await page.locator('ion-alert').waitFor({ state: 'detached' });
  await button(page, 'Riprova').click();
  await page.locator('ion-alert').getByText('Non ci sono rapporti abilitati a questa funzione.').waitFor();
  await button(page, 'Ok').click();
  await page.waitForURL(/#\/logged\/home$/);
  await page.close();
});
