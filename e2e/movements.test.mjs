// The histogram of movements, which appears when the phone is turned, in demo mode.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { logIn } from './bank.mjs';
import { button } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const UPRIGHT = { width: 320, height: 640 };

async function turn(page, angle) {
  const { width, height } = UPRIGHT;
  await page.setViewportSize(angle ? { width: height, height: width } : UPRIGHT);
  await page.evaluate((angle) => {
    window.orientation = angle;
    dispatchEvent(new Event('orientationchange'));
  }, angle);
}

test('a phone turned sideways shows income and spending by period, and the movements of each column', async () => {
  const page = await app.page('?nobackend', UPRIGHT, (page) =>
    page.addInitScript(() => (window.orientation = 0)),
  );
  await logIn(page);
  await button(page, 'Tutti i movimenti').click();
  const list = page.locator('saldo-movimenti-ctrl item-list').first();
  await list.locator('.amount').first().waitFor();

  await turn(page, 90);
  const columns = page.locator('movement-columns button:enabled');
  for (const period of ['Mesi', 'Settimane', 'Giorni']) {
    await button(page, period).click();
    // Until the button is pressed, the columns show the previous period.
    await page.getByRole('button', { name: period, pressed: true }).waitFor();
    await columns.first().waitFor();
    // The labels of the first and the last column have the least room.
    for (const column of [columns.first(), columns.last()]) {
      const [name, amount] = (await column.getAttribute('aria-label')).split(': ');
      await column.click();
      const sheet = page.locator('histogram-detail');
      await sheet.getByText(`Periodo: ${name}`).waitFor();
      await sheet.locator('list-row').first().waitFor();
      await button(sheet, 'Chiudi').click();
      await sheet.waitFor({ state: 'detached' });
      assert.equal(await page.locator('movement-columns strong').innerText(), amount);

      const boxes = await page.locator('movement-columns small').evaluateAll((names) =>
        names
          .map((name) => name.getBoundingClientRect())
          .map(({ left, right }) => ({ left, right }))
          .sort((one, other) => one.left - other.left),
      );
      const ends = [0, ...boxes.map(({ right }) => right)];
      boxes.forEach(({ left }, index) => assert.ok(left > ends[index], `names of ${period} overlap`));
      assert.ok(ends.at(-1) <= UPRIGHT.height);
    }
  }
  assert.equal(await list.isVisible(), false);

  await turn(page, 0);
  await list.waitFor();
  assert.equal(await columns.count(), 0);
  assert.deepEqual(page.problems, []);
  await page.close();
});
