// Home page and movements in demo mode.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { button, openHome } from './screen.mjs';
import { NOW, useApp } from './support.mjs';

const app = useApp();

const texts = (locator) => locator.allInnerTexts();

/** Sets a date field that contains an earlier date to the day `daysBack` days ago. */
async function pickDay(page, field, daysBack) {
  const day = new Date(NOW - daysBack * 86_400_000);
  const name = day.toLocaleDateString('it-IT', { day: 'numeric', month: 'long', timeZone: 'Europe/Rome' });
  await field.click();
  const choice = page.getByRole('button', { name: new RegExp(`\\b${name}`) });
  while (!(await choice.count()) || !(await choice.first().isVisible())) {
    await button(page, 'Mese successivo').click();
    await page.waitForTimeout(600);
  }
  await choice.first().click();
  await page.locator('calendar-picker').waitFor({ state: 'detached' });
}

test('the home page shows the balance of each account, and hides it on request', async () => {
  const page = await openHome(app);
  const balance = page.locator('picked-balance strong');
  const amounts = page.locator('home-ctrl .amount');
  await amounts.first().waitFor();
  const first = await balance.innerText();
  assert.match(first, /^\d[\d.]*,\d\d\s€$/);

  await page.locator('home-saldo .picker').click();
  await button(page, /Casa/).click();
  await balance.filter({ hasNotText: first }).waitFor();
  assert.match(await page.locator('home-saldo .picker').innerText(), /Casa/);

  await button(page, 'Saldo visibile').click();
  await balance.filter({ hasText: '***' }).waitFor();
  await page.getByText('Ulteriori dettagli').click();
  assert.match(await page.locator('home-saldo').innerText(), /\*{6}/);
  assert.doesNotMatch(await page.locator('home-saldo').innerText(), /\d,\d\d/);
  // Amounts of movements stay visible: only balances are hidden.
  assert.match(await amounts.first().innerText(), /\d,\d\d/);

  await button(page, 'Saldo non visibile').click();
  await balance.filter({ hasText: '€' }).waitFor();
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('all movements can be filtered by period and text, and browsed in detail', async () => {
  const page = await openHome(app);
  await button(page, 'Tutti i movimenti').click();
  const rows = page.locator('saldo-movimenti-ctrl list-row');
  await rows.filter({ hasText: '€' }).first().waitFor();
  const all = await rows.count();

  const filter = async (fill) => {
    await button(page, 'Filtra la lista').click();
    await fill(page.locator('filter-sheet'));
    await button(page, 'Applica filtri').click();
    await page.locator('filter-sheet').waitFor({ state: 'detached' });
  };
  await filter((sheet) => pickDay(page, sheet.getByRole('combobox').first(), 20));
  await page.waitForFunction((count) => document.querySelectorAll('list-row').length < count, all);
  const recent = await rows.count();
  assert.ok(recent > 3);

  await filter((sheet) => sheet.getByLabel('Descrizione').fill('supermercato'));
  await page.waitForFunction((count) => document.querySelectorAll('list-row').length < count, recent);
  const found = await texts(rows);
  assert.ok(found.length >= 3);
  found.forEach((title) => assert.match(title, /supermercato/i));
  // The active filter is shown, so that nobody takes the list for complete.
  await button(page, /«supermercato»/).waitFor();

  await rows.first().click();
  const detail = page.locator('item-detail');
  const seen = [];
  for (const number of [1, 2, 3]) {
    await detail.getByText(`${number} di ${found.length}`).waitFor();
    seen.push((await texts(detail.locator('section').first()))[0]);
    if (number < 3) await button(detail, 'Successivo').click();
  }
  assert.equal(new Set(seen).size, 3);
  assert.deepEqual(page.problems, []);
  await page.close();
});
