// A whole session in the demo: through the menu and the settings, and out without a way back.
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { logIn } from './bank.mjs';
import { openApp } from './support.mjs';

let app;

before(async () => (app = await openApp('dist/app')));
after(() => app?.close());

test('a customer walks through the menu, changes the language and leaves nothing behind', async () => {
  const page = await app.page('?nobackend');
  const tap = (name) => page.getByRole('button', { name, exact: true }).click();
  await logIn(page);
  await page.waitForURL(/#\/logged\/home$/);

  await tap('Apri il menu');
  await tap('Carte');
  await tap('Carta Conto');
  await tap('Movimenti Carta Conto');
  await page.waitForURL(/#\/logged\/cartaconto\//);
  await page.locator('side-menu').waitFor({ state: 'detached' });

  await tap('Apri il menu');
  // The groups are open as the customer left them.
  await page.getByRole('button', { name: 'Movimenti Carta Conto' }).waitFor();
  await tap('Impostazioni');
  await tap('Lingua');
  await tap('Inglese');
  await page.getByRole('heading', { name: 'Language' }).waitFor();
  await tap('Back');
  await page.getByRole('heading', { name: 'Settings' }).waitFor();

  await tap('Open the menu');
  await tap('Log out');
  await page.getByLabel('User code or alias').waitFor();
  for (const former of ['settings', 'movements', 'home']) {
    await page.goBack();
    await page.waitForURL(/#\/app\/auth\/login$/);
    assert.equal(await page.locator('login-form').count(), 1, former);
  }
  assert.deepEqual(page.problems, []);
  await page.close();
});
