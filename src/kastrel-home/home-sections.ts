import { Type } from '@angular/core';
import { HomeSettings } from './home-settings';
import { HOME_ICONS } from './sections/home-icons';
import { HomeSaldo } from './sections/home-saldo';

/** A card of the home. Its content is made anew each time it opens, and reads `HomeData`. */
export interface HomeSection {
  readonly load: () => Promise<Type<unknown>>;
  /** Text key of the header; without one the content stands alone. */
  readonly label?: string;
  /** Closed at first by default. */
  readonly isOpen?: (settings: HomeSettings) => boolean;
  /** The section shows once the app has one of these screens. */
  readonly screens?: readonly string[];
}

/** By the id that the bank's parameters give them. */
export const HOME_SECTIONS: Readonly<Record<string, HomeSection>> = {
  // Comes with the page: the balance is what the customer waits for.
  saldo: { load: async () => HomeSaldo },
  andamentoSaldo: {
    label: 'home.andamentoSaldo',
    load: () => import('./sections/home-andamento-saldo').then((m) => m.HomeAndamentoSaldo),
    isOpen: ({ andamentoSaldoChiuso }) => !andamentoSaldoChiuso,
  },
  operazioniFrequenti: {
    label: 'home.operazioniFrequenti',
    load: () => import('./sections/home-operazioni-frequenti').then((m) => m.HomeOperazioniFrequenti),
  },
  operazioniOneclick: {
    label: 'home.operazioni1Click',
    load: () => import('./sections/home-operazioni-oneclick').then((m) => m.HomeOperazioniOneclick),
  },
  icone: {
    label: 'home.icons',
    load: () => import('./sections/home-icone').then((m) => m.HomeIcone),
    isOpen: ({ isDashboardStatica }) => isDashboardStatica,
    screens: Object.values(HOME_ICONS).map(({ state }) => state),
  },
};

/** The sections that show, in the bank's order. */
export function shownSections(
  { elementi }: Pick<HomeSettings, 'elementi'>,
  has: (screen: string) => boolean,
): readonly HomeSection[] {
  return elementi.flatMap((id) => {
    const section = HOME_SECTIONS[id];
    return section && (section.screens?.some(has) ?? true) ? [section] : [];
  });
}
