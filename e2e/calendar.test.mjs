// The customer's calendar in demo mode: months, recurring appointments, search, and the orders behind appointments.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { logIn, openLogin } from './bank.mjs';
import {
  action,
  button,
  choice,
  choose,
  field,
  fill,
  goTo,
  holds,
  modalsClosed,
  openDemo,
  pickDay,
  reads,
} from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

/** Waits until exactly these days are marked. */
const marks = (page, expected) =>
  page.waitForFunction((expected) => {
    const marked = [...document.querySelectorAll('month-grid button:has(i)')];
    return marked.map((day) => parseInt(day.innerText)).join() === expected;
  }, expected);
const list = (page) => page.locator('appointment-list').last();
const rows = (page) => list(page).locator('[role=listitem]');
const detail = (page) => page.locator('item-detail');
const nextMonth = (page) => button(page, 'Mese successivo').click();

async function openDay(page, day) {
  await page.locator('month-grid').getByRole('button', { name: day }).click();
  await rows(page).first().click();
  await page.locator('appointment-detail detail-rows').waitFor();
}

async function change(page, values) {
  await button(detail(page), 'Modifica').click();
  await fill(page.locator('nuovo-appuntamento'), values);
  await button(page, 'Salva').click();
  await modalsClosed(page);
}

async function openCalendar() {
  const page = await openDemo(app);
  await goTo(page, 'calendario/appuntamenti');
  return page;
}

test('the marked days are those of the visible month, also after a month that failed to load', async () => {
  const page = await openCalendar();
  await marks(page, '4,7,16,22,27');
  await reads(list(page), 'Oggi');

  const file = '**/stubs/appuntamenti-parametri.json';
  await page.route(file, (route) => route.fulfill({ status: 500, body: '' }));
  await nextMonth(page);
  await button(page, 'Riprova').waitFor();
  await marks(page, '');
  await page.unroute(file);
  await nextMonth(page);
  await marks(page, '4,27');
  await button(page, 'Mese precedente').click();
  await marks(page, '3,4,10');
  await button(page, 'Mese precedente').click();
  await marks(page, '4,7,16,22,27');
  await page.close();
});

test("a series can't end before it begins, keeps its first day when a later one is edited, and is deleted in part or whole", async () => {
  const page = await openCalendar();
  await button(page, 'Crea nuovo appuntamento').click();
  await fill(page, { 'Titolo evento': 'Lezioni di piano' });
  // The return key must not save the appointment yet.
  await field(page, 'Titolo evento').press('Enter');
  await button(page, 'Appuntamento Periodico').click();
  await choose(page, 'Periodicità', 'Ogni mese');
  await choose(page, 'Numero ricorrenze', 'Termine alla data');
  await choice(page, 'Data ultima occorrenza').click();
  const picker = page.locator('calendar-picker');
  assert.ok(await button(picker, /21 dicembre/).isDisabled(), 'no end before the beginning');
  await button(picker, 'Mese successivo').click();
  await pickDay(page, /31 gennaio/);
  await button(page, 'Salva').click();
  await modalsClosed(page);
  await reads(list(page), 'Lezioni di piano');

  await nextMonth(page);
  await marks(page, '3,4,10,22');
  await openDay(page, /22 gennaio/);
  await change(page, { 'Titolo evento': 'Lezioni di violino' });
  await reads(list(page), 'Lezioni di violino');
  await button(page, 'Mese precedente').click();
  await reads(list(page), 'Lezioni di violino');

  await nextMonth(page);
  await openDay(page, /22 gennaio/);
  await button(detail(page), 'Elimina').click();
  await button(page, 'Elimina solo questa occorrenza').click();
  await marks(page, '3,4,10');
  await modalsClosed(page);
  await button(page, 'Mese precedente').click();
  await openDay(page, /22 dicembre/);
  await button(detail(page), 'Successivo').click();
  await detail(page).getByText('Lezioni di violino').waitFor();
  await page.locator('appointment-detail detail-rows').waitFor();
  await button(detail(page), 'Elimina').click();
  await button(page, 'Elimina tutte le occorrenze').click();
  await modalsClosed(page);
  assert.equal(await rows(page).count(), 1);
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('a search for three letters finds appointments of every month, and a deleted one disappears', async () => {
  const page = await openCalendar();
  await button(page, 'Cerca', true).click();
  await page.getByRole('searchbox', { name: 'Cerca appuntamento' }).fill('spe');
  await page.locator('cerca-appuntamenti [role=listitem]').first().click();
  await detail(page).getByText('1 di 7').waitFor();
  await button(detail(page), 'Successivo').click();
  await detail(page).getByText('27 dic 2026').waitFor();
  await button(detail(page), 'Elimina').click();
  await button(page, 'Elimina solo questa occorrenza').click();
  await detail(page).waitFor({ state: 'detached' });
  await page.waitForFunction(
    () => document.querySelectorAll('cerca-appuntamenti [role=listitem]').length === 6,
  );
  await button(page, 'Chiudi').click();
  await marks(page, '4,7,16,22');
  await page.close();
});

test('an appointment opens its order with prefilled fields and a valid payment date', async () => {
  const page = await openCalendar();
  await openDay(page, /22 dicembre/);
  await button(detail(page), 'Bonifico sepa').click();
  await holds(page, { Importo: '60,00', Causale: 'Bonifico a Ada Ferrandini Regalo per Giulia' });

  await goTo(page, 'calendario/appuntamenti');
  await openDay(page, /16 dicembre/);
  await button(detail(page), 'Bonifico sepa').click();
  await holds(page, { Importo: '85,00' });
  await choice(page, 'Data').getByText('22 dic 2026').waitFor();

  await fill(page, {
    'Nome beneficiario': 'Lucia Moretti',
    'IBAN beneficiario': 'IT60X0542811101000000123456',
  });
  await button(page, 'Procedi').click();
  await button(page, 'Autorizza').click();
  await (await action(page, 'Aggiungi in calendario')).click();
  await button(page, 'Vai al calendario').click();
  await list(page).getByText('Bonifico ordinario').click();
  await detail(page).getByText('85,00 €').waitFor();
  assert.equal(await button(detail(page), 'Modifica').count(), 0);
  await button(page, 'Chiudi').click();
  await modalsClosed(page);

  await goTo(page, 'home');
  await button(page, 'Utilità').click();
  await page
    .locator('home-icone')
    .getByRole('button', { name: 'Calendario' })
    .filter({ hasText: '2' })
    .waitFor();
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('an appointment for the car tax opens its payment, which the menu lists among the bills', async () => {
  const page = await openCalendar();
  await button(page, 'Crea nuovo appuntamento').click();
  await fill(page, { 'Titolo evento': 'Automobile' });
  await choose(page, 'Associa operazione', 'Bollo ACI');
  await button(page, 'Salva').click();
  await modalsClosed(page);
  await list(page).getByText('Automobile').click();
  await button(detail(page), 'Bollo ACI').click();
  await field(page, 'Numero targa / Telaio').waitFor();
  await page.close();
});

test('deleting a notice keeps its appointment, and deleting an appointment removes its notice', async () => {
  const page = await openCalendar();
  await button(page, 'Notifiche').click();
  await reads(list(page), 'Spese condominiali');
  assert.equal(await rows(page).count(), 3);
  await button(rows(page).last(), 'Elimina notifica').click();
  await page.waitForFunction(
    () => document.querySelectorAll('appointment-list [role=listitem]').length === 2,
  );
  await button(page, 'Appuntamenti').click();
  await marks(page, '4,7,16,22,27');

  await openDay(page, /16 dicembre/);
  await button(detail(page), 'Elimina').click();
  await button(page.locator('ion-alert'), 'Elimina').click();
  await modalsClosed(page);
  await button(page, 'Notifiche').click();
  await list(page).getByText('Oggi').waitFor();
  assert.equal(await rows(page).count(), 1);
  await page.close();
});

test('an appointment that fails to save keeps the entered values', async () => {
  const sent = [];
  const page = await openLogin(app, 'ROPC', {
    '/calendario/parametri': { body: { periodicita: {}, intervallo: {}, operazioneAssociata: [] } },
    '/calendario/appuntamenti POST': [{ status: 500, body: {} }, { body: { id: 46 } }],
    '/calendario/appuntamenti': { body: [] },
  });
  page.on('request', (request) => {
    if (request.url().includes('/calendario/') && request.method() === 'POST')
      sent.push(request.postDataJSON());
  });
  await logIn(page);
  await goTo(page, 'calendario/appuntamenti');
  await button(page, 'Crea nuovo appuntamento').click();
  await fill(page, { 'Titolo evento': 'Dentista', Importo: '12,5', Nota: 'Via Roma\n7' });
  await button(page, 'Salva').click();
  await button(page.locator('ion-alert'), /ok/i).click();
  await holds(page, { 'Titolo evento': 'Dentista', Importo: '12,50', Nota: 'Via Roma\n7' });
  await button(page, 'Salva').click();
  await modalsClosed(page);
  assert.deepEqual(sent[1], sent[0]);
  assert.deepEqual([sent[1].titolo, sent[1].importo, sent[1].note], ['Dentista', 12.5, 'Via Roma\n7']);
  await page.close();
});
