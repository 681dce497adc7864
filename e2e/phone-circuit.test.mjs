// The circuit for payments by phone number: in demo mode, and with a mocked bank.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { DOWN, logIn, openLogin } from './bank.mjs';
import { tooWide, violations } from './checks.mjs';
import {
  button,
  choice,
  choose,
  field,
  fill,
  goTo,
  holds,
  modalsClosed,
  openDemo,
  reads,
} from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

async function approve(page) {
  await reads(page, 'Riepilogo operazione');
  await button(page, 'Autorizza').click();
  await reads(page, 'Operazione effettuata');
}

async function hasCodeInMenu(page) {
  await goTo(page, 'jiffy/profilo/info');
  await button(page, 'Apri il menu').click();
  const menu = page.locator('side-menu');
  const group = button(menu, 'Pagamenti tra persone');
  await group.waitFor();
  // The menu remembers which groups are open.
  if (!(await button(menu, 'Profilo BANCOMAT Pay').count())) await group.click();
  await button(menu, 'Profilo BANCOMAT Pay').waitFor();
  const count = await button(menu, 'Attiva l’app BANCOMAT Pay').count();
  await page.keyboard.press('Escape');
  await menu.waitFor({ state: 'detached' });
  return count > 0;
}

test('a customer who leaves the circuit can rejoin with another account, and linked accounts stay linked', async () => {
  const page = await openDemo(app);
  await goTo(page, 'jiffy/profilo/info');
  await reads(page, '3004417***');
  assert.deepEqual(await violations(page), []);
  await button(page, 'Rapporti').click();
  await choose(page, 'Rapporto di default', 'Casa');
  await button(page, 'Procedi').click();
  await approve(page);
  await button(page, 'Gestione del profilo').click();
  await reads(page, 'Casa');
  await button(page, 'Rapporti').click();
  await reads(choice(page, 'Rapporto di default'), 'Casa');
  await choice(page, /^Rapporti/).click();
  const list = page.locator('select-list');
  const ticked = list.getByRole('checkbox', { checked: true });
  await ticked.nth(1).waitFor();
  await ticked.first().click();
  await ticked.nth(1).waitFor({ state: 'detached' });
  await ticked.first().click();
  await button(list, 'OK').click();
  await list.waitFor({ state: 'detached' });
  await button(page, 'Procedi').click();
  await reads(page, 'Campo obbligatorio');
  assert.deepEqual(await violations(page), []);

  assert.ok(await hasCodeInMenu(page));
  await goTo(page, 'jiffy/profilo/disattiva');
  await button(page, 'Procedi').click();
  await approve(page);
  assert.ok(!(await hasCodeInMenu(page)));
  await choose(page, 'Conto di addebito', '34402');
  await button(page, 'Procedi').click();
  await approve(page);
  await reads(page, 'Data iscrizione');
  await button(page, 'Gestione del profilo').click();
  await reads(page, '01600/00034402');
  await button(page, "Attiva l'APP").waitFor();
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('a limit is typed digit by digit and stays within its range', async () => {
  const page = await openDemo(app);
  await goTo(page, 'jiffy/profilo/massimali');
  const [once, daily, monthly] = ['Massimale transazione', 'Massimale giornaliero', 'Massimale mensile'];
  await field(page, once).fill('');
  await field(page, once).pressSequentially('50');
  await holds(page, { [once]: '50' });
  await field(page, daily).fill('9999');
  await field(page, monthly).fill('');
  await holds(page, { [daily]: '500' });
  assert.ok(await button(page, `Aumenta ${daily}`).isDisabled());
  await button(page, 'Procedi').click();
  await reads(page, 'Campo obbligatorio');
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(await tooWide(page, '32px'), []);
  await tooWide(page, '');
  await field(page, monthly).fill('700');
  await button(page, `Diminuisci ${monthly}`).click();
  await button(page, 'Procedi').click();
  await approve(page);
  await goTo(page, 'jiffy/profilo/info');
  await button(page, 'Massimali').click();
  await holds(page, { [once]: '50', [daily]: '500', [monthly]: '690' });
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('a contact is paid from a draft, and the payment is found by phone number and amount', async () => {
  const page = await openDemo(app);
  await goTo(page, 'jiffy/profilo/info');
  await button(page, 'Nuovo pagamento').click();
  await page.locator('payee-contact').getByRole('button').last().click();
  const book = page.locator('contact-picker');
  await button(book, 'Verifica').click();
  await reads(button(book, 'Ada Ferrandini').first(), 'Aderisce');
  assert.equal(await button(book, 'Bruno Passarella').first().getByText('Aderisce').count(), 0);
  assert.deepEqual(await violations(page), []);
  await button(book, 'Omar Lazzaretto').first().click();
  await modalsClosed(page);
  await holds(page, { Beneficiario: '3004428647' });
  await reads(page.locator('payee-contact'), 'Omar Lazzaretto');
  await field(page, 'Importo').fill('17,35');
  await button(page, 'Salva').click();
  await button(page, 'OK').click();
  await modalsClosed(page);
  await fill(page, { Beneficiario: '', Importo: '1' });
  await button(page, 'Bozze/Ultimi').click();
  await button(page, '17,35').first().click();
  await modalsClosed(page);
  await holds(page, { Beneficiario: '3004428647', Importo: '17,35' });
  await button(page, 'Procedi').click();
  await reads(page, 'Campo obbligatorio');
  await field(page, 'Causale').fill('Regalo');
  await button(page, 'Procedi').click();
  await reads(page, 'a Omar Lazzaretto');
  await approve(page);

  await goTo(page, 'jiffy/pagamenti/elenco');
  const rows = page.locator('item-list list-row');
  await rows.first().filter({ hasText: 'Omar Lazzaretto' }).waitFor();
  await button(page, 'Elenco Pagamenti').click();
  await fill(page, { Telefono: '3004428647', 'Importo minimo': '17,35', 'Importo massimo': '17,35' });
  await button(page, 'Applica').click();
  await modalsClosed(page);
  await rows.filter({ hasText: '17,35' }).waitFor();
  assert.equal(await rows.count(), 1);
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('an activation code can be copied, and replaced once it has expired', async () => {
  const page = await openDemo(app);
  await page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await page.evaluate(() => (globalThis.kastrelDevice.apps = () => 'no app'));
  await goTo(page, 'jiffy/attivazione');
  await button(page, 'Procedi').click();
  await approve(page);
  await button(page, 'Copia').click();
  await reads(page, 'Token copiato');
  assert.equal(await page.evaluate(() => navigator.clipboard.readText()), '7731 4417 02');
  await page.locator('ion-alert').waitFor({ state: 'detached' });
  await button(page, 'Apri app').click();
  await reads(page, 'App BANCOMAT Pay® non trovata');
  await button(page, 'Ok', true).click();
  assert.equal(await button(page, 'Rigenera').count(), 0);
  assert.deepEqual(await violations(page), []);

  // Moves the clock ahead without running timers, as if the phone had been asleep.
  await page.evaluate(() => {
    const now = Date.now;
    globalThis.Date = new Proxy(Date, {
      get: (real, name) => (name === 'now' ? () => now() + 150_000 : real[name]),
    });
  });
  await reads(page, 'Token scaduto');
  assert.equal(await button(page, 'Copia').count(), 0);
  await button(page, 'Rigenera').click();
  await approve(page);
  await reads(page, 'Scadenza Token');
  assert.deepEqual(page.problems, []);
  await page.close();
});

/** Logs in as a member of the circuit. `answers` are the bank's further responses. */
async function enterMember(answers) {
  const accounts = [1, 2].map((id) => ({
    rapporto: { id, numeroConto: `004${id}`, intestazione: 'LIVIA', iban: `IT0${id}` },
  }));
  const datiPersonali = { descrizione: 'LIVIA', cellulare: '3331234567', email: 'livia@example.com' };
  const page = await openLogin(app, 'ROPC', {
    '/profili GET': { body: { datiUtente: { codiceUtente: '1', datiPersonali }, rapporti: [] } },
    '/jiffy/parametri': { body: { rapporti: accounts, parametri: {} } },
    '/jiffy/verificastatoutente': { body: { idSessioneChiamante: 'a/b', attivazioneP2P: true } },
    ...answers,
  });
  await logIn(page);
  await page.waitForURL(/#\/logged\/home/);
  return page;
}

test('the membership shows without its accounts, and ends under the function code from the check', async () => {
  const page = await enterMember({
    '/jiffy/listaservizioperativi/a%2Fb': [
      DOWN,
      DOWN,
      { body: { serviziOperativi: [{ iban: 'IT02', defaultInvio: true }] } },
    ],
    '/jiffy/controllo/disattivazione/a%2Fb': {
      body: { id: { codiceDisposizione: 12, funzione: 'JIFFYCHIUSURA' } },
    },
    '/dispo/JIFFYCHIUSURA/autorizza/12': { body: { stato: 'OK' } },
    '/dispo/JIFFYCHIUSURA ': { body: { codiceCredenziale: null } },
  });
  await goTo(page, 'jiffy/profilo/info');
  await reads(page, '3331234***');
  assert.equal(await page.getByText(/004[12]/).count(), 0);
  await goTo(page, 'jiffy/profilo/disattiva');
  await button(page, 'Riprova').click();
  await reads(page, '0042');
  assert.equal(await page.getByText('0041').count(), 0);
  await button(page, 'Procedi').click();
  await approve(page);
  await page.close();
});

test('an activation code that was not received can be generated again', async () => {
  const page = await enterMember({
    '/jiffy/listaservizioperativi/a%2Fb': {
      body: { serviziOperativi: [{ iban: 'IT02', defaultInvio: true }] },
    },
    '/jiffy/controllo/generacodiceattivazione/a%2Fb': { body: { id: { codiceDisposizione: 13 } } },
    '/dispo/JIFFYP2BACCOUNT/autorizza/13': { body: { stato: 'OK' } },
    '/dispo/JIFFYP2BACCOUNT ': { body: { codiceCredenziale: null } },
  });
  await goTo(page, 'jiffy/attivazione');
  await button(page, 'Procedi').click();
  await approve(page);
  await reads(page, 'Non abbiamo ricevuto il token');
  await button(page, 'Rigenera').waitFor();
  await page.close();
});
