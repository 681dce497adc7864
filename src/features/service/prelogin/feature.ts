/*
 * Declares the navigation states for the pages around the login, with their addresses, parameter
 * types and loaders. Most pages exist twice, under `app.auth.` and under `logged.`, and one helper
 * builds both states from a single name, address and loader. Its name parameter accepts only
 * endings that exist under both prefixes, so a new shared page has to be declared in both forms.
 * The components and the session's start task are imported when their loaders run.
 */
import { StateDefinition, StateName, States } from '@/core/navigation/states';
import { Feature } from '@/domain/feature/feature';
import type { Feed, News } from './feeds/feeds-services';
import type { PaginaPrivacy } from './information/privacy-pages';

/**
 * These entries merge into the existing interface instead of replacing it. The two variants of a
 * feeds page need the same parameter type, because the feed controllers read their parameters
 * under the `logged.` name in both cases.
 */
declare module '@/core/navigation/states' {
  interface StateParams {
    'app.auth.prelogin': NoParams;
    'app.auth.impostazionipaginainiziale': NoParams;
    'logged.impostazionipaginainiziale': NoParams;
    'app.auth.contattaci': NoParams;
    'logged.contattaci': NoParams;
    'app.auth.feeds': { tab: Feed };
    'logged.feeds': { tab: Feed };
    'app.auth.feeds.detail': { dettaglio: News };
    'logged.feeds.detail': { dettaglio: News };
    'app.auth.impostazioniprivacytrasparenza': NoParams;
    'logged.impostazioniprivacytrasparenza': NoParams;
    'app.auth.impostazioniprivacytrasparenza.dettagli': { pagina: PaginaPrivacy };
    'logged.impostazioniprivacytrasparenza.dettagli': { pagina: PaginaPrivacy };
    'app.auth.impostazioniaccettazionecookie': NoParams;
    'logged.impostazioniaccettazionecookie': NoParams;
  }
}

/** What follows `Start` in the names of states. */
type After<Start extends string, Name = StateName> = Name extends `${Start}${infer Rest}` ? Rest : never;

/** A page that is the same before and after the login. */
function both(
  name: After<'app.auth.'> & After<'logged.'>,
  url: string,
  load: StateDefinition['load'],
): States {
  // Both states share the loader and the parts. For example, `feeds.detail` with `feeds/detail`
  // becomes `app.auth.feeds.detail` at `app/auth/feeds/detail` and `logged.feeds.detail` at
  // `logged/feeds/detail`.
  const page = { load, parts: ['kastrel-prelogin', 'kastrel-main'] };
  // TypeScript widens these computed keys to plain strings, hence the cast. The type of `name` is
  // what keeps the state names valid.
  return {
    [`app.auth.${name}`]: { url: `app/auth/${url}`, ...page },
    [`logged.${name}`]: { url: `logged/${url}`, ...page },
  } as States;
}

/** Pages that the bank shows to everybody, and the start page before the login. */
export const preloginFeature: Feature = {
  states: {
    'app.auth.prelogin': {
      url: 'app/auth/prelogin',
      // Written out rather than built with `both`, because this page has no `logged.` variant and
      // lists an additional part.
      load: () => import('./start/prelogin-controller').then((m) => m.PreloginController),
      parts: ['kastrel-auth', 'kastrel-prelogin', 'kastrel-main'],
    },
    ...both('impostazionipaginainiziale', 'impostazioni/paginainiziale', () =>
      import('./start/pagina-iniziale-controller').then((m) => m.PaginaInizialeController),
    ),
    ...both('contattaci', 'contattaci', () =>
      import('./information/contattaci-controller').then((m) => m.ContattaciController),
    ),
    ...both('feeds', 'feeds', () => import('./feeds/feeds-controller').then((m) => m.FeedsController)),
    ...both('feeds.detail', 'feeds/detail', () =>
      import('./feeds/feeds-dettagli-controller').then((m) => m.FeedsDettagliController),
    ),
    ...both('impostazioniprivacytrasparenza', 'impostazioni/privacytrasparenza', () =>
      import('./information/privacy-trasparenza-controller').then((m) => m.PrivacyTrasparenzaController),
    ),
    ...both('impostazioniprivacytrasparenza.dettagli', 'impostazioni/privacytrasparenza/dettagli', () =>
      import('./information/privacy-trasparenza-dettagli-controller').then(
        (m) => m.PrivacyTrasparenzaDettagliController,
      ),
    ),
    ...both('impostazioniaccettazionecookie', 'impostazioni/accettazionecookie', () =>
      import('./information/accettazione-cookie-controller').then((m) => m.AccettazioneCookieController),
    ),
  },
  session: { start: () => import('./information/privacy-pages').then((m) => m.keepPrivacyPages) },
};
