// Search in plain language, from the home page to the screen that it finds.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { button, holds, openDemo } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

test('a sentence opens the matching screen, or shows that there is none', async () => {
  const page = await openDemo(app);
  const open = () => button(page, 'Cosa vuoi fare oggi?').click();
  const search = async (text) => {
    // The search field has the focus as soon as it appears.
    await page.locator('nlp-controller input:focus').fill(text);
    await page.keyboard.press('Enter');
  };

  await open();
  await search('Che tempo fa?');
  await page.getByText('NESSUN RISULTATO TROVATO').waitFor();
  await page.getByRole('searchbox').fill('Paga un MAV');
  await button(page, 'Cerca').click();
  await page.waitForURL(/logged\/mav/);
  await page.goBack();

  await open();
  await search('Fai un bonifico di 50 euro a Lucia Moretti per la cena');
  await page.waitForURL(/transfer\/sepa/);
  await holds(page, { Importo: '50,00', 'Nome beneficiario': 'Lucia Moretti', Causale: 'la cena' });

  await page.goBack();
  await open();
  await search('Fammi vedere i movimenti');
  await page.locator('saldo-movimenti-ctrl list-row').first().waitFor();
  assert.deepEqual(page.problems, []);
  await page.close();
});
