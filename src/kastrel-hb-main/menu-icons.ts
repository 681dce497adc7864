import {
  barChartOutline,
  briefcaseOutline,
  cardOutline,
  peopleOutline,
  pieChartOutline,
  receiptOutline,
  settingsOutline,
  shieldCheckmarkOutline,
  swapHorizontalOutline,
  walletOutline,
} from 'ionicons/icons';

/** Icons of the menu, by the name that the server gives them or the id of their entry. */
export const MENU_ICONS: Readonly<Record<string, string>> = {
  'menu.saldo_e_movimenti': walletOutline,
  'menu.bonifici': swapHorizontalOutline,
  'menu.pagamenti': receiptOutline,
  'menu.persona_a_persona': peopleOutline,
  'menu.carte': cardOutline,
  'menu.risparmio_e_investimenti': barChartOutline,
  'menu.finanziamenti_e_polizze': shieldCheckmarkOutline,
  'menu.le_mie_spese': pieChartOutline,
  'menu.servizi': briefcaseOutline,
  'menu.impostazioni': settingsOutline,
};
