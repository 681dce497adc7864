/** The customer approves the order with a button, without a credential. */
const noCredential = {
  codiceCredenziale: null,
  otpPinRichiesto: false,
  otpNuovoPinRichiesto: false,
  otpNextTokenCodeRichiesto: false,
  tokenSerialNumber: null,
  parametri: {},
};

/** `disposizione`: fields that the authorisation adds to the checked order. */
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
  // The server assigns the id when an order is checked or saved as a draft.
  controllo: { id: 731001, statoDisposizione: 'NON_AUTORIZZATO' },
  bozza: { id: 731009 },
  ...all(
    `bonifico-sepa-auth dispo-pagaci
    f24-get-info-dispositiva jiffy-auth`,
    noCredential,
  ),
  ...all(`autorizza f24-autorizza f24-revoca jiffy-autentificazione profili-limiti-autorizza`, authorised()),
  // The customer approves by phone call and enters the code in `otp` on the phone's keypad.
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
