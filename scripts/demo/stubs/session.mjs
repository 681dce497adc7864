import { accounts, customer } from '../life/customer.mjs';
import { publicMenu } from './menu.mjs';

const json = JSON.stringify;

/** Nobody is called by accident: no telephone number begins so. */
const HELP_LINE = '000 7731 100';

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
      { image: '', label: 'Carte di debito', number: HELP_LINE },
      { image: '', label: 'Carte di credito', number: HELP_LINE },
    ]),
    'PRELOGIN.CONTATTI_UTILI.FUNZIONI': 'MAIL_DIRETTO,RICERCA_ATM',
    'PRELOGIN.CONTATTI_UTILI.MAIL_DIRETTO': json({
      mail_destinatario: 'assistenza@kastrel.example',
      mail_oggetto: 'Richiesta di assistenza',
      template_testo: 'Buongiorno,\n\n',
    }),
    'PRELOGIN.MENU': json(publicMenu),
    ABILITAZIONE_RAPPORTO_WIDGETS: true,
  },
  postlogin: {
    'POSTLOGIN.BLOCCO_UTENTE_DA_HELP': true,
    'POSTLOGIN.MOSTRADETTAGLISALDO': true,
    'POSTLOGIN.MOSTRANASCONDISALDO': true,
    'POSTLOGIN.MOSTRAPULSANTETUTTIIMOVIMENTI': true,
    'POSTLOGIN.GESTIONEMOVIMENTIWIDGETBTN': true,
    'POSTLOGIN.GRAFICO_ANDAMENTOSALDO.IS_BICOLOR': true,
    'POSTLOGIN.POSIZIONEGLOBALE.SLIM': true,
    'WIDGET.ESTRATTOCONTOITALIA.TIPO_SALDO': 'DISPONIBILE',
    'ELENCOMOVIMENTI.WIDGETSALDO.TIPO_SALDO': 'DISPONIBILE',
    'HOMEPAGE.NRO_APPLICAZIONI.MOBILE': 3,
    'POSTLOGIN.RICARICACELLULARE.RUBRICA': json({ MODO: 'RUBRICA_QVD,RUBRICA_SMARTPHONE' }),
  },
  // Everything below the profile's path is answered with this, the parameters of the user too.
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
        immaginePersonale: null,
      },
    },
    dataUltimoAccesso: '@-1dT18:42',
    rapporti: accounts.map(({ rapporto }) => rapporto),
    adeguataVerificaRapporti: null,
    parametri: {
      SERVIZIELIMINA: [],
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
