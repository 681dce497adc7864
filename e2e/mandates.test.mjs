// Direct debit mandates in demo mode: registering, finding and revoking one.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { tooWide, violations } from './checks.mjs';
import { action, button, choice, choose, field, goTo, modalsClosed, openDemo, reads } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const rows = (page) => page.locator('item-list list-row');

async function showOnly(page, state, before) {
  await button(page, 'Filtra la lista').click();
  await reads(choice(page, 'Seleziona stato'), before);
  await choose(page, 'Seleziona stato', state);
  await button(page, 'Applica filtri').click();
  await modalsClosed(page);
}

test('a mandate for a contact is saved, registered, printed, and revoked from the list', async () => {
  const page = await openDemo(app);
  await goTo(page, 'mandatisdd/nuovo');
  await field(page, 'Nominativo debitore').waitFor();
  await button(page, 'Procedi').click();
  await reads(page, 'Campo obbligatorio');
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(await tooWide(page, '32px'), []);
  await tooWide(page, '');
  await page.locator('core-input', { hasText: 'Nominativo creditore' }).getByRole('button').last().click();
  await button(page, /^\s*Gruppo Sportivo Valdirena/).click();
  await modalsClosed(page);
  await field(page, 'Numero mandato').fill('NUOTO-2027');
  await button(page, 'Salva').click();
  await reads(page, 'MANDATO SDD SALVATO');
  await button(page, 'OK').click();

  await field(page, 'Numero mandato').fill('');
  await button(page, 'Bozze/Ultimi').click();
  await button(page, 'Gruppo Sportivo Valdirena').first().click();
  await page.waitForFunction(() =>
    [...document.querySelectorAll('input')].some(({ value }) => value === 'NUOTO-2027'),
  );
  // A code that is too long must not be truncated: that would name another creditor.
  await field(page, 'Codice creditore').fill('IT27ZZZ000000773152'.padEnd(36, '0'));
  await button(page, 'Procedi').click();
  await reads(page, 'Formato non corretto');
  await field(page, 'Codice creditore').fill('IT27ZZZ000000773152');
  await button(page, 'Procedi').click();
  await reads(page, 'Riepilogo operazione');
  await reads(page, 'nuoto@valdirena.example');
  assert.equal(await page.getByText('Mandato SDD inserito il').count(), 0);
  assert.match(await page.locator('summary-heading').innerText(), /^\s*Gruppo Sportivo Valdirena\s*$/);
  // After an empty response the outcome is unknown: the mandate may be registered.
  await page.route('**/stubs/mandatisdd-autorizza.json', (route) => route.fulfill({ json: {} }), {
    times: 1,
  });
  await button(page, 'Autorizza').click();
  await reads(page, 'prima di riprovare');
  await button(page, 'Autorizza').click();
  await reads(page, 'Operazione effettuata');
  await reads(page, 'Mandato SDD inserito il');
  const print = page.waitForEvent('download');
  await (await action(page, 'Stampa')).click();
  assert.match((await print).suggestedFilename(), /^MANDATISDDDISPO_\d+\.pdf$/);

  await goTo(page, 'mandatisdd/elenco');
  const swimming = rows(page).filter({ hasText: 'Gruppo Sportivo Valdirena' });
  await swimming.filter({ hasText: 'In essere' }).waitFor();
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(await tooWide(page, '32px'), []);
  await tooWide(page, '');
  await showOnly(page, 'Sospeso', 'Tutti');
  await swimming.waitFor({ state: 'detached' });
  assert.match(await rows(page).innerText(), /Movara Palestre/);
  await rows(page).click();
  await reads(page, 'Dati schema');
  assert.equal(await button(page, 'Revoca').count(), 0, 'it debits nothing');
  await button(page, 'Chiudi').click();
  await modalsClosed(page);

  await showOnly(page, 'In essere', 'Sospeso');
  await swimming.click();
  await button(page, 'Revoca').click();
  const approval = page.locator('approval-view');
  await button(approval, 'Revoca').click();
  await approval.locator('outcome-heading').waitFor();
  await button(approval, 'Chiudi').click();
  await modalsClosed(page);
  await swimming.waitFor({ state: 'detached' });
  await showOnly(page, 'Tutti', 'In essere');
  await swimming.filter({ hasText: 'Cancellato' }).waitFor();
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('mandates are grouped by state if the bank requires it, and the arrows stay within a group', async () => {
  const page = await openDemo(app, undefined, async (page) => {
    const change = (stub, of) =>
      page.route(`**/stubs/${stub}.json`, async (route) => {
        const answer = await (await route.fetch()).json();
        of(answer);
        await route.fulfill({ json: answer });
      });
    await change('mandatisdd-parametri', ({ parametri }) => {
      parametri['MANDATISDDINFO.ABILITA_ACCORPAMENTO'] = true;
    });
    await change('mandatisdd-inviati', (mandates) => {
      mandates.find(({ stato }) => stato === 'SOSPESO').stato = 'IN_REVISIONE';
    });
  });
  await goTo(page, 'mandatisdd/elenco');
  const group = (name) => page.getByRole('button', { name, expanded: false });
  await group('In essere').click();
  assert.deepEqual(await page.getByRole('button', { expanded: true }).or(group(/./)).allInnerTexts(), [
    'In essere',
    'Scaduto',
    'IN_REVISIONE',
  ]);
  await button(page, 'Lumora Energia').click();
  await reads(page, '2 di 2');
  // The rows of a group show the day of the latest change, and the detail shows when the mandate was signed.
  await reads(page.locator('item-detail section'), /2023/);
  assert.ok(await button(page, 'Successivo').isDisabled());
  assert.deepEqual(page.problems, []);
  await page.close();
});
