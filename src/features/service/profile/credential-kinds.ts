import { SecretQuestions, ValueTexts } from '@/access/auth/credential-change/change-form';
import { CredentialPolicy } from '@/core/formats/credential-pattern';
import { SIGNATURE } from '@/core/session/credential-codes';

export const SECRET_QUESTIONS = 'DOMANDE_SEGRETE';

interface CredentialKind {
  /** Texts of the fields. Missing for the secret questions, because the bank provides their texts. */
  readonly texts?: ValueTexts;
  /** Pattern of the customer's current value. */
  readonly old?: string;
  /** The app's own rules for the new value. If missing, the bank's rules are loaded. */
  readonly policy?: CredentialPolicy;
  /** Text key of the message after the change. */
  readonly done: string;
}

const PASSWORD = 'profilo.modificaPassword.form';
const PIN = 'profilo.modificaPin.form';
const TOKEN = 'profilo.modificaPinEnroll.form';
const DONE = 'profilo.account.toasts';

const password: CredentialKind = {
  texts: {
    vecchiaCredenziale: {
      label: `${PASSWORD}.vecchiaPassword`,
      tooltip: `${PASSWORD}.tooltips.vecchiaPassword`,
    },
    nuovaCredenziale: { label: `${PASSWORD}.nuovaPassword`, tooltip: `${PASSWORD}.tooltips.nuovaPassword` },
    confermaNuovaCredenziale: {
      label: `${PASSWORD}.ripetiNuovaPassword`,
      tooltip: `${PASSWORD}.tooltips.ripetiNuovaPassword`,
    },
  },
  old: '',
  done: `${DONE}.passwordCambiata`,
};

const pinTexts = (form: string): ValueTexts => ({
  vecchiaCredenziale: { label: `${form}.vecchioPin` },
  nuovaCredenziale: { label: `${form}.nuovoPin` },
  confermaNuovaCredenziale: { label: `${form}.ripetiNuovoPin` },
});

/** Credentials that the app can change, by code. */
export const CREDENTIAL_KINDS: Readonly<Partial<Record<string, CredentialKind>>> = {
  PASSWORD: password,
  PASSWORD_DISPOSITIVA: password,
  PIN_UTENTE: { texts: pinTexts(PIN), old: '', done: `${DONE}.pinCambiato` },
  OTP_PIN: { texts: pinTexts(PIN), old: '.{4,}', done: `${DONE}.pinCambiato` },
  [SECRET_QUESTIONS]: { done: `${DONE}.domandeCambiate` },
  [SIGNATURE]: {
    texts: pinTexts(TOKEN),
    old: '[0-9]{5}',
    policy: { regoleComposizione: 'digit:5:1', lunghezzaMinima: 5, lunghezzaMassima: 5 },
    done: `${DONE}.pinCambiato`,
  },
};

export const secretQuestions = (names: readonly string[], minimum: unknown): SecretQuestions => ({
  texts: 'profilo.modificaDomande',
  names,
  // The customer has to answer at least one question.
  minimum: Number(minimum) || 1,
});
