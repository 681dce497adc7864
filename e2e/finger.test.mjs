// With automatic fingerprint checks, a touch must not approve an order that the customer hasn't had time to read.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { CUSTOMER, DOWN, logIn, openLogin } from './bank.mjs';
import { checkTransfer, order, transferBank } from './checked-transfer.mjs';
import { PIN, accountOf, withPhone } from './phone.mjs';
import { button, goTo, reads } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const account = accountOf(CUSTOMER);
const credential = { codiceCredenziale: 'OTP_SIGNATURE_PAYLOAD', produttore: 'SCOTP_SW' };
const phone = {
  account,
  pin: PIN,
  waiting: JSON.stringify({ 'PNjson.op': 'BONIFICO', 'PNjson.importo': '20,00' }),
  sensor: 'touch',
};
const done = { body: { stato: 'OK', disposizione: order } };

const standing = {
  id: 81,
  ordinante: { contoAddebito: 7 },
  beneficiario: { anagrafica: 'Vera' },
  disposizione: {
    codiceDisposizione: '81',
    statoDisposizione: 'A',
    descrizioneStato: 'Attivo',
    importoBase: 40,
  },
};
const standingOrders = {
  '/ripetitivi/parametri': {
    body: {
      rapporti: [{ rapporto: { id: 7, numeroConto: '01/7', intestazione: 'LIVIA', servizio: 1 } }],
      parametri: {},
    },
  },
  '/ripetitivi/inviati/81': { body: standing },
  '/ripetitivi/inviati': { body: [standing] },
  '/dispo/BONIFICORIPETITIVO_SOSPENDI GET': { body: credential },
};

/** Logs in, with the token's PIN stored behind the fingerprint. */
async function enter(page) {
  await logIn(page);
  await page.waitForURL(/#\/logged\/home/);
  await page.evaluate((dispo) => {
    localStorage.setItem('kastrel_fingerprint-dispo', '"OTP_PIN"');
    const { biometrics } = globalThis.kastrelDevice;
    biometrics.kept.kvxkeylogin = JSON.stringify({ dispo });
    globalThis.touches = 0;
    Object.defineProperty(biometrics, 'refusal', {
      get: () => {
        globalThis.touches++;
        return globalThis.phone.refusal;
      },
    });
  }, PIN);
}

for (const { lies, answers, at = phone, act = (page) => checkTransfer(page, enter), goOn, touches = 0 } of [
  { lies: 'nothing', touches: 1 },
  {
    lies: 'a popup',
    answers: { '/sepa/controllo': { body: { ...order, warnings: ['Il nome non corrisponde'] } } },
    goOn: (page) => reads(page, 'Il nome non corrisponde'),
  },
  {
    lies: 'an earlier attempt with unknown outcome',
    answers: { '/autorizza/': [DOWN, done] },
    goOn: async (page) => {
      await reads(page, 'Prima di riprovare');
      await button(page, 'Annulla').click();
      await button(page, 'Procedi').click();
      await reads(page, 'Riepilogo operazione');
    },
    touches: 1,
  },
  {
    lies: 'dates still to be chosen',
    answers: standingOrders,
    act: async (page) => {
      await enter(page);
      await goTo(page, 'bonificiperiodici/elenco');
      await button(page, /Vera/).click();
      await button(page, 'Sospendi', true).click();
      await page.locator('smart-otp-form').waitFor();
    },
  },
  {
    lies: 'a cancelled check',
    at: { ...phone, refusal: 'cancelled' },
    // The customer taps the button before the automatic check starts.
    goOn: (page) =>
      page.waitForFunction(() => {
        const ok = document.querySelector('smart-otp-form ion-button[type=submit]:not([aria-disabled=true])');
        ok?.click();
        return ok;
      }),
    touches: 1,
  },
]) {
  test(`automatic fingerprint check, prevented by ${lies}`, async () => {
    const bank = {
      ...transferBank(credential),
      '/public/prelogin': {
        body: { 'PRELOGIN.MODO_FLUSSO_LOGIN': 'ROPC', 'BIOM.DISPO.SENSOREAUTOMATICO': true },
      },
      '/infoAutenticazioneLogin/': { body: { SCHEMAAUTENTICAZIONE: 'S55' } },
      '/tokensoftware/': { body: { tokenSoftware: true, smartOtp: true } },
      '/autorizza/': done,
      ...answers,
    };
    const page = await openLogin(app, 'ROPC', bank, async (opened) => {
      await withPhone(at)(opened);
      await opened.addInitScript((owner) => {
        localStorage.setItem('kastrel_smartOtpAttivoSuDevice', JSON.stringify({ account: owner }));
      }, account);
    });
    await act(page);
    await goOn?.(page);
    await page.waitForTimeout(2500);
    assert.equal(await page.evaluate(() => globalThis.touches), touches);
    if (lies === 'nothing') await reads(page, 'Operazione effettuata');
    await page.close();
  });
}
