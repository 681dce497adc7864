import { ParameterMap, Settings, bool, json, readParameters, text } from './parameters';

/** Text keys; the text has markup. */
export interface PaginaPrivacy {
  readonly testo: string;
  readonly descrizione?: string;
  readonly href?: string;
}

/** What the bank sets for the customer's product and more than one feature reads. */
const POSTLOGIN = {
  isDashboardStatica: bool('DASHBOARD_STATICA'),
  mostraLogoHeader: bool('POSTLOGIN.MOSTRALOGOHEADER'),
  /** "CONTABILE" shows the accounting balance, anything else the available one. */
  TipoSaldoHomePage: text('WIDGET.ESTRATTOCONTOITALIA.TIPO_SALDO', ''),
  /** "DISPONIBILE" shows the available balance, anything else the accounting one. */
  TipoSaldoElencoMovimenti: text('ELENCOMOVIMENTI.WIDGETSALDO.TIPO_SALDO', ''),
  /** A RAV of the plain kind has a due date. */
  PagravGestisciDataScadenza: bool('PAGRAV.GESTISCI_DATASCADENZA'),
  /** Who approves by a secure call finds the scan of its code in the menu. */
  iconaSecureCallFacilitata: bool('POSTLOGIN.ICONASECURECALLFACILITATA'),
  /** Customers may block their own access from the help. */
  mostraBloccoUtenteDaHelp: bool('POSTLOGIN.BLOCCO_UTENTE_DA_HELP'),
  /** The bank's pages on privacy and transparency: in the place of a text, a page may have an address. */
  privacyTrasparenza: json<readonly PaginaPrivacy[]>('POSTLOGIN.PRIVACYTRASPARENZA', []),
  /** The menu leads to the sales portal. */
  mostraMenuVol: bool('POSTLOGIN.MOSTRA_MENU_VOL'),
};

export type PostloginSettings = Settings<typeof POSTLOGIN>;

export const applyPostlogin = (map: ParameterMap): PostloginSettings => readParameters(POSTLOGIN, map);
