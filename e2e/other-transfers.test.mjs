// All transfers except the ordinary one in demo mode, from a draft to the resulting movement.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { button, choice, choose, field, fill, goTo, holds, openDemo, reads } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

/** Opens a screen of the demo. `answers` changes the demo's responses, by file name. */
async function open(screen, answers = {}) {
  const page = await openDemo(app);
  for (const [name, change] of Object.entries(answers)) {
    await page.route(`**/stubs/${name}.json`, async (route) => {
      const answer = await (await route.fetch()).json();
      return route.fulfill({ json: change(answer) });
    });
  }
  await goTo(page, screen);
  return page;
}

/** Saves the form as a draft, changes the form, reopens the draft and goes on to its summary. */
async function sendAsDraft(page, payee, amount) {
  await button(page, 'Salva').click();
  await button(page, 'OK').click();
  await field(page, 'Importo').fill('1');
  await button(page, 'Bozze/Ultimi').click();
  await button(page, new RegExp(`${payee}.*${amount}`, 's'))
    .first()
    .click();
  await button(page, 'Procedi').click();
  await reads(page, 'Riepilogo operazione');
  await reads(page, amount);
}

async function authorise(page) {
  await button(page, 'Autorizza').click();
  await reads(page, 'Operazione effettuata');
}

async function isBooked(page, text) {
  await goTo(page, 'saldomovimenti');
  await page.locator('saldo-movimenti-ctrl list-row', { hasText: text }).first().waitFor();
  assert.deepEqual(page.problems, []);
  await page.close();
}

const IBAN = 'IT60X0542811101000000123456';

test('a transfer with tax relief names everybody who claims it', async () => {
  const page = await open('transfer/fiscale');
  const claimants = field(page, 'Partita IVA ordinante');
  await fill(page, {
    Importo: '1200',
    'Nome beneficiario': 'Idraulica',
    'IBAN beneficiario': IBAN,
    Causale: 'Caldaia',
    'Partita IVA beneficiario': '0123456789',
  });
  await button(page, 'Aggiungi ordinante').click();
  await button(page, 'Aggiungi ordinante').click();
  await claimants.nth(1).fill('SRDMTT84A01X731W');
  await claimants.nth(2).fill('FRRDAA12A41X731W');
  // A mouse button stays down for a moment, in which the link must not move.
  await button(page, 'Rimuovi').first().click({ delay: 150 });
  await claimants.nth(2).waitFor({ state: 'detached' });
  assert.equal(await claimants.nth(1).inputValue(), 'FRRDAA12A41X731W');
  await choose(page, 'Conto di addebito', /Casa/);
  // The first field follows the account's holder. Values entered by the customer stay.
  await holds(page, { 'Partita IVA ordinante': 'FRRLVI86D52X731W' });
  assert.equal(await claimants.nth(1).inputValue(), 'FRRDAA12A41X731W');
  await choose(page, 'Conto di addebito', /00029863/);

  await button(page, 'Procedi').click();
  await reads(page, 'Formato non corretto');
  await fill(page, { 'Partita IVA beneficiario': '01234567890' });
  await sendAsDraft(page, 'Idraulica', '1.200,00');
  await reads(page, '01234567890');
  await authorise(page);

  await button(page, 'Ripeti').click();
  await holds(page, { 'Partita IVA beneficiario': '01234567890' });
  await isBooked(page, /Idraulica.*−\s1\.200,00/s);
});

test('a bank without tax relief shows a message', async () => {
  const page = await open('transfer/fiscale', {
    'bonifico-sepa-parametri': (answer) => ({ ...answer, motivazioniPagamento: [] }),
  });
  await reads(page, /Non è possibile eseguire un bonifico di tipologia Agevolazione Fiscale/);
  await button(page, 'Ok').click();
  await button(page, 'Procedi').click();
  await reads(page, 'Campo obbligatorio');
  await page.close();
});

test('a large amount is sent to a contact on behalf of another person', async () => {
  const page = await open('transfer/bir');
  await button(page, 'Rubrica').first().click();
  await button(page, /^Idraulica Benassuti/).click();
  await holds(page, { 'Nome beneficiario': 'Idraulica Benassuti' });
  await fill(page, { Importo: '5000,5', Causale: 'Camper' });
  await button(page, /per conto di/).click();
  await field(page, 'Intestatario').fill('Matteo Sordelli');
  await choose(page, 'Motivazione', 'immobile');
  await sendAsDraft(page, 'Idraulica Benassuti', '5.000,50');
  await reads(page, 'Matteo Sordelli');
  await reads(page, 'Acquisto di un immobile');
  await authorise(page);
  await isBooked(page, /Idraulica Benassuti.*−\s5\.000,50/s);
});

test('a transfer in dollars debits their value in euros', async () => {
  const page = await open('transfer/estero', { 'bonifico-estero-divisa-GBP': () => ({}) });
  await field(page, 'Importo').fill('100');
  await choose(page, 'Valuta', 'GBP');
  await reads(page, /Il cambio di questa valuta non è disponibile/);
  await choose(page, 'Valuta', 'USD');
  await reads(page, '89,53 €');
  await fill(page, { Importo: '9000', 'Nome beneficiario': 'John Smith' });
  await reads(page, /supera il saldo disponibile/);

  await button(page, /Non ricordi il Bic/).click();
  const bank = button(page, /Ellerdale Savings/);
  await field(page, 'Istituto').fill('ellerdale');
  for (const after of ['Regno Unito', '']) {
    await choose(page.locator('bic-search'), 'Paese', 'Stati Uniti');
    await button(page, 'Calcola Bic').click();
    await bank.waitFor();
    if (after) await choose(page.locator('bic-search'), 'Paese', after);
    assert.equal(await bank.count(), after ? 0 : 1, 'no bank of another country');
  }
  await bank.click();
  await page.locator('bic-search').waitFor({ state: 'detached' });
  const payee = {
    'Nome beneficiario': 'John Smith',
    'IBAN beneficiario': '0001 2345',
    Indirizzo: '1 Main Street',
    Località: 'Ellerdale',
    Causale: 'Rent',
  };
  await fill(page, { Importo: '100', ...payee });
  await button(page, 'Ordinante').click();
  await sendAsDraft(page, 'John Smith', '100,00');
  await reads(page, 'ELSVUS44');
  await authorise(page);

  await button(page, 'Ripeti').click();
  await holds(page, { Importo: '100,00', BIC: 'ELSVUS44', ...payee });
  await reads(page, 'USD - Dollaro statunitense');
  await reads(page, 'US - Stati Uniti');
  await isBooked(page, /John Smith.*−\s89,53/s);
});

test("the card with an IBAN is topped up within its limit, and the payee can't be changed", async () => {
  const page = await open('cartaconto/ricarica-rica/rica');
  await holds(page, { Causale: 'Ricarica Rorir&Izevu' });
  for (const name of ['Nome beneficiario', 'IBAN beneficiario']) {
    assert.ok(await field(page, name).isDisabled(), name);
  }
  assert.ok(await choice(page, 'Data di esecuzione').isDisabled());
  for (const [amount, refusal] of [
    ['0', /non può essere uguale a zero/],
    ['500,01', /supera il massimo consentito/],
  ]) {
    await field(page, 'Importo').fill(amount);
    await button(page, 'Procedi').click();
    await reads(page, refusal);
  }
  await fill(page, { Importo: '500', Causale: 'Vacanze' });
  await holds(page, { Causale: 'Ricarica Rorir&Izevu' });
  await field(page, 'Causale').fill('Ricarica Rorir&Izevu vacanze');
  await sendAsDraft(page, 'FERRANDINI LIVIA', '500,00');
  await reads(page, 'Ricarica Rorir&Izevu vacanze');
  await authorise(page);
  assert.equal(await button(page, 'Ripeti').count(), 0);
  await button(page, 'Nuovo').click();
  await holds(page, { Importo: '', Causale: 'Ricarica Rorir&Izevu' });
  await isBooked(page, /Carta viaggi.*−\s500,00/s);
});
