import { readFileSync } from 'node:fs';

const picture = (name) =>
  readFileSync(new URL(`../pictures/offer-${name}.png`, import.meta.url)).toString('base64');

const OFFERS = [
  {
    name: 'card',
    title: 'Carta Viaggi: paghi in tutto il mondo senza commissioni',
    text: 'Una carta prepagata con IBAN, per pagare e prelevare all’estero senza commissioni sul cambio.',
    product: 'CARTA_VIAGGI',
  },
  {
    name: 'solar',
    title: 'Casa Verde: il fotovoltaico a rate, da 79 € al mese',
    text: 'Il prestito per chi installa pannelli solari: importo e durata li scegli tu, la prima rata dopo sei mesi.',
    product: 'PRESTITO_CASA_VERDE',
  },
  {
    name: 'pets',
    title: 'Polizza Amici: le cure del veterinario per chi ti aspetta a casa',
    text: 'Visite, esami e interventi rimborsati fino all’80%, per cani e gatti di ogni età.',
    product: 'POLIZZA_AMICI',
  },
];

export default {
  'wexa-offerte': {
    offers: OFFERS.map(({ name, title, product }) => ({
      bannerID: `BANNER_${product}`,
      prodottoID: product,
      immagine: picture(name),
      titolo: title,
      responseType: 'WIDGET',
    })),
  },
  'wexa-start-and-get-offers': {
    offers: OFFERS.map(({ name, title, text, product }) => ({
      nomeOfferta: title.split(':')[0],
      immagineProdotto: `data:image/png;base64,${picture(name)}`,
      titolo: title,
      prodottoDesc: text,
      prodottoID: product,
      url: `https://www.kastrel.example/${product.toLowerCase()}`,
    })),
  },
  'firmadocumenti-parametri': { abilitazione: true, numeroProcessi: 1 },
  'web-collaboration-parametri': { abilitazione: true, numeroProcessi: 2 },
  // Token that logs the customer in to the bank's web pages.
  'hand-off-token': { token: 'demo' },
};
