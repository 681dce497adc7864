import { readFileSync } from 'node:fs';
import { accounts, customer } from '../life/customer.mjs';
import { dossiers } from '../life/holdings.mjs';
import { insurer } from '../life/insurer.mjs';
import { publicMenu } from './menu.mjs';

const json = JSON.stringify;

const picture = readFileSync(new URL('../pictures/customer.svg', import.meta.url), 'utf8').trim();

/** No phone number begins with 000, so a visitor of the demo can't call anybody by accident. */
const HELP_LINE = '000 7731 100';

/** Links that customers can put on their start page. The first four are the default. */
const quickLinks = [
  ['saldo_e_movimenti', true],
  ['bonifico_ordinario', true],
  ['ricarica_cellulare', true],
  ['trovaci', false],
  ['prelievocardless', true],
  ['contattaci', false],
  ['news_e_social', false],
].map(([name, loginNecessario], index) => ({
  id: `menu.${name}`,
  label: name === 'bonifico_ordinario' ? 'MENU.BONIFICI' : `MENU.${name.toUpperCase()}`,
  default: index < 4,
  loginNecessario,
}));

/** Default first day of the older services' lists. */
const LEGACY_LISTS = {
  'CARTACONTO.INFORMATIVA': '@-60d',
  'CARTACONTO.ESTRATTOCONTO': '@-365d',
  'CARTACONTO.RICARICA': '@-180d',
  'NORVEL.RICARICA': '@-180d',
  'CARTAVELMO.RICARICA': '@-180d',
  'CARTAVELMO.INFORMATIVA': '@-90d',
  DEPOSITIRISPARMIO: '@-90d',
};

/** Sections of the home page in their order. A section that is missing here is hidden. */
const HOME = [
  'saldo',
  'operazioniFrequenti',
  'andamentoSaldo',
  'operazioniOneclick',
  'leMieApplicazioni',
  'icone',
];

export default {
  prelogin: {
    'PRELOGIN.LINGUE': json({
      default: 'IT',
      lingue: [
        { codice: 'IT', locale: 'it-IT', label: 'prelogin.sceltaLingue.italiano' },
        { codice: 'EN', locale: 'en-GB', label: 'prelogin.sceltaLingue.inglese' },
        { codice: 'DE', locale: 'de-DE', label: 'prelogin.sceltaLingue.tedesco' },
      ],
    }),
    'PRELOGIN.MOSTRAPRELOGIN': true,
    'PRELOGIN.MOSTRANASCONDISALDO': true,
    'PRELOGIN.MOSTRA_ICONE_MENU': true,
    'PRELOGIN.LANDSCAPE_PAGE.ENABLED': true,
    'PRELOGIN.NUMERI_UTILI': json([
      { label: 'Servizio clienti', number: HELP_LINE },
      { label: 'Assistenza dall’estero', number: `+39 ${HELP_LINE}` },
    ]),
    'PRELOGIN.BLOCCO_CARTE': json([
      { image: 'debito.svg', label: 'Carte di debito', number: HELP_LINE },
      { image: 'credito.svg', label: 'Carte di credito', number: HELP_LINE },
    ]),
    'PRELOGIN.CONTATTI_UTILI.FUNZIONI': 'NUMERI_UTILI_STANDARD,FAQ,MAIL_DIRETTO,RICERCA_ATM',
    'PRELOGIN.CONTATTI_UTILI.FAQ': json([
      {
        titolo: 'Ho perso la carta. Che cosa faccio?',
        descrizione:
          'Chiama subito il numero per il blocco: lo trovi sotto <b>Blocca carte</b>, anche senza accedere all’app.',
      },
      {
        titolo: 'Ho dimenticato la password',
        descrizione: 'Chiama il servizio clienti o passa in filiale: ti daremo le credenziali nuove.',
      },
      {
        titolo: 'Quando arriva un bonifico?',
        descrizione: 'Di solito il giorno lavorativo dopo quello in cui lo autorizzi.',
      },
    ]),
    'PRELOGIN.PAGINAPRELOGIN.FEED_NEWS': 'MILANOFINANZA',
    'PRELOGIN.FEED': json([
      { tipoFeed: 'MILANOFINANZA', url: 'https://feeds.kastrel.example/news/' },
      { tipoFeed: 'FACEBOOK', url: 'https://feeds.kastrel.example/facebook', key: 'demo' },
      { tipoFeed: 'TWITTER', url: 'https://feeds.kastrel.example/twitter', key: 'demo', username: 'kastrel' },
      {
        tipoFeed: 'YOUTUBE',
        url: 'https://feeds.kastrel.example/youtube/',
        key: 'demo',
        username: 'kastrel',
      },
    ]),
    'PRELOGIN.PAGINAPRELOGIN.MENU_RAPIDO': json(
      ['trovaci', 'contattaci', 'news_e_social'].map((name) => ({
        id: `menu.${name}`,
        label: `menu.${name}`,
      })),
    ),
    'PRELOGIN.PAGINAPRELOGIN.PERS.FUNZ_DISPONIBILI': json(quickLinks),
    'PRELOGIN.PAGINAPRELOGIN.PERS.SFONDI': json([
      { thumb: 'alba.svg', img: 'alba.svg' },
      { thumb: 'lago', colore1: '#0b4f5c', colore2: '#9cc4b2' },
      { thumb: 'sabbia', colore1: '#f3e3c7' },
    ]),
    'PRELOGIN.COOKIES': json({ href: 'https://www.kastrel.example/it/cookie' }),
    'PRELOGIN.CONTATTI_UTILI.MAIL_DIRETTO': json({
      mail_destinatario: 'assistenza@kastrel.example',
      mail_oggetto: 'Richiesta di assistenza',
      template_testo: 'Buongiorno,\n\n',
    }),
    'PRELOGIN.RICERCA_ATM.MORVALE_BANK.ENDPOINT_API': 'https://branches.kastrel.example/search',
    'PRELOGIN.RICERCA_ATM.MORVALE_BANK.TIPOLOGIE_ATM': json([
      { code: 'FILIALE', name: 'prelogin.trovaciMorvale.filiali' },
      { code: 'IMPRESE', name: 'prelogin.trovaciMorvale.centriImprese' },
    ]),
    'PRELOGIN.MENU': json(publicMenu),
    ABILITAZIONE_RAPPORTO_WIDGETS: true,
  },
  postlogin: {
    'POSTLOGIN.BLOCCO_UTENTE_DA_HELP': true,
    'POSTLOGIN.MOSTRA_MENU_VOL': true,
    'POSTLOGIN.PRIVACYTRASPARENZA': json([
      {
        testo: 'Informativa sulla privacy',
        descrizione:
          '<p>Trattiamo i tuoi dati per gestire i rapporti con te e per gli obblighi di legge. Non li vendiamo a nessuno.</p><p>Puoi chiedere in ogni momento di vederli, correggerli o cancellarli.</p>',
      },
      {
        testo: 'Fogli informativi',
        descrizione: '<p>I fogli informativi di conti, carte e mutui sono disponibili in filiale.</p>',
      },
      { testo: 'Reclami e ricorsi', href: 'https://www.kastrel.example/it/reclami' },
    ]),
    'POSTLOGIN.MOSTRADETTAGLISALDO': true,
    'POSTLOGIN.MOSTRANASCONDISALDO': true,
    'POSTLOGIN.MOSTRAPULSANTETUTTIIMOVIMENTI': true,
    'POSTLOGIN.GESTIONEMOVIMENTIWIDGETBTN': true,
    'POSTLOGIN.GRAFICO_ANDAMENTOSALDO.IS_BICOLOR': true,
    'POSTLOGIN.POSIZIONEGLOBALE.SLIM': true,
    'WIDGET.ESTRATTOCONTOITALIA.TIPO_SALDO': 'DISPONIBILE',
    'ELENCOMOVIMENTI.WIDGETSALDO.TIPO_SALDO': 'DISPONIBILE',
    'HOMEPAGE.NRO_APPLICAZIONI.MOBILE': 3,
    'POSTLOGIN.PERSONALIZZAZIONE_HOMEPAGE': json({
      elementi: HOME.map((id, ordine) => ({ id, visibile: true, ordine })),
    }),
    // Masks card numbers in the same way as the other services.
    'POSTLOGIN.CARTAVELMO.RICARICA.MASCHERAOFFPAN': '####********####',
    'TRADING.NUMEROMASSIMODECIMALI': 4,
    'POSTLOGIN.TRADING.VISUALIZZA_RENDPERC': true,
    ...Object.fromEntries(
      Object.entries(LEGACY_LISTS).flatMap(([list, start]) => [
        [`POSTLOGIN.${list}.DATA_INIZIALE`, start],
        [`POSTLOGIN.${list}.DATA_FINALE`, '@+0d'],
      ]),
    ),
    'POSTLOGIN.RICARICACELLULARE.RUBRICA': json({ MODO: 'RUBRICA_QVD,RUBRICA_SMARTPHONE' }),
    'POSTLOGIN.VIX.RUBRICA': json({ MODO: 'RUBRICA_QVD,RUBRICA_SMARTPHONE' }),
    ...insurer,
  },
  // Response to every request below the profile's path, also for the user's parameters.
  'profilo-utente': {
    datiUtente: {
      codiceUtente: customer.userCode,
      codiceProdotto: 'default',
      codiceAlias: customer.alias,
      ndg: customer.ndg,
      codiceCabRiferimento: accounts[0].rapporto.cab,
      codiceContratto: customer.contract,
      datiPersonali: {
        descrizione: `${customer.name} ${customer.surname}`,
        email: customer.email,
        cellulare: customer.phone,
        codiceFiscale: customer.taxCode,
        naturaGiuridica: 'FFF',
        immaginePersonale: { immagine: `data:image/svg+xml,${encodeURIComponent(picture)}` },
      },
    },
    dataUltimoAccesso: '@-1dT18:42',
    wexa: true,
    rapporti: accounts.map(({ rapporto }) => ({
      ...rapporto,
      codiceTitoli: dossiers.find(({ iban }) => iban === rapporto.iban)?.code,
    })),
    adeguataVerificaRapporti: null,
    parametri: {
      SERVIZIELIMINA: [],
      SECRET_ANSWER_MIN_QUESTIONS: 3,
      CREDENZIALE_NUMERO_VERDE_ABILITATA: false,
      'DATIPERSONALI.MASCHERA_CELL': true,
      'DEFAULT.DATIPERSONALI.VISUALIZZA_CELLULARE': true,
      'DEFAULT.LISTAMESSAGGI.DATA_INIZIALE': '@-90d',
      'DEFAULT.LISTAMESSAGGI.DATA_FINALE': '@+0d',
      'DEFAULT.TIPOMAV': 'PAGMAV',
      'DEFAULT.TIPORAV': 'PAGRAV',
      ONECLICK_ABILITATE: 'S',
    },
  },
};
