import { cards } from '../life/customer.mjs';

const wrapped = (type, record) => ({ [`kastrel.hb.ws.${type}`]: record });

/** The customer's own card comes first, then other people's cards that they have topped up. */
const limits = (own, importoMax) => ({
  selezionaCarte: 'true',
  carte: [own, '0773104400044405', '0773104400055518'],
  importoMax,
  panMaxLength: 16,
  divisa: 'EUR',
});

const service = (servizio, servizioDesc, attivo) =>
  wrapped('cartacontostatoservizi.cartaContoServizioStato', {
    servizio,
    servizioDesc,
    statoDesc: attivo ? 'Attivo' : 'Non attivo',
    attivo: String(attivo),
  });

export default {
  'norvel-parametri': wrapped(
    'norvel2ricarica.norvelRicaricaParametri',
    limits(cards.norvel.numeroCarta, '250.00'),
  ),
  'cartaconto-ricarica-parametri': wrapped(
    'cartacontoricarica.cartaContoRicaricaParametri',
    limits('0773104400011145', 500),
  ),
  'cartaconto-carte': [wrapped('cartaconto.carta', cards.account)],
  'cartaconto-stato': [
    service('SMSALERT', 'Alert movimenti via SMS', false),
    service('ESTRATTOCONTO', 'Estratto conto online', true),
    service('CONTACTLESS', 'Pagamenti contactless', true),
  ],
  'cartaconto-parametri-estrattoconto': wrapped('cartacontostatoservizi.cartaContoServizioParametri', {
    stepInfo: {
      items: [
        { type: 'STRING', value: 'Con il servizio online l’estratto conto della carta arriva nell’app.' },
      ],
    },
  }),
};
