import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
POST   REVOCA_RICHIESTA hbws/trading2/rapporti/(.+)/ordini/(.+)/revocaRichiesta riscontro
GET    ORDINE_PARAMETRI_ISIN hbws/trading2/rapporti/(.+)/titoli/(.+)/ordineParametriIsin ordine-parametri-isin
GET    ORDINE_PARAMETRI_AVANZATI_ISIN hbws/trading2/rapporti/(.+)/titoli/(.+)/ordineParametriAvanzatiIsin ordine-parametri-avanzati-isin
GET    ORDINE_REVOCA_RICHIESTE_ID hbws/trading2/rapporti/(.+)/ordineRevocaRichieste riscontro
GET    ORDINE_RICHIESTE_ID hbws/trading2/rapporti/(.+)/ordineRichieste ordine-richieste-id
GET    DOSSIER hbws/trading2/rapporti/(.+)/situazioneTitoli dossier
GET    ORDINI hbws/trading2/rapporti/(.+)/(ordini|ordiniTitoli) ordini
GET    RAPPORTI hbws/trading2/rapporti rapporti
GET    PORTFOLIO hbws/trading2/portafoglioTitoli portfolio
GET    SCHEDA_TITOLO_PARAMETRI hbws/schedatitolo/parametri scheda-titolo
GET    SCHEDA_TITOLO hbws/schedatitolo/isin riscontro
GET    KIID hbws/kiid/pdf/isin documento.pdf
GET    TRADING_MERCATI hbws/trading2/mercati trading-mercati
GET    TRADING_STRUMENTI hbws/trading2/(titoli|indici|cambi|strumenti) trading-strumenti
GET    TRADING_NEWS hbws/trading2/news trading-news
GET    TRADING_WATCHLISTS hbws/trading2/watchlists trading-watchlists
POST   TRADING_WATCHLIST hbws/trading2/watchlists riscontro
PUT    TRADING_WATCHLIST hbws/trading2/watchlists riscontro
DELETE TRADING_WATCHLIST hbws/trading2/watchlists riscontro
`,
  answer: async (request, answer, visit) => {
    const { tradingAnswer } = await import('./demo/trading-answer');
    return tradingAnswer(request, answer, visit);
  },
};
