// The first login of a customer whose bank has been taken over.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CUSTOMER, logIn, openLogin, password } from './bank.mjs';
import { button, field } from './screen.mjs';
import { useApp } from './support.mjs';

const NEW_CODE = '0773199999';
const refusal = (message, extraData) => ({
  status: 400,
  body: { oicErrorCode: 'IDAAS-21029', message, extraData },
});
const challenge = {
  status: 401,
  headers: {
    'www-authenticate': 'OAM-Auth realm="x", app_context="abc"',
    'access-control-expose-headers': 'www-authenticate',
  },
};

const app = useApp();

test('a migrated customer enters their birth date, and gets a new user code', async () => {
  const page = await openLogin(app, 'DORVENT', {
    '/public/prelogin': { body: { 'PRELOGIN.MODO_FLUSSO_LOGIN': 'ROPC', 'PRELOGIN.MIGRATE_FROM_ZEZ': true } },
    '/getInfo': [challenge, challenge, { body: { loginType: 'LIGHT' } }],
    '/authenticate': [
      refusal('Data di Nascita Richiesta', { dataDiNascitaRequired: true }),
      { body: { 'X-Idaas-Rest-Token-Value': 'user' } },
    ],
    '/access': { body: { 'X-Idaas-Rest-Token-Value': 'access', 'X-Idaas-Rest-User-Principal': NEW_CODE } },
    '/oauth/token': {
      body: { access_token: 'a', refresh_token: 'r', expires_in: 300, refresh_expires_in: 1800 },
    },
  });
  const asked = [];
  page.on('request', (request) => asked.push(request));
  const last = (part) => asked.findLast((request) => request.url().includes(part));

  await button(page, /banca acquisita/).click();
  await page.getByLabel('Codice utente precedente').fill('12345');
  await password(page).fill('vecchia');
  const enter = button(page, 'Accedi', true);
  await enter.click();
  await page.getByText('Inserisci la tua data di nascita').waitFor();
  await page.getByLabel('Data di nascita').fill('05/03/1961');
  await enter.click();

  await page.getByText(NEW_CODE).waitFor();
  const { istitutomigrazione, datadinascita } = last('/authenticate').headers();
  assert.deepEqual([istitutomigrazione, datadinascita], ['ZOV', '05-03-1961']);
  const { 'X-Idaas-Rest-Subject-Username': former } = last('/authenticate').postDataJSON();
  assert.equal(former, '00012345');
  assert.match(last('/migrazioneEffettuata').url(), new RegExp(`${NEW_CODE}/statoUtenza`));

  // The next customer logs in with their own user code.
  await page.getByRole('button', { name: "Vai all'accesso" }).click();
  await logIn(page);
  await page.waitForURL(/#\/logged\//);
  assert.match(last('/infoAutenticazioneLogin/').url(), new RegExp(CUSTOMER));
  await page.close();
});

test('a migrated customer installs the token and replaces the password before the app shows the new user code', async () => {
  const due = { STATOCREDENZIALI: { PASSWORD: 'MODIFICA_OBBLIGATORIA' } };
  const answers = {
    '/public/prelogin': {
      body: {
        'PRELOGIN.MIGRATE_FROM_ZEZ': true,
        'PRELOGIN.APP_RSAVASCO_OAG_ENABLED': true,
        'rsa.push.kaleyra.enabled': true,
      },
    },
    '/access': { body: { 'X-Idaas-Rest-Token-Value': 'access', 'X-Idaas-Rest-User-Principal': NEW_CODE } },
    [`${NEW_CODE}/enrollment/deploy`]: { body: { deployContent: 'content' } },
    [`${NEW_CODE}/enrollment/conferma`]: { body: { increment: true } },
    '/tokensoftware/': { body: { tokenSoftware: true, tokenSoftwareDaInstallare: true, sdtid: true } },
    '/infoAutenticazioneLogin/': { body: { SCHEMAAUTENTICAZIONE: 'S44', ...due } },
    '/policies/': { body: { lunghezzaMinima: 4, lunghezzaMassima: 8 } },
    '/public/credenziali/': { body: {} },
    [`${NEW_CODE}/sicurezza/credenziali_da_cambiare/PASSWORD`]: { body: { stato: 'OK' } },
  };
  const page = await openLogin(app, 'DORVENT', answers, (opened) =>
    opened.addInitScript(() => {
      const library = { getTokenList: [], getDeviceID: 'phone', importTokenFromData: '00123' };
      globalThis.kastrelDevice = { rsaToken: (operation) => library[operation] };
    }),
  );
  const go = (name) => page.getByRole('button', { name, exact: true }).click();
  await button(page, /banca acquisita/).click();
  await page.getByLabel('Codice utente precedente').fill('12345');
  await password(page).fill('vecchia');
  await go('Accedi');
  await go('Procedi');
  await field(page, 'password di installazione').fill('aB3');
  await go('Conferma');
  // The app offers no settings here, because they would be lost after this login.
  await page.getByText('Il token è stato installato').waitFor();
  await go('Procedi');
  await page.locator('enrolment-view').waitFor({ state: 'detached' });
  const fields = page.locator('change-fields input');
  await fields.first().waitFor();
  // The customer has just entered the old password, so only the new one is required, twice.
  assert.equal(await fields.count(), 2);
  for (const index of [0, 1]) await fields.nth(index).fill('nuova123');
  await go('Procedi');
  await page.getByText(NEW_CODE).waitFor();
  await page.close();
});
