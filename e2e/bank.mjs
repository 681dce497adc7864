// A mocked bank server, and the login to the app.
export const DOWN = 'no answer';
/** HTML page of a gateway in place of the bank's response. */
export const PAGE = { html: '<html><body>Please wait</body></html>' };
export const CUSTOMER = '0773112345';
const profile = {
  datiUtente: {
    codiceUtente: CUSTOMER,
    codiceProdotto: 'default',
    datiPersonali: { descrizione: 'LIVIA MORETTI', naturaGiuridica: 'FFF' },
  },
  rapporti: [],
};
const challenge = {
  status: 401,
  headers: {
    'www-authenticate': 'OAM-Auth realm="x", app_context="abc"',
    'access-control-expose-headers': 'www-authenticate',
  },
};
const value = (text) => ({ body: { 'X-Idaas-Rest-Token-Value': text } });

/** Responses during a login, by flow and part of the URL. Requests use up a list in order, and then repeat its end. */
const BANK = {
  ROPC: {
    '/oauth/token': {
      body: { access_token: 'a', refresh_token: 'r', expires_in: 300, refresh_expires_in: 1800 },
    },
    '/getInfo': { body: { loginType: 'LIGHT' } },
  },
  DORVENT: {
    '/getInfo': [challenge, { body: { loginType: 'LIGHT' } }],
    '/register': value('handle'),
    '/authenticate': value('user'),
    '/access': value('access'),
  },
};
const COMMON = {
  '/messaggi': { body: { texts: 'of the bank' } },
  '/tokensoftware/': { body: { tokenSoftware: false } },
  '/infoAutenticazioneLogin/': { body: { STATOCREDENZIALI: {} } },
  '/validate': { body: { esito: 'OK' } },
  '/profili': { body: profile },
};

/**
 * Opens the login page with a mocked bank. `answers` adds or replaces responses, by a part of the URL that may end in
 * the method: "/bozze POST".
 */
export async function openLogin(app, flow, answers = {}, prepare = async () => undefined) {
  const bank = structuredClone({
    // Also spread first, because the first matching key counts.
    ...answers,
    '/public/prelogin': { body: { 'PRELOGIN.MODO_FLUSSO_LOGIN': flow } },
    ...COMMON,
    ...BANK[flow],
    ...answers,
  });
  return app.page('', undefined, async (page) => {
    await page.route('https://*.kastrel.example/**', (route) => {
      const request = route.request();
      const address = `${new URL(request.url()).pathname} ${request.method()}`;
      const part = Object.keys(bank).find((key) => address.includes(key));
      const left = [bank[part] ?? { status: 404 }].flat();
      const answer = left.length > 1 ? bank[part].shift() : left[0];
      if (answer === DOWN) return route.abort('connectionrefused');
      const { status = 200, headers, body = {}, html } = answer;
      return route.fulfill({
        status,
        headers: { 'access-control-allow-origin': '*', ...headers },
        ...(html ? { contentType: 'text/html', body: html } : { json: body }),
      });
    });
    await prepare(page);
  });
}

/** Holds back one response. Resolves when its request arrives, with a function that sends the response. */
export function holdBack(page, address, json, status = 200) {
  const headers = { 'access-control-allow-origin': '*' };
  return new Promise((resolve) => {
    void page.route(address, (route) => resolve(() => route.fulfill({ headers, json, status })), {
      times: 1,
    });
  });
}

export const userCode = (page) => page.getByLabel('Codice utente o alias');
export const password = (page) => page.getByLabel(/^\s*Password/);

export async function logIn(page) {
  // Phone keyboards add a space after a suggested word.
  await userCode(page).fill(`${CUSTOMER} `);
  await password(page).fill('segreta');
  // The app ignores the Enter key while it is loading.
  await page.locator('loading-overlay .cover').waitFor({ state: 'detached' });
  await password(page).press('Enter');
}
