import { bool, number } from '@/core/session/parameters';

/** The bank's settings for approvals. */
export const APPROVAL_SETTINGS = {
  /** Milliseconds for which the buttons are disabled after a tap. */
  durataDisattivazionePulsantiDispo: number('MOBILE.DURATA_DISATTIVAZIONE_PULSANTI_DISPO', 500),
  funzioniSmartAttive: bool('PRELOGIN.FUNZIONI_SMART_ATTIVE', true),
  recuperaOperazioniVisibile: bool('PRELOGIN.FUNZIONI_SMART_VISIBILE', true),
  mostraCopiaToken: bool('TOKENRSA.COPIA_TOKEN'),
  disposensoreautomatico: bool('BIOM.DISPO.SENSOREAUTOMATICO'),
  abilitaNonRicordarePiu: bool('BIOM.ABILITA_NONRICORDAREPIU'),
};
