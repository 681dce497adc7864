import { category } from '../life/categories.mjs';
import { USD_RATE, accounts, customer, usable } from '../life/customer.mjs';
import { load } from '../load.mjs';

const { italianIban } = await load('demo/italian-iban');

/** No real card number begins with 0773. */
const card = (number, digits) => ({
  id: String(number),
  pan: `0773 **** **** ${digits}`,
  rapporto: {
    id: number,
    servizio: 7,
    intestazione: 'FERRANDINI LIVIA',
    numeroConto: `0773 **** **** ${digits}`,
    iban: italianIban('07731', '01600', String(number)),
    codiceRapportoFormattatoPerTipo: `0773 **** **** ${digits}: FERRANDINI LIVIA`,
  },
});
const [daily, travel] = [card(417101, '4410'), card(417102, '7762')];

/** Card payments: days ago, amount, currency unless it is the euro, category ("-" for none) and merchant. */
const STATEMENTS = {
  [daily.rapporto.iban]: `
 1    -23.80     ristoranti    Osteria della Lanterna
 3     -9.99     abbonamenti   Nuvolario Musica
 5    -64.50     shopping      Calzature Passolento
 8    -18.40 USD -             Pixel Harbor Apps
11    -42.10     alimentari    Supermercato Brindello
15   +35.00      shopping      Calzature Passolento
19    -12.00 USD abbonamenti   Harbor Cloud Storage
24    -88.00     tempo_libero  Teatro Aurelis
33     -9.99     abbonamenti   Nuvolario Musica
41   -129.00     -             Bottega del Legno
57    -54.60     carburante    Carburanti Velga`,
  [travel.rapporto.iban]: `
 6   -146.00     viaggi        Treni Velari
21   -212.40     viaggi        Locanda Rocca Bassa
49    -38.75 USD ristoranti    Hollow Pine Diner`,
};

const movements = Object.entries(STATEMENTS).flatMap(([account, lines]) =>
  lines
    .trim()
    .split('\n')
    .map((line, index) => {
      const [, days, amount, currency = 'EUR', icon, description] =
        /^\s*(\d+)\s+(\S+)(?: (USD))?\s+(\S+)\s+(.+)$/.exec(line);
      return {
        id: Number(`${account.slice(-3)}${index}`),
        nativeId: `CS:${account.slice(-6)}${index}`,
        account,
        amount: amount.replace(/^[+-]/, ''),
        currency,
        amountNormed: amount.replace('.', ',').replace('+', ''),
        trxDate: `@-${days}b`,
        description,
        category: icon === '-' ? null : category(icon).value,
        tags: [],
        days: Number(days),
      };
    }),
);

/** Spending since the last statement, which the customer still has to pay. */
function owed({ rapporto }) {
  const spent = movements
    .filter(({ account, days }) => account === rapporto.iban && days <= 30)
    .reduce((sum, { amountNormed, currency }) => {
      const amount = Number(amountNormed.replace(',', '.'));
      return sum + Math.round((amount / (currency === 'USD' ? USD_RATE : 1)) * 100);
    }, 0);
  return {
    divisa: 'EUR',
    saldoContabile: spent / 100,
    saldoDisponibile: spent / 100,
    operazioniNonContabilizzate: 0,
  };
}

const WEB = 'kastrel.hb.ws.carteecommerce.carteEcommerceParametri';
const [older, bare] = [card(417103, '1187'), card(417104, '5529')];
const allowed = { modifica: 'true', sblocco: 'true', inserimentoEmail: 'true', inserimentoCellulare: 'true' };

export default {
  'cartasi-parametri': {
    rapporti: [daily, travel].map((one) => ({ rapporto: one.rapporto, saldo: owed(one) })),
    parametri: {
      'DEFAULT.CARTECREDITO.DATA_INIZIALE': '@-60d',
      'DEFAULT.CARTECREDITO.DATA_FINALE': '@+0d',
      'PFM.ABILITAZIONE': true,
    },
  },
  'cartasi-movimenti': { values: movements.map(({ days, ...movement }) => movement) },
  'cartasi-ssoObject': {
    token: 'demo',
    url: '/cards/sso',
    urlCarteCredito: 'https://cards.kastrel.example/terms',
  },

  'ecommerce-parametri': {
    rapporti: [daily, travel].map(({ id, pan }) => ({ codiceRapporto: id, panMascherato: pan })),
    parametri: [],
  },
  [`ecommerce-verificastato-${daily.id}`]: { email: 'acquisti.livia@example.com', cellulare: customer.phone },
  [`ecommerce-verificastato-${travel.id}`]: {},
  // Requires a one-time password, so that visitors of the demo can try one. Any six digits are accepted.
  'ecommerce-auth': { codiceCredenziale: 'OTP', otpLunghezzaTokenCode: 6 },

  'carteecommerce-parametri': {
    [WEB]: {
      carte: [older, bare].map(({ id, pan }) => ({ idCarta: id, pan })),
      carteParametri: [
        {
          idCarta: older.id,
          ...allowed,
          email: customer.email,
          cellulare: customer.phone,
          emailContratto: customer.email,
          cellulareContratto: customer.phone,
          usaEmailContratto: 'true',
          usaCellulareContratto: 'true',
        },
        { idCarta: bare.id, ...allowed },
      ],
      secureCodeMaxLength: '10',
      emailMaxLength: '60',
      cellulareMaxLength: '10',
    },
  },

  'carteamex-parametri': {
    rapporti: usable(accounts.filter(({ rapporto }) => !rapporto.isEstero)),
    parametri: {
      'CARTAAMEX.NAZIONALITA': 'Z000,Z110,Z112,Z133',
      'CARTAAMEX.PROVINCE.NASCITA': 'MI,RM,TO',
      'CARTAAMEX.TIPO.DOCUMENTO': '01,02,03',
      'CARTAAMEX.ENTE.RILASCIO.DOCUMENTO': '01,02,03',
      'CARTAAMEX.NAZIONI.DOCUMENTO': 'Z000,Z110,Z112,Z133',
      'CARTAAMEX.PROVINCE.DOCUMENTO': 'MI,RM,TO',
      'CARTAAMEX.COMUNI.DOCUMENTO': 'F205,H501,L219',
      'CARTAAMEX.STATO.CIVILE.DOCUMENTO': '01,02,03,04',
      'CARTAAMEX.NAZIONI.RESIDENZA': 'Z000,Z110,Z112,Z133',
      'CARTAAMEX.COMUNI.RESIDENZA': 'F205,H501,L219',
    },
    abilitazioneCampi: { codiceFiscale: true, documenti: true, indirizzoResidenza: true, cap: true },
    valoriCampi: { numeroDocumento: 'CA07731KS', codiceFicale: customer.taxCode },
  },
  'carteamex-procedi': {
    message: '',
    iframeUrl: 'https://cards.kastrel.example/application?bearer=',
    bearer: 'demo',
  },
};
