// Money leaves an account: once, and as the customer has read it.
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { DOWN, logIn, openLogin } from './bank.mjs';
import { openApp } from './support.mjs';

let app;
before(async () => (app = await openApp('dist/app')));
after(() => app?.close());

const IBAN = 'IT60X0542811101000000123456';
const button = (page, name) => page.getByRole('button', { name });
const field = (page, name) => page.getByRole('textbox', { name });
const reads = (page, text) => page.getByText(text).first().waitFor();

/** The field takes its value when the form is drawn again. */
async function holds(page, name, value) {
  const box = await field(page, name).elementHandle();
  await page.waitForFunction(([input, text]) => input.value === text, [box, value]);
}

async function fill(page, values) {
  for (const [name, value] of Object.entries(values)) {
    await field(page, name).fill(value);
  }
}

test('somebody is paid, from a wrong IBAN to the next order', async () => {
  const page = await app.page('?nobackend');
  await logIn(page);
  await button(page, 'Menu').click();
  await button(page, 'Bonifici').click();
  await button(page, 'Bonifico e giroconto').click();

  await fill(page, {
    Importo: '250,00',
    'Nome beneficiario': 'Lucia Moretti',
    'IBAN beneficiario': `${IBAN.slice(0, -1)}7`,
  });
  await field(page, 'Causale').fill('Regalo');
  await reads(page, 'Formato non corretto');
  assert.ok(await button(page, 'Procedi').isDisabled());
  await field(page, 'IBAN beneficiario').fill(IBAN);

  await button(page, 'Salva').click();
  await button(page, 'OK').click();
  await fill(page, { 'Nome beneficiario': 'Nobody', Importo: '1' });
  await button(page, 'Bozze/Ultimi').click();
  await button(page, /250,00.*Lucia Moretti/)
    .first()
    .click();
  await holds(page, 'Nome beneficiario', 'Lucia Moretti');
  await fill(page, { Importo: '260,50' });
  await button(page, 'Procedi').click();

  await reads(page, 'Riepilogo operazione');
  await reads(page, '260,50 €');
  await reads(page, 'a Lucia Moretti');
  await reads(page, 'IT60 X054 2811 1010 0000 0123 456');
  await button(page, 'Autorizza').click();
  await reads(page, '260,50 € a Lucia Moretti');

  await button(page, 'Aggiungi operazione 1Click').click();
  await button(page, 'Autorizza').click();
  await button(page, 'Chiudi').click();
  await reads(page, 'operazione 1click salvata');

  await button(page, 'Ripeti').click();
  await reads(page, 'Bonifico ordinario');
  await holds(page, 'Causale', 'Regalo');
  await button(page, 'Procedi').click();
  await button(page, 'Autorizza').click();
  await button(page, 'Nuovo').click();
  await holds(page, 'Causale', '');
  assert.deepEqual(page.problems, []);
  await page.close();
});

const account = {
  id: 7,
  numeroConto: '0042',
  intestazione: 'LIVIA MORETTI',
  iban: IBAN,
  servizio: 1,
  predefinito: true,
};
const order = { id: 9, importo: 20, nomeBeneficiario: 'Lucia', ibanBeneficiario: IBAN, causale: 'Cena' };

/** The summary of an order, in front of a bank that wants a one-time password. `sent` are its authorisations. */
async function openSummary(authorisation, check = { body: order }) {
  const sent = [];
  const page = await openLogin(app, 'ROPC', {
    '/sepa/parametri': {
      body: {
        rapporti: [{ rapporto: account }],
        parametri: {},
        motivazioniPagamento: [
          { codice: 'ORDI', descrizione: 'Ordinario', naturaMovimento: 'SCT', principale: true },
        ],
      },
    },
    '/sepa/controllo': check,
    '/autorizza/': authorisation,
    '/dispo/BONIFICOSEPA': { body: { codiceCredenziale: 'OTP', otpLunghezzaTokenCode: 6 } },
    '/rapporti/saldi': { body: { divisa: 'EUR', saldoDisponibile: 100, saldoContabile: 100 } },
  });
  page.on('request', (request) => {
    if (request.method() === 'POST' && request.url().includes('/autorizza/'))
      sent.push(request.postDataJSON());
  });
  await logIn(page);
  await page.waitForURL(/#\/logged\/home/);
  await page.evaluate(() => (location.hash = '#/logged/transfer/sepa'));
  await fill(page, {
    Importo: '20',
    'Nome beneficiario': 'Lucia',
    'IBAN beneficiario': IBAN,
    Causale: 'Cena',
  });
  await button(page, 'Procedi').click();
  return { page, sent };
}

async function approve(page, code) {
  await field(page, 'Inserisci OTP').fill(code);
  await button(page, 'Autorizza').click();
}

test('a wrong password is asked for again, and a double tap pays once', async () => {
  const { page, sent } = await openSummary([
    { body: { stato: 'CREDENZIALE_ERRATA' } },
    { body: { stato: 'OK', disposizione: order } },
  ]);
  await approve(page, '111111');
  await reads(page, /errat/);
  await field(page, 'Inserisci OTP').fill('222222');
  await button(page, 'Autorizza').dblclick();
  await reads(page, '20,00 € a Lucia');
  assert.deepEqual(sent, [{ otp: '111111' }, { otp: '222222' }]);
  await page.close();
});

for (const [what, authorisation, text] of [
  ['a server that fails', { status: 500, body: {} }, /verificare l'avvenuto pagamento/],
  ['a lost connection', DOWN, /controlla tra i movimenti/],
]) {
  test(`after ${what} the customer knows where he is`, async () => {
    const { page, sent } = await openSummary(authorisation);
    await page.setViewportSize({ width: 390, height: 480 });
    await approve(page, '111111');
    await reads(page, text);
    const message = await page.locator('auth-error-message p').boundingBox();
    const buttons = await page.locator('auth-dispositive ion-button').first().boundingBox();
    assert.ok(message.y + message.height < buttons.y, 'nothing hides the message');
    assert.ok(await page.getByText('a Lucia').isVisible());
    assert.equal(sent.length, 1);
    await page.close();
  });
}

test('an order that the check refuses stays in the form', async () => {
  const refusal = { status: 400, body: { descrizioneErrore: 'Limite superato' } };
  const { page } = await openSummary({}, refusal);
  await button(page, 'OK').click();
  await holds(page, 'Causale', 'Cena');
  assert.ok(await button(page, 'Procedi').isEnabled());
  await page.close();
});
