import { ParameterMap, Settings, bool, readParameters, text } from './parameters';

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
};

export type PostloginSettings = Settings<typeof POSTLOGIN>;

export const applyPostlogin = (map: ParameterMap): PostloginSettings => readParameters(POSTLOGIN, map);
