// The login with a bank that responds late, or refuses with different status codes.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CUSTOMER, holdBack, logIn, openLogin, password } from './bank.mjs';
import { PIN, accountOf, withPhone } from './phone.mjs';
import { button, field, reads } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const stored = (values) => (page) =>
  page.addInitScript((all) => {
    for (const [key, value] of Object.entries(all))
      localStorage.setItem(`kastrel_${key}`, JSON.stringify(value));
  }, values);

test("the fingerprint check waits for the bank's maintenance page, which can be used", async () => {
  let asked;
  const page = await openLogin(app, 'ROPC', {}, async (opened) => {
    await withPhone({ sensor: 'touch', kept: { kvxkeylogin: '{"login":"segreta"}' } })(opened);
    const datiUtente = { codiceUtente: CUSTOMER, datiPersonali: { descrizione: 'LIVIA' } };
    await stored({
      'save-credential-flag': true,
      'user-info': { datiUtente },
      'fingerprint-login': 'PASSWORD',
    })(opened);
    await opened.clock.install();
    asked = holdBack(opened, '**/public/prelogin*', { redirect: 'https://kastrel.example/paginacortesia' });
  });
  await page.evaluate(() => {
    globalThis.touches = 0;
    Object.defineProperty(globalThis.kastrelDevice.biometrics, 'refusal', {
      get: () => void globalThis.touches++,
    });
  });
  const answer = await asked;
  await button(page, 'Accedi', true).click();
  await page.clock.runFor(1000);
  await answer();
  await reads(page, 'Sito in manutenzione');
  await page.clock.runFor(58_000);
  await button(page, 'REFRESH').click();
  await button(page, 'Accedi', true).waitFor();
  assert.equal(await page.evaluate(() => globalThis.touches), 0);
  await button(page, 'Accedi', true).click();
  await page.waitForURL(/#\/logged\/home/);
  await page.close();
});

for (const status of [200, 400, 401, 500]) {
  test(`the warning about the last attempt appears with the status ${status}`, async () => {
    const page = await openLogin(
      app,
      'ROPC',
      {
        '/infoAutenticazioneLogin/': { body: { SCHEMAAUTENTICAZIONE: 'S55' } },
        '/tokensoftware/': { body: { tokenSoftware: true, smartOtp: true } },
        '/getInfoPSD2': {
          body: { esito: 'OK', loginType: 'FULL', loginSteps: ['PASSWORD', 'OTP_SIGNATURE_PAYLOAD'] },
        },
        '/validatePSD2': {
          status,
          body: { esito: 'KO', codiceFallimento: 'CREDENZIALE_ERRATA', bloccoAlProssimoErrore: true },
        },
      },
      async (opened) => {
        const account = accountOf(CUSTOMER);
        await withPhone({ account, pin: PIN, waiting: 'Accesso' })(opened);
        await stored({ smartOtpAttivoSuDevice: { account } })(opened);
      },
    );
    await logIn(page);
    await field(page, 'PIN del token software').fill('11111');
    await button(page, 'Procedi').click();
    await reads(page, 'un solo tentativo');
    await button(page, 'Ok', true).click();
    await reads(page, 'Il PIN inserito è errato');
    assert.equal(await password(page).inputValue(), '');
    await page.close();
  });
}
