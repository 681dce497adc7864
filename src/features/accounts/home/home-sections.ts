import type { StateName } from '@/core/navigation/states';
import { HomeSection, HomeSections } from '@/domain/feature/home-section';
import { HomeNews } from './home-news';
import { HomeSettings, homeSettings } from './home-settings';
import { HOME_ICONS } from './sections/home-icons';
import { HomeSaldo } from './sections/home-saldo';

/** Sections that belong to the home page itself. Other features add theirs. */
export const ownSections: HomeSections = {
  // Not loaded lazily: the balance is what the customer waits for.
  saldo: { load: async () => HomeSaldo },
  andamentoSaldo: {
    label: 'home.andamentoSaldo',
    load: () => import('./sections/home-andamento-saldo').then((m) => m.HomeAndamentoSaldo),
    isOpen: (parameters) => !homeSettings(parameters).andamentoSaldoChiuso,
  },
  operazioniFrequenti: {
    label: 'home.operazioniFrequenti',
    load: () => import('./sections/home-operazioni-frequenti').then((m) => m.HomeOperazioniFrequenti),
  },
  operazioniOneclick: {
    label: 'home.operazioni1Click',
    load: () => import('./sections/home-operazioni-oneclick').then((m) => m.HomeOperazioniOneclick),
  },
  leMieApplicazioni: {
    label: 'home.leMieApplicazioni',
    load: () => import('./applicazioni/home-le-mie-applicazioni').then((m) => m.HomeLeMieApplicazioni),
  },
  icone: {
    label: 'home.icons',
    load: () => import('./sections/home-icone').then((m) => m.HomeIcone),
    isOpen: (parameters) => homeSettings(parameters).isDashboardStatica,
    news: (injector) => injector.get(HomeNews).total,
    screens: Object.values(HOME_ICONS).map(({ state }) => state),
  },
};

/** The visible sections, in the bank's order. */
export function shownSections(
  sections: HomeSections,
  { elementi }: Pick<HomeSettings, 'elementi'>,
  has: (screen: StateName) => boolean,
): readonly HomeSection[] {
  return elementi.flatMap((id) => {
    const section = sections[id];
    return section && (section.screens?.some(has) ?? true) ? [section] : [];
  });
}
