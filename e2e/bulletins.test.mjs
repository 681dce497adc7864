// Payment of a bulletin in demo mode, from a mistyped number to the new account balance.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { action, button, field, goTo, openDemo, reads } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const NUMBER = '07731000098765432';
const cents = (text) => Number(text.replace(/\D/g, ''));

test('a MAV is saved, reopened, paid and printed, and appears in the account', async () => {
  const page = await openDemo(app);
  const balance = page.locator('picked-balance strong');
  await balance.filter({ hasText: '€' }).waitFor();
  const before = cents(await balance.innerText());
  await button(page, 'Menu').click();
  await button(page, 'Pagamenti', true).click();
  await button(page, 'MAV').click();

  await field(page, 'Numero bollettino').fill(NUMBER.slice(1));
  await field(page, 'Importo').fill('84,50');
  await button(page, 'Salva').click();
  await reads(page, 'Formato non corretto');
  await field(page, 'Numero bollettino').fill(NUMBER);
  await button(page, 'Salva').click();
  await reads(page, 'MAV SALVATO');
  await button(page, 'OK').click();

  await field(page, 'Numero bollettino').fill('');
  await field(page, 'Importo').fill('1');
  await button(page, 'Bozze/Ultimi').click();
  await button(page, new RegExp(`${NUMBER}.*84,50`, 's')).click();
  await button(page, 'Procedi').click();
  await reads(page, 'Riepilogo operazione');
  await reads(page, NUMBER);
  await button(page, 'Autorizza').click();
  await reads(page, 'Operazione effettuata');

  const print = page.waitForEvent('download');
  await (await action(page, 'Stampa')).click();
  assert.match((await print).suggestedFilename(), /^PAGMAV_\d+\.pdf$/);

  await goTo(page, 'home');
  await balance.filter({ hasText: '€' }).waitFor();
  assert.equal(cents(await balance.innerText()), before - 8450);
  const payment = (screen) => page.locator(`${screen} list-row`, { hasText: /Pagamento MAV.*−\s84,50/s });
  await payment('home-ctrl').waitFor();
  await goTo(page, 'saldomovimenti');
  await payment('saldo-movimenti-ctrl').waitFor();
  assert.deepEqual(page.problems, []);
  await page.close();
});
