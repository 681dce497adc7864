/*
 * Runs whole logins through `LoginServices` against a fake HTTP backend and checks the outcome,
 * the messages and what the app keeps of the customer. A login is started without awaiting it,
 * then its requests are answered in turn, and only then is its outcome awaited; awaiting it
 * earlier would hang, since nothing would respond. `answerAll` plays a normal customer and swaps
 * in the responses that a test names, while tests with an alias lookup or a repeated request call
 * `answer` themselves. The tests of the PIN use `LoginAttempt` directly and send no request.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { Context } from '@/core/http/context';
import { Endpoint } from '@/core/http/endpoint';
import { BankParameters } from '@/core/session/bank-parameters';
import { Credenziali, GlobalServices } from '@/core/session/global-services';
import { IstitutoService } from '@/core/texts/istituto-service';
import { buildErrorMessage } from '@/core/utility/utility';
import { Answer, answer, provideTestBank } from '../gateway/test-bank';
import { Tokens } from '../gateway/tokens';
import { LoginAttempt } from './login-attempt';
import { LoginServices } from './login-services';

const TOKEN: Answer = {
  body: { access_token: 'a', refresh_token: 'r', expires_in: 300, refresh_expires_in: 1800 },
};
const PROFILE = { datiUtente: { codiceUtente: '0773104417', codiceProdotto: 'giovani', datiPersonali: {} } };

/** Responses by a part of each request's address, in the order in which the login sends the requests. */
const CUSTOMER: Record<string, Answer> = {
  '/oauth/token': TOKEN,
  '/tokensoftware/': { body: { tokenSoftware: false } },
  '/infoAutenticazioneLogin/': { body: { STATOCREDENZIALI: { PASSWORD: 'MODIFICA_PROPOSTA' } } },
  '/getInfo': { body: { loginType: 'FULL', loginSteps: ['PASSWORD'] } },
  '/validate': { body: { esito: 'OK' } },
  '/profili': { body: PROFILE },
};

describe('the login', () => {
  let server: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: provideTestBank() });
    server = TestBed.inject(HttpTestingController);
    TestBed.inject(BankParameters).prelogin.set({ 'PRELOGIN.MODO_FLUSSO_LOGIN': 'ROPC' });
    vi.spyOn(console, 'error').mockReturnValue();
    vi.spyOn(console, 'info').mockReturnValue();
  });
  afterEach(() => {
    // Fails a test if the login has sent a request that nobody answered, so a step that runs after
    // the login should have ended is caught here.
    server.verify();
    vi.restoreAllMocks();
  });

  /** The outcome of the login, or the message that the customer sees. */
  const login = (credentials: Credenziali) =>
    TestBed.inject(LoginServices)
      .login({ password: 'segreta', ...credentials })
      .then(
        (outcome) => outcome.type,
        (failure: unknown) => buildErrorMessage(failure, TestBed.inject(TranslateService)),
      );

  /** Responds to the requests of the login, up to the address in `last`. */
  async function answerAll(answers: Record<string, Answer>, last = '/profili') {
    const sent: Record<string, Awaited<ReturnType<typeof answer>>> = {};
    // Follows the order of the keys in `CUSTOMER`, so moving an entry there makes `answer` wait
    // for a request that the login hasn't sent yet.
    for (const address of Object.keys(CUSTOMER)) {
      sent[address] = await answer(address, answers[address] ?? CUSTOMER[address]);
      if (address === last) break;
    }
    return sent;
  }

  it('lets a customer without a second factor in', async () => {
    const outcome = login({ username: '0773104417' });
    const sent = await answerAll({});
    expect(await outcome).toBe('SUCCESS');

    // The institute and the user code in the address come from the context variables, which
    // `setContext` has filled before this request.
    expect(sent['/tokensoftware/']!.url).toContain('/autenticazione-parziale/tokensoftware/47/0773104417');
    expect(sent['/validate']!.headers.get('abi')).toBe('07731');
    expect(TestBed.inject(GlobalServices).profiloUtente()).toEqual({ ...PROFILE, rapporti: [] });
    expect(TestBed.inject(IstitutoService).getBrand()).toBe('giovani');
  });

  // The token needs no installation and isn't a smart OTP, so `checkInstallazioneTokenSoftware`
  // has no reason to answer that the device is missing.
  it('goes on with an RSA token, and stores its serial number', async () => {
    const outcome = login({ username: '0773104417' });
    await answerAll({
      '/tokensoftware/': { body: { tokenSoftware: true, sdtid: 'true', tokenSerialNumber: '123' } },
    });
    expect(await outcome).toBe('SUCCESS');
    expect(TestBed.inject(GlobalServices).tokenSerialNumber()).toBe('123');
  });

  // Each row changes one response of the normal customer and names its address, which is also the
  // last request: whatever the outcome, the login must stop there. For example, two entries in
  // `loginSteps` stop it at `/getInfo`, before `/validate`.
  it.each<[string, string, Answer, string]>([
    [
      'a software token to install',
      '/tokensoftware/',
      { body: { tokenSoftware: true, tokenSoftwareDaInstallare: true } },
      'DISPOSITIVO_NON_DISPONIBILE',
    ],
    [
      'a smart OTP',
      '/tokensoftware/',
      { body: { tokenSoftware: true, smartOtp: 'S' } },
      'DISPOSITIVO_NON_DISPONIBILE',
    ],
    [
      'an approval by phone call',
      '/infoAutenticazioneLogin/',
      { body: { TIPO: 'NUMERO_VERDE_CODICE' } },
      'GESTIONE_STEP2',
    ],
    [
      'a second credential',
      '/getInfo',
      { body: { loginType: 'FULL', loginSteps: ['PASSWORD', 'OTP'] } },
      'GESTIONE_STEP2',
    ],
    [
      'the signature of a smart OTP',
      '/getInfo',
      { body: { loginType: 'FULL', loginSteps: ['PASSWORD', 'OTP_SIGNATURE_PAYLOAD'] } },
      'DISPOSITIVO_NON_DISPONIBILE',
    ],
    [
      'a credential to change',
      '/infoAutenticazioneLogin/',
      { body: { STATOCREDENZIALI: { PASSWORD: 'MODIFICA_OBBLIGATORIA' } } },
      'CAMBIO_OBBLIGATORIO_CREDENZIALI',
    ],
    [
      'secret questions to set',
      '/infoAutenticazioneLogin/',
      { body: { domandeSegreteAbilitate: true, domandeSegreteInizializzate: false } },
      'CAMBIO_OBBLIGATORIO_CREDENZIALI',
    ],
    [
      'a wrong password',
      '/oauth/token',
      { status: 400, body: { error: 'invalid_grant', error_description: 'Errore Autenticazione' } },
      'MSG-ERRORE.CREDENZIALI-ERRATE',
    ],
    [
      'a token that is refused at once',
      '/infoAutenticazioneLogin/',
      { status: 401, body: { error: 'invalid_grant' } },
      'GENERIC.ERROR',
    ],
    ['missing authentication info', '/infoAutenticazioneLogin/', { body: null }, 'GENERIC.ERROR'],
    ['an unknown kind of login', '/getInfo', { body: {} }, 'GENERIC.ERROR'],
    ['a refused login', '/validate', { body: { esito: 'KO' } }, 'GENERIC.ERROR'],
    [
      'a profile that cannot be loaded',
      '/profili',
      { status: 500, body: { codiceErrore: 'X1' } },
      'generic.operazioneRifiutata',
    ],
  ])('has the right outcome for %s', async (_, address, answered, outcome) => {
    const result = login({ username: '0773104417' });
    await answerAll({ [address]: answered }, address);
    expect(await result).toBe(outcome);
    // After these outcomes the login goes on with the typed credentials.
    const goesOn = ['CAMBIO_OBBLIGATORIO_CREDENZIALI', 'GESTIONE_STEP2'].includes(outcome);
    expect(TestBed.inject(LoginAttempt).credentials().password).toBe(goesOn ? 'segreta' : undefined);
    expect(TestBed.inject(Tokens).authorization).toBe(goesOn ? 'Bearer a' : undefined);
  });

  it('fails only after two attempts to read the software token', async () => {
    const outcome = login({ username: '0773104417' });
    await answer('/oauth/token', TOKEN);
    // The first failure is swallowed and the request is sent again. The empty second response is
    // then thrown as it is, and null gives the general error message.
    await answer('/tokensoftware/', { status: 500 });
    await answer('/tokensoftware/', { body: null });
    expect(await outcome).toBe('GENERIC.ERROR');
  });

  // The columns are the typed name, the response of the alias lookup (undefined if none is
  // expected), the user code sent with the password, and the institute (undefined if no bank
  // matches). The lookup is skipped only for ten characters that begin with the ABI of a bank:
  // "077310441" has nine and "0999904417" has no bank, so both are looked up.
  it.each<[string, Answer | undefined, string, string | undefined]>([
    ['0773104417', undefined, '0773104417', '47'],
    ['0776204417', undefined, '0776204417', '384'],
    ['livia', { body: { codiceUtente: '07731liviA' } }, '07731liviA', '47'],
    ['077310441', { status: 404 }, '077310441', '47'],
    ['altro', { body: null }, 'ALTRO', undefined],
    ['0999904417', { status: 404 }, '0999904417', undefined],
  ])('finds user code and bank of a customer who types "%s"', async (typed, alias, username, institute) => {
    const outcome = login({ username: typed });
    if (alias) {
      const { params } = await answer('/hb3-api/api/public/KASTREL/recuperaUtenza/alias', alias);
      expect(params.get('codiceAlias')).toBe(typed);
    }
    const { body, headers } = await answer('/oauth/token', TOKEN);
    // A user code from the server keeps its case, as in "07731liviA", while a typed name without a
    // match is put in capitals: "altro" becomes "ALTRO".
    expect(new URLSearchParams(body!).get('username')).toBe(username);
    // Without a bank the login ends right after the password is accepted, so no other request
    // follows.
    if (institute) {
      expect(headers.get('CodiceIstituto')).toBe(institute);
      await answer('/tokensoftware/', CUSTOMER['/tokensoftware/']);
      expect(TestBed.inject(Context).getContextVariable('codiceIstituto')).toBe(institute);
      await answer('/infoAutenticazioneLogin/', { body: null });
    }
    expect(await outcome).toBe(institute ? 'GENERIC.ERROR' : 'auth.form.utenteNonAbilitato');
    expect(TestBed.inject(IstitutoService).getAbi()).toBe('07731');
  });

  // The three rows are a password that is accepted although no bank matches "Livia", one that is
  // refused, and a server that can't be reached. The last is no refusal, so it keeps its own
  // message.
  it.each<[Answer, string]>([
    [TOKEN, 'auth.form.nomeNonVerificato'],
    [
      { status: 400, body: { error: 'invalid_grant', error_description: 'Errore Autenticazione' } },
      'auth.form.nomeNonVerificato',
    ],
    [{ status: 0 }, 'ERRORE_SERVIZIO_NON_RAGGIUNGIBILE'],
  ])('does not blame the password if the alias could not be looked up: %o', async (granted, said) => {
    const outcome = login({ username: 'Livia' });
    await answer('/alias', { status: 503 });
    const { body } = await answer('/oauth/token', granted);
    expect(new URLSearchParams(body!).get('username')).toBe('Livia');
    expect(await outcome).toBe(said);
  });

  it.each([
    ['0773100001', 'training.example'],
    ['07731', 'bank.example'],
    ['0773104417', 'bank.example'],
  ])('sends the account %s to the environment %s', async (username, domain) => {
    // The previous attempt may have chosen another environment.
    TestBed.inject(Endpoint).selectCurrentEndpoint('ADDESTRAMENTO');
    const outcome = login({ username });
    // Shorter names go through the alias lookup; the 404 leaves them as they were typed.
    if (username.length < 10) await answer('/alias', { status: 404 });
    const { url } = await answer('/oauth/token', { status: 0 });
    expect(url).toBe(`https://mobile.${domain}/gw-rest-ng/oauth/token`);
    await outcome;
  });

  it('ends without an error if the customer leaves meanwhile', async () => {
    const outcome = login({ username: 'livia' });
    // The lookup is still running. Its late response holds a user code, which must not end up in
    // the emptied credentials.
    TestBed.inject(LoginAttempt).leave();
    await answer('/alias', { body: { codiceUtente: '0773104417' } });
    expect(await outcome).toBe('ABBANDONATO');
    expect(TestBed.inject(LoginAttempt).credentials()).toEqual({});
  });

  it('forgets the PIN of a token that is installed after the end of the login', () => {
    const attempt = TestBed.inject(LoginAttempt);
    attempt.begin({ username: '0773104417', password: 'x' });
    attempt.moved();
    attempt.leave();
    // The installation reports its PIN when the attempt is over, so neither the credentials nor
    // `way` may take it up.
    attempt.enrolled('12345', true);
    expect([attempt.credentials(), attempt.way]).toEqual([{}, {}]);
  });

  // The previous customer is known by the alias and by the user code. "livia" matches "LIVIA" in
  // spite of the case, and "0773100002" matches neither, so the PIN is dropped.
  it.each([
    ['livia', '1234'],
    ['0773104417', '1234'],
    ['0773100002', undefined],
  ])('keeps the PIN of the previous attempt only for the same customer: "%s" (PIN %s)', (username, pin) => {
    const attempt = TestBed.inject(LoginAttempt);
    const former = { originalUsername: 'LIVIA', username: '0773104417', password: 'x', pin: '1234' };
    TestBed.inject(GlobalServices).credenziali.set(former);
    attempt.begin({ username, password: 'y' });
    expect(attempt.credentials()).toMatchObject({ password: 'y', pin });
  });
});
