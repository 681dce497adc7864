import { accounts, customer, mainAccount, usable } from '../life/customer.mjs';

const codes = (text) =>
  text
    .trim()
    .split('\n')
    .map((line) => {
      const [codice, ...desc] = line.trim().split(' ');
      return { codice, desc: desc.join(' ') };
    });

const no = { ravvedimento: 'N', immobiliVariati: 'N', acconto: 'N', saldo: 'N' };

export default {
  'f24-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: {
      FUNZIONE: 'F24SP',
      'F24.WARNING_CODICE_FISCALE': true,
      'DEFAULT.F24SP_SALDO_DISPONIBILE': true,
      'F24SP.NUMPAGAMENTI_AUTORIZZATI': 10,
      'F24SP.NUMBOZZE': 10,
    },
  },
  // The waste tax of the customer's town.
  'f24-get-inviati': [
    {
      id: 71,
      codiceRapporto: mainAccount.rapporto.id,
      tipologia: 'SEMPLIFICATO',
      statoDisposizione: 'PAGATO',
      dataOperazione: '@-26bT00:00',
      saldoFinale: '132.00',
      contribuente: {
        codiceFiscale: customer.taxCode,
        annoImpostaSolare: false,
        datiAnagrafici: {
          cognome: customer.surname.toUpperCase(),
          nome: customer.name.toUpperCase(),
          dataNascita: '1986-04-12',
          sesso: 'F',
          comune: 'VALDIRENA',
          provincia: 'VD',
        },
      },
      semplificato: {
        righe: [
          {
            ...no,
            sezione: 'EL',
            codiceTributo: '3944',
            codiceEnte: 'X731',
            saldo: 'S',
            numeroImmobili: 1,
            rateazione: '0202',
            annoRiferimento: 2026,
            detrazione: 0,
            importoDebito: 132,
            importoCredito: 0,
          },
        ],
      },
      iud: '0773100071',
      campiF24SP: { annoRiferimento: 2026, progressivoInserimento: 71, dataInvio: '@-26bT00:00' },
      campiF24DelegheRB: null,
    },
  ],
  'f24-province': codes(`
    VD Valdirena
    TS Tresina`),
  'f24-comuni': {
    VD: codes(`
      X731 Valdirena
      X744 Borgo Ostorero`),
    TS: codes(`
      X802 Tresina
      X815 Molinella al Colle`),
  },
  'f24-codici-uffici': {
    VD: codes(`
      VDA Valdirena, ufficio territoriale`),
    TS: codes(`
      TSA Tresina, ufficio territoriale
      TSB Tresina, ufficio provinciale`),
  },
  'f24-codici-identificativi': codes(`
    02 Genitore o tutore
    03 Curatore fallimentare
    07 Erede`),
  'f24-tributi-erario': codes(`
    4001 IRPEF, saldo
    4033 IRPEF, acconto prima rata
    4034 IRPEF, acconto seconda rata`),
  'f24-tributi-regioni': codes(`
    3801 Addizionale regionale all'IRPEF
    3800 Imposta regionale sulle attività produttive, saldo`),
  'f24-tributi-enti': codes(`
    3918 Imposta municipale propria per altri fabbricati
    3944 Tassa sui rifiuti
    3844 Addizionale comunale all'IRPEF, autotassazione`),
};
