/** No credential is asked for: a button confirms the order. */
const noCredential = {
  codiceCredenziale: null,
  otpPinRichiesto: false,
  otpNuovoPinRichiesto: false,
  otpNextTokenCodeRichiesto: false,
  tokenSerialNumber: null,
  parametri: {},
};

/** `disposizione` is what the authorisation adds to the order that was checked. */
export const authorised = (disposizione = {}) => ({
  stato: 'OK',
  codiceErrore: null,
  informazioniAutenticazioneDispositiva: noCredential,
  disposizione,
});

const all = (names, answer) =>
  Object.fromEntries(
    names
      .trim()
      .split(/\s+/)
      .map((name) => [name, answer]),
  );

export default {
  // An order that is checked, or kept as a draft, gets its number from the server.
  controllo: { id: 731001, statoDisposizione: 'NON_AUTORIZZATO' },
  bozza: { id: 731009 },
  ...all(
    `bonifico-sepa-auth dispo-pagaci
    f24-get-info-dispositiva jiffy-auth`,
    noCredential,
  ),
  ...all(`autorizza f24-autorizza f24-revoca jiffy-autentificazione profili-limiti-autorizza`, authorised()),
  // The customer confirms by telephone: the code is the one to key in.
  'auth-info': {
    ...noCredential,
    codiceCredenziale: 'NUMERO_VERDE_CODICE_PSD2',
    prefissoInternazionale: '+39',
    numeroDaChiamare: '000 7731 100',
    otp: '4417',
    codiceApplicativo: '731017',
    tempoRimanente: 20000,
    tempoTotale: 20000,
    parametri: { 'NUMEROVERDE.INTERVALLO.POLLING': 3000 },
  },
};
