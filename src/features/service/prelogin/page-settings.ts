import { bool, json, text } from '@/core/session/parameters';
import type { MenuItem } from '@/core/session/types';
import type { Feed } from './feeds/feeds-services';

/** A shortcut on the start page. `id` is the id of a menu entry. */
export interface QuickLink {
  readonly id: string;
  readonly label: string;
  readonly default?: boolean;
  readonly loginNecessario?: boolean;
}

/** A background: a picture, or one or two colours. */
export interface Sfondo {
  readonly thumb: string;
  readonly img?: string;
  readonly colore1?: string;
  readonly colore2?: string;
}

/** The bank's settings for pages that everybody can open. */
export const PAGE_SETTINGS = {
  menuRapidoPrelogin: json<readonly MenuItem[]>('PRELOGIN.PAGINAPRELOGIN.MENU_RAPIDO', []),
  abilitaPersonalizzazionePrelogin: bool('PRELOGIN.PAGINAPRELOGIN.ABILITA_PERSONALIZZAZIONE', true),
  feedPrelogin: text('PRELOGIN.PAGINAPRELOGIN.FEED_NEWS', 'NONE'),
  feeds: json<readonly Feed[]>('PRELOGIN.FEED', []),
  sfondi: json<readonly Sfondo[]>('PRELOGIN.PAGINAPRELOGIN.PERS.SFONDI', []),
  quickLinks: json<readonly QuickLink[]>('PRELOGIN.PAGINAPRELOGIN.PERS.FUNZ_DISPONIBILI', []),
  funzioniContattiPrelogin: text('PRELOGIN.CONTATTI_UTILI.FUNZIONI', ''),
  numUtiliMorvale: json<readonly { titolo: string; descrizione: string; numero: string }[]>(
    'PRELOGIN.CONTATTI_UTILI.NUM_UTILI_MORVALE_BANK',
    [],
  ),
  faq: json<readonly { titolo: string; descrizione: string }[]>('PRELOGIN.CONTATTI_UTILI.FAQ', []),
  accettazioneCookie: json<{ readonly href?: string }>('PRELOGIN.COOKIES', {}),
};
