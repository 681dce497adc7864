// Two pending orders at once: each must show its own result.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DOWN, openLogin } from './bank.mjs';
import { CALL, checkTransfer, order, transferBank } from './checked-transfer.mjs';
import { button, field, reads } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const refusal = { status: 400, body: { codiceErrore: 'A_NUMERO_VERDE_CHIAMATA_ERRATA' } };
const CORS = { 'access-control-allow-origin': '*' };

test('a result after leaving an order names payee and amount, and the open order keeps its own warning', async () => {
  const page = await openLogin(app, 'ROPC', {
    ...transferBank(),
    '/sepa/controllo': [
      { body: { ...order, id: 35, importo: 35 } },
      { body: { ...order, id: 200, importo: 200 } },
    ],
    '/dispo/BONIFICOSEPA GET': [{ body: CALL }, { body: CALL }, { body: { codiceCredenziale: 'OTP' } }],
    '/autorizza/200': [DOWN, refusal],
  });
  // Holds back the bank's response to the first order.
  const asked = new Promise((resolve) => {
    void page.route(/\/autorizza\/35/, (route) =>
      resolve(() => route.fulfill({ headers: CORS, status: 400, json: refusal.body })),
    );
  });
  await checkTransfer(page);
  await button(page, 'Autorizza').click();
  const answer = await asked;
  await page.goBack();
  await page.locator('order-page').waitFor({ state: 'detached' });

  await checkTransfer(page, async () => undefined);
  const approve = async (otp) => {
    await field(page, 'Inserisci OTP').fill(otp);
    await button(page, 'Autorizza').click();
  };
  await approve('111111');
  await reads(page, /controlla tra i movimenti/);

  const popup = page.locator('ion-alert');
  await answer();
  await popup.getByText(/35,00\s€.*a Lucia/).waitFor();
  assert.match(await popup.innerText(), /Operazione non/);
  await button(popup, 'Ok').click();
  await popup.waitFor({ state: 'detached' });
  await page.locator('summary-heading').getByText(/200/).waitFor();

  // The second attempt is refused, but the first one may have been executed.
  await approve('222222');
  await reads(page, /chiamata/);
  await reads(page, /controlla tra i movimenti/);
  assert.equal(await popup.count(), 0);
  await page.close();
});
