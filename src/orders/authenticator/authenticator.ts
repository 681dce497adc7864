import { PendingRequest } from './pending-request';

/** Text keys of the window where the customer says yes or no. */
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

/** Text key: nobody knows whether his yes has arrived, and he looks before he repeats it. */
export const MAY_HAVE_ARRIVED = 'vadereDadud.esitoIncerto';

/**
 * The customer's token on this phone, by which he approves logins and orders. Its methods reject with the text key of
 * the reason.
 */
export interface Authenticator {
  /** The bank has other words for the RSA token, and for what a provider asks. */
  readonly texts?: Partial<typeof REQUEST_TEXTS>;
  /** The customer can refuse a request without typing his PIN. */
  readonly refusesWithoutPin?: boolean;
  /** How many digits its PIN has, if that is always the same. */
  readonly pinDigits?: number;
  /** Reads the latest request that waits for an answer, or the one that a scanned code stands for. */
  fetch(code?: string): Promise<PendingRequest>;
  /** Sends the customer's yes or no. Resolves with false when he has cancelled his yes: no message follows then. */
  answer(request: PendingRequest, pin: string, isYes: boolean): Promise<boolean>;
  /** Makes the one-time password that the customer types on the device that shows the scanned code. */
  getOtp(request: PendingRequest, pin: string): Promise<string>;
}
