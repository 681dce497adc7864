// Documents, cheques, alerts, third parties' access and video support: in demo mode, and with a mocked bank.
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { logIn, openLogin } from './bank.mjs';
import { tooWide, violations } from './checks.mjs';
import { button, choose, field, goTo, modalsClosed, openDemo, reads, rows } from './screen.mjs';
import { useApp } from './support.mjs';

const app = useApp();

const detail = (page) => page.locator('item-detail');

async function fits(page) {
  assert.deepEqual(await violations(page), []);
  assert.deepEqual(await tooWide(page, '32px'), []);
  await tooWide(page, '');
}

async function downloads(page, name) {
  const file = page.waitForEvent('download');
  await button(page, name).click();
  await file;
}

/** Query parameters of each request whose path ends in `end`, in order. */
function askedOf(page, end) {
  const queries = [];
  page.on('request', (request) => {
    const { pathname, searchParams } = new URL(request.url());
    if (pathname.endsWith(end)) queries.push(Object.fromEntries(searchParams));
  });
  return queries;
}

test('an opened communication is marked as read, and cheques can be browsed and printed', async () => {
  const page = await openDemo(app);
  const icon = button(page.locator('home-icone'), 'Documenti');
  await button(page, 'Utilità').click();
  await icon.getByText('2').waitFor();
  await icon.click();
  const newest = rows(page).first();
  await newest.getByText('Non letto').waitFor({ state: 'attached' });
  await fits(page);
  await newest.click();
  await downloads(page, 'Vedi documento');
  await button(detail(page), 'Chiudi').click();
  await newest.getByText('Letto', { exact: true }).waitFor();
  await goTo(page, 'home');
  const section = button(page, 'Utilità');
  if ((await section.getAttribute('aria-expanded')) === 'false') await section.click();
  await icon.getByText('1').waitFor();

  await goTo(page, 'assegni/italia');
  await rows(page).first().click();
  await reads(detail(page), 'Smarrito o rubato');
  await fits(page);
  await button(detail(page), 'Successivo').click();
  await reads(detail(page), 'Pagato dalla filiale di emissione');
  await downloads(page, 'Stampa dettaglio');
  await goTo(page, 'assegni/estero');
  await reads(rows(page), '250,00 $');
  await fits(page);
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('changes to alerts, rules and tags are saved', async () => {
  const page = await openDemo(app);
  await goTo(page, 'profile/notifiche');
  const alert = (name) => page.getByRole('group', { name }).getByRole('switch', { name: 'Sms' });
  await button(page, 'CC Sald').click();
  await alert('Limite saldo').uncheck();
  await button(page, 'Alert Home Banking').click();
  assert.ok(await alert('Esecuzione bonifico').isDisabled());
  await fits(page);
  await button(page, 'Procedi').click();
  await reads(page, 'Limite saldo conto corrente (Sms)');
  await button(page, 'Autorizza').click();
  await reads(page, 'Operazione effettuata');
  await button(page.locator('approval-view'), 'Chiudi').click();
  await modalsClosed(page);
  await button(page, 'CC Sald').click();
  assert.equal(await alert('Limite saldo').isChecked(), false);
  await button(page, 'Alert Home Banking').click();
  assert.equal(await alert('Esecuzione bonifico').isChecked(), true);

  await goTo(page, 'profile/regole');
  await button(page, 'Nuova regola').click();
  await choose(page, 'Scegli la categoria', 'Utenze');
  await field(page.locator('nuova-regola'), 'Descrizione').fill('Acque <b>&</b> luce');
  await button(page, 'Crea regola').click();
  const rule = rows(page).filter({ hasText: 'Acque' });
  await rule.filter({ hasText: 'Utenze' }).click();
  await choose(detail(page), 'Scegli la categoria', 'Manutenzione');
  await button(page, 'Conferma', true).click();
  await rule.filter({ hasText: 'Manutenzione' }).click();
  await button(page, 'Elimina regola').click();
  await reads(page.locator('ion-alert'), 'Acque <b>&</b> luce');
  await button(page, 'Ok', true).click();
  await rule.waitFor({ state: 'detached' });
  assert.equal(await rows(page).count(), 3);
  await modalsClosed(page);
  await fits(page);
  await button(page, 'Visualizza i tag').click();
  await button(page, 'Elimina regali').click();
  await button(page, 'Ok', true).click();
  await page.locator('tag-chips').getByText('regali').waitFor({ state: 'detached' });
  await reads(page.locator('tag-chips'), 'vacanze');
  assert.deepEqual(page.problems, []);
  await page.close();
});

test('a failed search for documents can be retried, and asks for the chosen kind only', async () => {
  const page = await openLogin(app, 'ROPC', {
    '/documentale/parametri': {
      body: {
        flagAbilitazioneComunicazioni: true,
        flagAbilitazioneDocumenti: true,
        tabVisibili: ['CONTABILI'],
        comunicazioniInfoTipoEstrazioni: ['NDG'],
        comunicazioniInfoDataIniziale: '2026-11-22',
        comunicazioniInfoDataFinale: '2026-12-22',
        firmaBioDataIniziale: '2025-12-22',
        firmaBioDataFinale: '2026-12-22',
      },
    },
    '/documentale/comunicazioni': { body: [] },
    '/documentale/documenti': [{ status: 500 }, { body: [] }],
  });
  const searches = askedOf(page, '/documentale/documenti');
  await logIn(page);
  await goTo(page, 'documenti');
  await reads(page, 'Nessun risultato');
  await choose(page, 'Tipologia', 'Documenti Busta di Cassa');
  await button(page, 'Riprova').click();
  await reads(page, 'Nessun risultato');
  const asked = ({ dataIniziale, dataFinale, tipologia }) => [dataIniziale, dataFinale, tipologia];
  const search = ['2025-12-22T12:00:00.000Z', '2026-12-22T12:00:00.000Z', 'BDC'];
  assert.deepEqual(searches.map(asked), [search, search]);
  await page.close();
});

test('the cheque books of the account chosen before never replace those of the chosen one', async () => {
  const account = (id, alias) => ({
    rapporto: { id, alias, numeroConto: `0${id}`, intestazione: 'MORETTI LIVIA', servizio: 1 },
  });
  const books = (descrizioneTipoCarnet) => ({
    carnet: [{ descrizioneTipoCarnet, primoAssegno: 1, ultimoAssegno: 1, stato: ['0'] }],
  });
  let answer;
  const late = new Promise((resolve) => (answer = resolve));
  const page = await openLogin(
    app,
    'ROPC',
    {
      '/assegni/parametri': [
        { body: {} },
        { body: { rapportiItalia: [account(1, 'Casa'), account(2, 'Vacanze')], parametri: {} } },
      ],
    },
    async (page) => {
      await page.route('**/assegni/assegniItalia?*', async (route) => {
        const isFirst = new URL(route.request().url()).searchParams.get('codiceRapporto') === '1';
        if (isFirst) await late;
        const headers = { 'access-control-allow-origin': '*' };
        await route.fulfill({ headers, json: books(isFirst ? 'Carnet di casa' : 'Carnet delle vacanze') });
      });
    },
  );
  await logIn(page);
  await goTo(page, 'assegni/italia');
  await button(page, 'Riprova').click();
  const picker = page.locator('smart-selector .picker');
  await reads(picker, 'Casa');
  await picker.click();
  await page.locator('ion-modal').getByText('Vacanze').click();
  await reads(rows(page), 'Carnet delle vacanze');
  const first = page.waitForResponse(/codiceRapporto=1$|codiceRapporto=1&/);
  answer();
  await (await first).finished();
  assert.equal(await rows(page).getByText('Carnet di casa').count(), 0);
  await page.close();
});

test('a consent disappears from the list once its withdrawal is approved', async () => {
  const consent = (organizationName, dataInserimento) => ({
    organizationName,
    dataInserimento,
    expiresInGg: 9,
  });
  const [older, newer] = [consent('Contafacile', '2026-10-01'), consent('Borsellino', '2026-12-01')];
  const page = await openLogin(app, 'ROPC', {
    '/gestioneconsensipsd2/parametri': { body: { parametri: { ORDINAMENTO: 'D' } } },
    '/gestioneconsensipsd2/consensi': [
      { body: { consensi: [older, newer] } },
      { body: { consensi: [older] } },
    ],
    '/gestioneconsensipsd2/controllo': { body: { idDisposizione: 731 } },
    '/dispo/GESTIONECONSENSIPSD2 GET': { body: { codiceCredenziale: 'OTP' } },
    '/GESTIONECONSENSIPSD2/autorizza/731': [
      { body: { stato: 'CREDENZIALE_ERRATA' } },
      { body: { stato: 'OK' } },
    ],
  });
  await logIn(page);
  await goTo(page, 'mascheraconsensi');
  await reads(page.locator('section').first(), 'Borsellino');
  await fits(page);
  await button(page, 'Disabilita').first().click();
  for (const [code, said] of [
    ['111111', 'Le credenziali inserite sono errate'],
    ['222222', 'Consenso disabilitato'],
  ]) {
    await page.locator('otp-form input').fill(code);
    await page.locator('otp-form').getByRole('button').last().click();
    await reads(page, said);
  }
  await button(page.locator('approval-view'), 'Chiudi').click();
  await page.locator('section').filter({ hasText: 'Borsellino' }).waitFor({ state: 'detached' });
  await reads(page, 'Contafacile');
  await page.close();
});

test("the video support ends with the session, shows why it can't start, and can be retried", async () => {
  const configuration = JSON.stringify({ appId: 'app-1', environment: 'production' });
  const offered = (mode) => ({
    body: {
      parametri: { 'BANDYER.LOGIN.CREATE_WIDGET': mode, 'BANDYER.PARAMETRI.CREATE': configuration },
    },
  });
  const page = await openLogin(
    app,
    'ROPC',
    { '/profili/parametri': [offered('N'), offered('N'), offered('S')] },
    (page) =>
      page.addInitScript(() => {
        globalThis.calls = [];
        globalThis.kastrelDevice = {
          push: { permission: 'granted', id: 'this phone' },
          videoSupport: {
            start({ customer, operators }) {
              globalThis.calls.push([customer.userAlias, customer.firstName, operators.length]);
              if (globalThis.calls.length % 3 === 1) throw 'La linea non risponde';
            },
            stop: () => globalThis.calls.push('stop'),
          },
        };
      }),
  );
  const tokens = [];
  page.on('request', (request) => {
    if (request.url().includes('/notify/deviceToken/device')) tokens.push(request.postDataJSON().deviceToken);
  });
  await logIn(page);
  await goTo(page, 'profile/supporto');
  await button(page, 'Attiva', true).click();
  await reads(page, 'La linea non risponde');
  await button(page, 'Ok', true).click();
  await reads(page, "L'assistenza video non è attiva.");
  await button(page, 'Attiva', true).click();
  await reads(page, "L'assistenza video è attiva.");
  await fits(page);
  const logOut = async () => {
    await button(page, 'Apri il menu').click();
    await button(page, 'Logout').click();
    await page.locator('login-form').waitFor();
  };
  await logOut();
  await logIn(page);
  await goTo(page, 'profile/supporto');
  await reads(page, "L'assistenza video non è attiva.");
  const started = ['0773112345', 'LIVIA', 0];
  assert.deepEqual(await page.evaluate(() => globalThis.calls), [started, started, 'stop']);
  assert.deepEqual(tokens, ['this phone']);

  // An automatic start has no retry button: the app retries it whenever the home page opens.
  await logOut();
  await logIn(page);
  await reads(page, 'La linea non risponde');
  await button(page, 'Ok', true).click();
  await goTo(page, 'documenti');
  await goTo(page, 'home');
  await page.waitForFunction(() => globalThis.calls.length === 5);
  assert.deepEqual(await page.evaluate(() => globalThis.calls.slice(3)), [started, started]);
  await page.close();
});
