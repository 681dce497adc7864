// What a browser prints, in demo mode.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { button, openDemo, reads, rows } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const pages = async (page) => (await page.pdf()).toString('latin1').match(/\/Type\s*\/Page\b/g).length;

test('a list is printed to its end, and an open window without what lies below it', async () => {
  const page = await openDemo(app);
  await button(page, 'Rubrica').click();
  await page.locator('contact-picker').getByText('Giulia Contarello').click();
  await reads(page.locator('contact-detail'), 'Giulia Contarello');
  assert.equal(await pages(page), 1);

  await button(page.locator('contact-detail'), 'Chiudi').click();
  await button(page.locator('contact-picker'), 'Chiudi').click();
  await button(page, 'Tutti i movimenti').click();
  await rows(page).nth(39).waitFor();
  assert.ok((await pages(page)) > 2, 'forty movements need several pages');
  await page.close();
});
