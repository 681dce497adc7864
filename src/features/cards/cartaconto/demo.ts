import type { Booking, DemoPart, DemoRequest, SentOrder } from '@/demo/demo-part';

const HB = 'kastrel.hb.ws';
/** Fee for every top-up, in euros. */
const FEE = 1;

interface TopUp {
  readonly idRichiesta: number;
  readonly pan: string;
  readonly importo: number;
}

/** A top-up as the lists return it. */
interface TopUpOrder {
  readonly id: number;
  readonly contoAddebito: number;
  readonly importoOperazione: number;
  readonly importoTotale: number;
  readonly numeroCarta?: string;
  readonly dataRicarica: string;
  readonly ibanBeneficiario?: string;
}

/** Each service has its own field names, so the demo fills in all of them. */
const topUp = (functionCode: string): DemoRequest<TopUp> => ({
  functionCode,
  complete: ({ importo }, { numeroConto }) => {
    const total = Math.round((importo + FEE) * 100) / 100;
    return {
      rapportoAddebito: numeroConto,
      commissione: FEE,
      commissioneOperazione: FEE,
      commissioneServizio: 0,
      importoTotale: total,
      totaleAddebito: total,
      divisa: 'EUR',
    };
  },
  toOrder: ({ idRichiesta, pan, ...request }, { id, iban }, accounts) => {
    const now = new Date().toLocaleString('sv-SE', { timeZone: 'Europe/Rome' }).replace(' ', 'T');
    const masked = `${pan.slice(0, 4)} **** **** ${pan.slice(-4)}`;
    return {
      ...request,
      id: idRichiesta,
      contoAddebito: id,
      // A top-up of the customer's own card is credited to the card's account.
      ibanBeneficiario: accounts.find((one) => `${one.id}`.endsWith(pan.slice(-4)))?.iban,
      rapporto: iban,
      dataRicarica: now,
      dataAutorizzazione: now,
      numeroCarta: masked,
      pan: masked,
      importoOperazione: request.importo,
      importoCommissioni: FEE,
      stato: 'ESEGUITA',
      esito: 'Eseguita',
    };
  },
});

const booking: Booking<TopUpOrder> = {
  causale: 'RC',
  origin: '98',
  verb: 'Ricarica carta',
  category: 90,
  read: (order) => ({
    account: order.contoAddebito,
    amount: order.importoTotale,
    received: order.importoOperazione,
    text: order.numeroCarta,
    iban: order.ibanBeneficiario,
    reference: order.id,
  }),
};

/** Function code and record type of the top-ups, by the first word of the service's address. */
const LISTS: Readonly<Record<string, { readonly code: string; readonly type: string }>> = {
  norvel2: { code: 'NORVELRICARICA', type: `${HB}.norvel2ricarica.norvelRicarica` },
  ricaricacartaconto: { code: 'CARTACONTORICARICA', type: `${HB}.cartacontoricarica.cartaContoRicarica` },
  ricaricacarta: { code: 'CARTAVELMORICARICA', type: `${HB}.ricaricacarta.ricaricaCarta` },
};

const INFORMATION = `${HB}.informativa.cartaContoInformativa`;
type InformationAnswer = Readonly<Record<string, { readonly listCartaConto: readonly object[] }>>;

/** Adds this visit's top-ups of the card whose number ends with `end`. The card's balance already includes them. */
function withTopUps(
  information: InformationAnswer[string],
  end: string,
  sent: readonly SentOrder[],
): InformationAnswer[string] {
  const topUps = sent
    .map(({ order }) => order as TopUpOrder)
    .filter(({ numeroCarta }) => numeroCarta?.endsWith(end))
    .map(({ dataRicarica: date, importoOperazione: importo }) => ({
      date,
      esercenteDesc: 'Ricarica',
      importo,
      dareAvere: 'true',
      tranzactionType: 'Ricarica',
      stateMovimento: 'Autorizzato',
    }));
  return { ...information, listCartaConto: [...topUps, ...information.listCartaConto] };
}

interface Service {
  readonly servizio: string;
  readonly attivazione: string;
}
const SERVICE = `${HB}.cartacontostatoservizi.cartaContoServizioStato`;

/** What the customer reads and fills in to switch a service on or off. */
const STEPS: Readonly<Record<string, object>> = {
  'SMSALERT true': {
    items: [
      { type: 'STRING', value: 'Ti avvisiamo con un SMS di ogni pagamento fatto con la carta.' },
      {
        type: 'TEL',
        name: 'cellulare',
        label: 'Numero di cellulare',
        required: 'true',
        minLength: 9,
        maxLength: 10,
      },
    ],
  },
  'SMSALERT false': { items: { type: 'STRING', value: 'Non ti avviseremo più con un SMS.' } },
  'ESTRATTOCONTO true': {
    items: { type: 'STRING', value: 'Troverai l’estratto conto nell’app, ogni mese.' },
    accettazione: 'true',
    accettazioneErrorMsg: 'Rinuncio all’estratto conto su carta',
  },
  'ESTRATTOCONTO false': {
    items: { type: 'STRING', value: 'L’estratto conto tornerà ad arrivarti per posta.' },
  },
};

export const demo: DemoPart = {
  requests: {
    [`${HB}.norvel2ricarica.norvelRicaricaRichiesta`]: topUp('NORVELRICARICA'),
    [`${HB}.cartacontoricarica.cartaContoRicaricaRichiesta`]: topUp('CARTACONTORICARICA'),
    [`${HB}.ricaricacarta.richiestaRicaricaCarta`]: topUp('CARTAVELMORICARICA'),
    [`${HB}.cartacontostatoservizi.cartaContoStatoServiziRichiesta`]: {
      complete: ({ servizio, attivazione }: Service) => ({ stepInfo: STEPS[`${servizio} ${attivazione}`] }),
    },
  },
  bookings: Object.fromEntries(Object.values(LISTS).map(({ code }) => [code, booking])),
  answer: ({ url }, answer, { sent, notes }) => {
    const [, word = '', account] = /\/rest\/(\w+)\/.*\brapporti\/(\d+)\/ricariche$/.exec(url) ?? [];
    const list = LISTS[word];
    if (list) {
      const paid = sent.filter((one) => one.code === list.code && one.account === Number(account));
      return [...paid.map(({ order }) => ({ [list.type]: order })), ...(answer as readonly object[])];
    }
    const [, card] = /\/informativa\/rapporti\/\d*(\d{4})\/informativa$/.exec(url) ?? [];
    if (card) return { [INFORMATION]: withTopUps((answer as InformationAnswer)[INFORMATION]!, card, sent) };
    if (/\/cartacontostatoservizi\/.*\/autorizzazione$/.test(url)) {
      const { servizio, attivazione } = answer as Service;
      notes.set(servizio, attivazione);
    }
    if (/\/cartacontostatoservizi\/.*\/stato$/.test(url)) {
      return (answer as readonly Readonly<Record<string, Service>>[]).map(({ [SERVICE]: service }) => {
        const attivo = notes.get(service!.servizio);
        const changed = attivo && { attivo, statoDesc: attivo === 'true' ? 'Attivo' : 'Non attivo' };
        return { [SERVICE]: { ...service, ...(changed as object) } };
      });
    }
    return undefined;
  },
  answers: [
    {
      method: 'GET',
      url: /\/cartacontoautorizzazioni\/carte\/.*stato=(\w+)/,
      mock: 'cartacontoautorizzazioni-$1',
    },
  ],
  rules: `
GET    CARTACONTO_INFORMATIVA hbws/informativa/rapporti/(.+)/informativa cartaconto-informativa
GET    CARTACONTO_RAPPORTI hbws/informativa/rapporti cartaconto-rapporti
GET    CARTACONTOESTRATTOCONTO_PDF hbws/cartacontoestrattoconto/carte/(.+)/pdf documento.pdf
GET    CARTACONTOESTRATTOCONTO_GET_DATI hbws/cartacontoestrattoconto/carte/(.+)/estrattoconto cartacontoestrattoconto-get-dati
GET    CARTACONTOESTRATTOCONTO_GET_CARTE hbws/cartacontoestrattoconto/carte cartacontoestrattoconto-get-carte
GET    CARTACONTOAUTORIZZAZIONI_PARAMETRI hbws/cartacontoautorizzazioni/ricercaParametri cartacontoautorizzazioni-ricercaParametri
GET    CARTACONTO_RICARICHE hbws/ricaricacartaconto/rapporti/(.+)/ricariche cartaconto-ricariche
GET    CARTACONTO_RICARICA_RAPPORTI hbws/ricaricacartaconto/rapporti(?!/) cartaconto-ricarica-rapporti
GET    CARTACONTO_RICARICA_PARAMETRI hbws/ricaricacartaconto/parametri cartaconto-ricarica-parametri
GET    NORVEL_RICARICHE hbws/norvel2/ricarica/rapporti/(.+)/ricariche norvel-ricariche
GET    NORVEL_RAPPORTI hbws/norvel2/ricarica/rapporti(?!/) norvel-rapporti
GET    CARTARICARICABILE_RICARICHE hbws/ricaricacarta/rapporti/(.+)/ricariche cartaricaricabile-ricariche
GET    CARTARICARICABILE_RAPPORTI hbws/ricaricacarta/rapporti(?!/) cartaricaricabile-rapporti
GET    NORVEL_PARAMETRI hbws/norvel2/ricarica/parametri norvel-parametri
GET    CARTACONTO_STATO hbws/cartacontostatoservizi/carte/(.+)/stato cartaconto-stato
GET    CARTACONTO_PARAMETRI hbws/cartacontostatoservizi/carte/(.+)/parametri/ESTRATTOCONTO cartaconto-parametri-estrattoconto
GET    CARTACONTO_CARTE hbws/cartacontostatoservizi/carte(?!/) cartaconto-carte
GET    CARTACONTOMODIFICAEMAIL_CARTE hbws/cartacontomodificaemail/carte cartacontomodificaemail-carte
GET    SSO_GET_AUTH hbws/auth sso-get-auth
`,
};
