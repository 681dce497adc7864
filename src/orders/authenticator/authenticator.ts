import { PendingRequest } from './pending-request';

/** Text keys of the window in which the customer approves or refuses a request. */
export const REQUEST_TEXTS = {
  title: 'vadereDadud.richiesta-accesso-operazione.title',
  access: 'vadereDadud.richiesta-accesso-operazione.accesso',
  pin: 'auth.dispoSmartOtp.inserisciCodicePin',
  refuse: 'vadereDadud.richiesta-accesso-operazione.btnRifiuta',
  confirm: 'vadereDadud.richiesta-accesso-operazione.btnConferma',
  confirmed: 'vadereDadud.accesso-confermato-operazione.title',
  goOn: 'vadereDadud.accesso-confermato-operazione.descrizione',
  close: 'vadereDadud.accesso-confermato-operazione.btnOkAccessoConfermato',
  otp: 'vadereDadud.approva-operazione.title',
  copy: 'vadereDadud.copia',
  copied: 'vadereDadud.codiceCopiato',
  closeOtp: 'GENERIC.OK',
};

/** Text key: the outcome is unknown, and the customer should check before approving again. */
export const MAY_HAVE_ARRIVED = 'vadereDadud.esitoIncerto';

/**
 * A token on this phone, with which the customer approves logins and orders. Its methods reject with the text key of
 * the reason.
 */
export interface Authenticator {
  /** Texts that replace `REQUEST_TEXTS`, for example for the RSA token. */
  readonly texts?: Partial<typeof REQUEST_TEXTS>;
  /** The customer can refuse a request without typing their PIN. */
  readonly refusesWithoutPin?: boolean;
  /** Number of digits of the token's PIN, if it is fixed. */
  readonly pinDigits?: number;
  /** Loads the latest pending request, or the one that a scanned code stands for. */
  fetch(code?: string): Promise<PendingRequest>;
  /**
   * Approves or refuses the request. Resolves with false if the customer cancelled the approval: show no message then.
   */
  answer(request: PendingRequest, pin: string, isYes: boolean): Promise<boolean>;
  /** Makes the one-time password that the customer types on the device that shows the scanned code. */
  getOtp(request: PendingRequest, pin: string): Promise<string>;
}
