// Changed settings must stay changed, even if the bank's approval arrives late.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { button, goTo, modalsClosed, openDemo, reads } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

test('an alert stays switched off when the approval arrives after the customer has left the screen', async () => {
  const page = await openDemo(app);
  const asked = new Promise((resolve) => {
    void page.route('**/stubs/autorizza.json', (route) => resolve(() => route.continue()), { times: 1 });
  });
  const limit = page.getByRole('group', { name: 'Limite saldo' }).getByRole('switch', { name: 'Sms' });
  await goTo(page, 'profile/notifiche');
  await button(page, 'CC Sald').click();
  await limit.uncheck();
  await button(page, 'Procedi').click();
  await button(page, 'Autorizza').click();
  const answer = await asked;
  await page.goBack();
  await modalsClosed(page);
  await goTo(page, 'profile/notifiche');
  await button(page, 'CC Sald').waitFor();
  await answer();
  await reads(page.locator('ion-alert'), 'Operazione effettuata');
  await button(page, 'Ok').click();
  await button(page, 'CC Sald').click();
  assert.equal(await limit.isChecked(), false);
  await page.close();
});
