import { InfoAutenticazioneLogin, StatoCredenziale } from './login-outcome';

export const SECRET_QUESTIONS = 'DOMANDE_SEGRETE';

/** Credentials that the app can change, in the order in which the customer changes them. */
const CHANGEABLE = ['OTP_PIN', 'PASSWORD_DISPOSITIVA', 'PIN_UTENTE', 'PASSWORD'];

export interface CredentialDue {
  readonly code: string;
  /** With INIZIALIZZAZIONE_OBBLIGATORIA there is no old value. */
  readonly type: 'MODIFICA_OBBLIGATORIA' | 'INIZIALIZZAZIONE_OBBLIGATORIA';
}

const isDue = (state?: StatoCredenziale): state is CredentialDue['type'] =>
  state === 'MODIFICA_OBBLIGATORIA' || state === 'INIZIALIZZAZIONE_OBBLIGATORIA';

const areQuestionsDue = (info: InfoAutenticazioneLogin) =>
  !!info.domandeSegreteAbilitate && info.domandeSegreteInizializzate === false;

/** Whether the customer must change or set a credential before the login can go on. */
export const isChangeForced = (info: InfoAutenticazioneLogin): boolean =>
  Object.values(info.STATOCREDENZIALI ?? {}).some(isDue) || areQuestionsDue(info);

/** The due credentials that the app can change. */
export function credentialsDue(info: InfoAutenticazioneLogin): readonly CredentialDue[] {
  const due = CHANGEABLE.flatMap((code): CredentialDue[] => {
    const type = info.STATOCREDENZIALI?.[code];
    return isDue(type) ? [{ code, type }] : [];
  });
  return areQuestionsDue(info)
    ? [...due, { code: SECRET_QUESTIONS, type: 'INIZIALIZZAZIONE_OBBLIGATORIA' }]
    : due;
}
