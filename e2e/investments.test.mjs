// The customer's assets and debts besides accounts: in demo mode, and with a mocked bank.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { logIn, openLogin } from './bank.mjs';
import { tooWide, violations } from './checks.mjs';
import { action, button, goTo, lists, modalsClosed, openHome, reads, rows, setDay } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

async function fits(page) {
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(await tooWide(page, '32px'), []);
  await tooWide(page, '');
}

const chosen = (page) => page.locator('smart-selector .picker');

/** Opens a holding from the overview of all assets. */
async function open(page, category, holding) {
  await goTo(page, 'patrimonio/globale');
  await button(page, category).click();
  await rows(page).filter({ hasText: holding }).click();
}

test('the overview leads to each holding, and lists of securities and savings can be filtered by date', async () => {
  const page = await openHome(app);
  await goTo(page, 'patrimonio/globale');
  await reads(page, '9.430,84');
  await fits(page);
  for (const [category, holding, shown] of [
    ['Liquidità', '00034402', '00034402'],
    ['Assicurazioni', 'Kastrel Vita Serena', 'Kastrel Vita Serena'],
    ['Patrimonio Gestito', 'FERRANDINI', 'GP/000417-1'],
    ['Titoli amministrati', '00031187', '00031187-0'],
  ]) {
    await open(page, category, holding);
    await reads(chosen(page), shown);
  }
  await lists(page, /Obbligazioni Kastrel 2029/, /Trenovia Ferrovie/);
  await rows(page).first().click();
  await reads(page, 'Prezzo medio di carico');
  await button(page, 'Chiudi').click();
  await modalsClosed(page);

  await goTo(page, 'titoliinscadenza');
  await lists(page, /Kastrel Dividendi titoli 18,35/, /Lumora Energia/, /Lumora Energia/);
  await fits(page);
  await setDay(page, 'In scadenza entro il', /\b10 dicembre/);
  await button(page, 'Cerca titoli in scadenza').click();
  await modalsClosed(page);
  await lists(page, /Kastrel/, /Lumora Energia/);

  await goTo(page, 'depositirisparmio');
  await reads(page, '1.846,20');
  await setDay(page, /^Al/, /\b9 dicembre/);
  await button(page, 'Applica').click();
  await modalsClosed(page);
  await lists(page, /nonni 100,00/, /FERRANDINI LIVIA 50,00/, /libri di scuola − 35,90/, /50,00/);
  await fits(page);
  await rows(page).first().click();
  const print = page.waitForEvent('download');
  await button(page, 'PDF').click();
  assert.match((await print).suggestedFilename(), /\.pdf$/);
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('a mortgage shows its plan and guarantee, and hidden balances hide only assets and debts', async () => {
  const page = await openHome(app);
  await button(page, 'Saldo visibile').click();
  await goTo(page, 'patrimonio/globale');
  await button(page, 'Titoli amministrati').click();
  await reads(page, 'Utile/Perdita: ******');
  assert.doesNotMatch(await page.locator('ion-content').last().textContent(), /€/);
  await goTo(page, 'situazionetitoli');
  await lists(page, /Aurea .* \*{6}/, /Lumora .* \*{6}/, /Kastrel .* \*{6}/);
  assert.equal(await page.locator('picked-balance strong').innerText(), '******');
  await rows(page).first().click();
  await reads(page, 'Quantità nel dossier');
  assert.doesNotMatch(await page.locator('item-detail').textContent(), /7\.420,60|500,00|439,60/);
  await button(page, 'Chiudi').click();
  await modalsClosed(page);
  await goTo(page, 'depositirisparmio');
  await reads(page, '100,00');

  await goTo(page, 'mutui');
  await lists(page, /Residuo: \*{6}.* 612,40/);
  await fits(page);
  await rows(page).click();
  await reads(page, 'Mutuo ipotecario');
  assert.doesNotMatch(await page.locator('item-detail').textContent(), /86\.240,15/);
  await (await action(page, 'Piano')).click();
  const plan = page.locator('list-modal');
  await reads(plan, 'Pagata');
  await plan.locator('long-part').nth(1).scrollIntoViewIfNeeded();
  await reads(plan, 'Da pagare');
  await plan.getByText('Da pagare').first().click();
  const instalment = page.locator('item-detail').last();
  await reads(instalment, 'Interessi');
  assert.match(await instalment.textContent(), /Debito residuo\s*\*{6}/);
  await button(instalment, 'Chiudi').click();
  await instalment.filter({ hasText: 'Interessi' }).waitFor({ state: 'detached' });
  await button(plan, 'Chiudi').click();
  await plan.waitFor({ state: 'detached' });
  await (await action(page, 'Garanzie')).click();
  await plan.locator('[role=listitem]').click();
  await reads(page, 'via dei Tigli');
  await reads(page, 'Fine validità');
  assert.deepEqual(page.problems, []);
  await page.close();
});

const DOWN = { status: 500, body: {} };
const account = (id, numeroConto) => ({ rapporto: { id, numeroConto, intestazione: 'ADA NERI' } });
const loan = (progressivoRapporto) => ({
  body: { codiceRapporto: 'MU7', progressivoRapporto, importoProssimaScadenza: 100 * progressivoRapporto },
});

test('failed requests can be retried, and the tapped policy or loan opens', async () => {
  const page = await openLogin(app, 'ROPC', {
    '/posizioneGlobale': [
      DOWN,
      {
        body: {
          liquidita: null,
          assicurazioni: {
            saldoTotale: 0,
            dataElaborazione: '2026-12-21',
            polizze: [
              { codiceRapporto: '72', codiceRapportoFormattatoPerTipo: 'P-72: VITA', controvalore: 0 },
            ],
          },
        },
      },
    ],
    '/assicurazioni/parametri': { body: { rapporti: [account(71, 'P-71'), account(72, 'P-72')] } },
    '/assicurazioni/dettaglio': { body: { numeroPolizza: 'of the policy' } },
    '/finanziamenti/parametri': { body: { rapporti: [account(5, '5-5')] } },
    '/finanziamenti/elencoprogressivi/5': { body: [1, 2] },
    '/finanziamenti/5': [DOWN, loan(2), loan(1)],
    '/finanziamenti/ammortamento/5': [
      DOWN,
      { body: {} },
      { body: { rate: [{ numeroRata: 9, importo: 200, stato: 'MORA' }] } },
    ],
  });
  await logIn(page);
  await goTo(page, 'patrimonio/globale');
  await button(page, 'Riprova').click();
  await button(page, 'Assicurazioni').click();
  const asked = page.waitForRequest((request) => request.url().includes('/dettaglio?codiceRapporto=72'));
  await rows(page).filter({ hasText: 'P-72' }).click();
  await asked;
  await reads(chosen(page), 'P-72');

  await goTo(page, 'mutui');
  await button(page, 'Riprova').click();
  await lists(page, /MU7\/1 .*100,00/, /MU7\/2 .*200,00/);
  await rows(page).last().click();
  const plan = page.waitForRequest((request) =>
    request.url().includes('/ammortamento/5?progressivoRapporto=2'),
  );
  await (await action(page, 'Piano')).click();
  await plan;
  for (const failure of ['of the server', 'of an answer without a list']) {
    const again = page.waitForRequest(/ammortamento/);
    await button(page.locator('list-modal'), 'Riprova').click();
    assert.ok(await again, failure);
  }
  await reads(page, 'In mora');
  await page.close();
});
