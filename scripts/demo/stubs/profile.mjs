import { accounts, customer, mainAccount } from '../life/customer.mjs';

const home = { tipoVia: 'Via', nomeVia: 'dei Tigli', numeroVia: '31', cap: '00731', comune: 'Valdirena' };
const policy = (lunghezzaMinima, lunghezzaMassima, regoleComposizione = '') => ({
  regoleComposizione,
  lunghezzaMinima,
  lunghezzaMassima,
});
const channel = (selected, enabled = true) => ({ enabled, selected });
const alert = (codiceArea, code, sms, email) => ({
  codiceArea,
  [codiceArea === 'HB NET' ? 'funzioneQvd' : 'funzioneSmsAlert']: code,
  sms,
  email,
});
const euroAccounts = accounts.map(({ rapporto }) => rapporto).filter(({ isEstero }) => !isEstero);

export default {
  'profili-datipersonali-parametri': {
    parametri: {
      'DATIPERSONALICOMPLETI.DATIGESTITI': [
        'NUMEROFISSO',
        'INDIRIZZODOMICILIO',
        'INDIRIZZORESIDENZA',
        'INDIRIZZORAPPORTO',
      ],
      'DATIPERSONALICOMPLETI.MODIFICA_ALIAS': true,
      'DATIPERSONALICOMPLETI.MOSTRA_CAMBIAPASSWORD': true,
      'DATIPERSONALICOMPLETI.MOSTRA_BLOCCAUTENTE': true,
      'DATIPERSONALICOMPLETI.MODIFICA_MODALITALOGIN': true,
    },
  },
  'profili-daticompleti': {
    codiceAlias: customer.alias,
    cellulare: customer.phone,
    email: customer.email,
    modoAutenticazione: 'FULL',
    telefonoFisso: { prefisso: '000', numero: '7731417' },
    indirizzoDomicilio: home,
    indirizzoResidenza: home,
    rapporti: [
      { iban: mainAccount.rapporto.iban, indirizzo: { indirizzo: 'Via dei Tigli 31', comune: 'Valdirena' } },
    ],
  },
  'profili-elencocredenziali': {
    credenzialiModificabili: ['PASSWORD', 'PIN_UTENTE', 'DOMANDE_SEGRETE'],
    domandeSegrete: ['CANZONE', 'LIBRO', 'PIATTO', 'ANIMALE', 'CITTA'],
  },
  'policies-PASSWORD': policy(8, 16, 'alphaUC:1:1,alphaLC:1:1,digit:1:1'),
  'policies-PIN_UTENTE': policy(8, 8, 'digit:8:1'),
  'policies-DOMANDE_SEGRETE': policy(2, 30),
  'profili-limiti': {
    maxGiornaliero: 2500,
    utilizzatoGiornaliero: 250,
    residuoMaxGiornaliero: 2250,
    maxMensile: 10000,
    utilizzatoMensile: 1180.5,
    residuoMaxMensile: 8819.5,
    serviziSoggetti: ['BONIFICOSEPA', 'BONIFICOESTERO', 'EBILLING', 'PAGMAV', 'RICARICACELLULARE'],
  },
  'profili-limiti-parametri': {
    parametri: {
      FUNZIONE: 'LIMITIOPERATIVIDISPO',
      'LIMITIOPERATIVIDISPO.IMPORTOMINGIORNO': 500,
      'LIMITIOPERATIVIDISPO.IMPORTOMAXGIORNO': 15000,
      'LIMITIOPERATIVIDISPO.IMPORTOSTEPGIORNO': 500,
      'LIMITIOPERATIVIDISPO.IMPORTOMINMESE': 1000,
      'LIMITIOPERATIVIDISPO.IMPORTOMAXMESE': 50000,
      'LIMITIOPERATIVIDISPO.IMPORTOSTEPMESE': 1000,
      'pulsante.imposta.visibile': true,
    },
  },
  'profili-notifiche': {
    email: customer.email,
    cellulare: customer.phone,
    mostraCellulare: true,
    lingua: 'it',
    soglia: 50,
    notifiche: [
      alert('HB NET', 'LOGIN', channel(false), channel(true)),
      alert('HB NET', 'BONIFICOSEPA', channel(true, false), channel(true)),
      alert('HB NET', 'RICARICACELLULARE', channel(false), channel(false)),
      alert('C/C SALD', 'CCALSASO', channel(true), channel(false)),
      alert('CD PAGAM', 'CD000900', channel(true), channel(false)),
      alert('CD PREL', 'CD000001', channel(true), channel(false)),
    ],
    rapportiAddebito: euroAccounts.map(({ id }) => id),
    contoAddebito: mainAccount.rapporto.id,
    rapporti: Object.fromEntries(euroAccounts.map(({ id, predefinito }) => [id, predefinito])),
  },
  'profilo-rapporti-predefiniti': {
    rapportiPredefiniti: [
      {
        codiceCategoria: '01',
        rapportiAbilitati: euroAccounts.map(({ id }) => id),
        rapportiIntestazioni: Object.fromEntries(
          euroAccounts.map(({ id, intestazione, codiceRapportoFormattatoPerTipo }) => [
            id,
            { intestazione, codiceRapportoFormattatoPerTipo },
          ]),
        ),
        codiceRapportoPredefinito: mainAccount.rapporto.id,
      },
    ],
  },
};
