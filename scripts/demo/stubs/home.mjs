import { categories, category } from '../life/categories.mjs';
import { contact } from '../life/contacts.mjs';
import { accounts, mainAccount } from '../life/customer.mjs';
import { holdings } from '../life/holdings.mjs';
import { movementsOf } from '../life/movements.mjs';
import { transfer } from '../life/orders.mjs';
import { mandate, mortgage, policy } from '../life/wealth.mjs';
import { perAccount } from './accounts.mjs';

const round = (amount) => Math.round(amount * 100) / 100;
const sum = (amounts) => round(amounts.reduce((sum, amount) => sum + amount, 0));
const italian = (amount) =>
  amount.toLocaleString('it-IT', { minimumFractionDigits: 2, useGrouping: 'always' });

/** Income, spending and investments of the last six months, the current month first. */
const MONTHS = [
  [2146.8, 1187.4, 150],
  [2242.7, 1533.15, 150],
  [2146.8, 1624.3, 150],
  [2206.8, 1391.9, 150],
  [3120.5, 2214.65, 300],
  [2146.8, 1478.2, 150],
];
const months = MONTHS.map((_, ago) => `@-${ago}M/`);

/** The default account has the full amount, every other one 30 % of it. */
const partOf = (account, amount) => (account === mainAccount ? amount : round(amount * 0.3));

const SAVINGS = [...holdings, mandate, policy].map(({ desc, value }) => [desc, value]);
const liquid = sum(accounts.filter(({ rapporto }) => !rapporto.isEstero).map(({ closing }) => closing));
const invested = sum(SAVINGS.map(([, value]) => value));

const WIDGETS = {
  63: 'vrta-bilancio-widget',
  64: 'vrta-riepilogo-saldi-widget',
  65: 'vrta-mio-patrimonio-widget',
  87: 'vrta-budget-widget',
  88: 'vrta-gestione-movimenti-widget',
  89: 'vrta-entrate-uscite-investimenti-widget',
  90: 'vrta-confronto-transazioni-widget',
  91: 'vrta-posizione-globale-widget',
};
const CHOSEN = ['63', '87', '65'];
const widgets = Object.entries(WIDGETS).map(([id, widgetName], index) => ({
  id: Number(id),
  nome: `applicazioni.${widgetName}`,
  ordine: index + 1,
  box: CHOSEN.indexOf(id) + 1 || -1,
  widgetId: index + 1,
  widgetName,
  icona: widgetName,
}));

/** Spending of the last 30 days by category, subcategories included. */
const spent = categories
  .map(({ label, cssId, subcategories }) => {
    const ids = [cssId, ...subcategories.map((one) => one.cssId)].map((icon) => category(icon).value);
    const amounts = movementsOf(mainAccount).filter(
      ({ idCategoriaPfm, totale, life }) => life.days <= 30 && totale < 0 && ids.includes(idCategoriaPfm),
    );
    return { label, _amount: sum(amounts.map(({ totale }) => totale)) };
  })
  .filter(({ _amount }) => _amount);

/** The demo computes the spent amount from the movements when the app requests it. */
const budget = (id, icon, budgeted) => ({
  id,
  cat: { name: category(icon).label, type: icon },
  budget: { budgeted: italian(budgeted), spent: '0,00', available: italian(budgeted), percentageValue: 0 },
  accounts: [],
});

const TRANSFER = 'operazioniOneClick.nomeOperazione.BONIFICOSEPA';

const oneClick = (id, order) => ({
  id,
  codiceFunzione: 'BONIFICOSEPA',
  codiceEtichetta: TRANSFER,
  idMenu: TRANSFER,
  idContatto: contact(order.to).id,
  payload: JSON.stringify({ disposizione: transfer(order) }),
});

const frequent = (codiceFunzione, name, nome = `MENU.${name.toUpperCase()}`) => ({
  codiceFunzione,
  idMenu: `menu.${name}`,
  nome,
});

export default {
  ...perAccount('home-saldo-movimenti', (account) => ({
    // The three newest balances are null: the demo computes them from the account's movements, which have their own
    // file.
    saldo: Object.fromEntries(
      [null, null, null, ...account.months].map((balance, ago) => [ago ? `@-${ago}M` : '@+0d', balance]),
    ),
    movimenti: account === mainAccount ? 'movimenti-ricerca' : `movimenti-ricerca-${account.rapporto.id}`,
  })),
  ...perAccount('bilancio', (account) => ({
    divisa: account.rapporto.divisa,
    nomiMesi: [...months].reverse(),
    entrateMesi: MONTHS.map(([income]) => partOf(account, income)).reverse(),
    usciteMesi: MONTHS.map(([, spending]) => partOf(account, spending)).reverse(),
  })),
  'operazioni-frequenti': [
    frequent('BONIFICOSEPA', 'bonifico_ordinario', TRANSFER),
    frequent('ESTRATTOCONTOITALIA', 'saldo_e_movimenti'),
    frequent('BONIFICOGIRO', 'bonifico_giroconto'),
    frequent('RICARICACELLULARE', 'ricarica_cellulare'),
    frequent('F24SEMPLIFICATO', 'f24_semplificato'),
    frequent('EBILLING', 'e_billing_diretto'),
    frequent('CARTACONTORICARICA', 'ricaricacartaconto'),
  ],
  'operazioni-oneclick': [
    oneClick(21, { to: 'Scuola di Musica Armonici', amount: 120, reason: 'Corso di pianoforte di Ada' }),
    oneClick(22, { to: 'Condominio Via dei Tigli', amount: 95, reason: 'Spese condominiali' }),
  ],
  // Id and menu entry that the server assigns to a new one-click operation.
  'operazioni-oneclick-salva': { id: 731023, idMenu: '{codiceEtichetta}' },
  'applicazioni-utente': widgets.map((widget) => ({ ...widget, box: -1 })),
  'le-mie-applicazioni': widgets.filter(({ box }) => box > 0),
  ...Object.fromEntries([63, 64, 65, 87].map((id, at) => [`applicazioni-${id}`, { id, box: at + 1 }])),
  'posizione-sintetica': {
    conti: accounts.map(({ rapporto, closing }) => ({
      descrizione: rapporto.alias ?? rapporto.numeroConto,
      controvaloreEuro: Math.max(closing, 0),
    })),
    investimenti: SAVINGS.map(([descrizione, controvaloreEuro]) => ({ descrizione, controvaloreEuro })),
  },
  'posizione-multibanca': {
    dettaglioTotali: [
      ['liquidita', liquid],
      ['titolifondi', sum(holdings.map(({ value }) => value))],
      ['datiriepilogativi', mandate.value],
      ['assicurazioni', policy.value],
    ].map(([tipologia, total]) => ({
      tipologia,
      totaleSaldoDispElemento: total,
      valorePercentuale: Math.round((total / (liquid + invested)) * 1000) / 10,
    })),
    totaleComplessivo: round(liquid + invested),
  },
  'situazione-patrimoniale-chart-data': {
    beni: {
      data: [
        { label: 'Conti', _value: liquid },
        { label: 'Investimenti', _value: invested },
      ],
    },
    debiti: { data: [{ label: 'Mutuo', _value: mortgage.left }] },
  },
  'entrate-uscite-investimenti': {
    chartLegend: ['Entrate', 'Uscite', 'Investimenti'],
    chartData: MONTHS.map(([inc, exp, inv], ago) => ({
      date: months[ago],
      inc: italian(inc),
      exp: italian(exp),
      inv: italian(inv),
    })).reverse(),
  },
  'confronto-transazioni': {
    chartXLabels: [months[1], months[0]],
    chartData: [
      [0, -MONTHS[1][1]],
      [1, -MONTHS[0][1]],
    ],
  },
  'gestione-movimenti-widget': { movements: spent, start: '@-30d/', end: '@+0d/' },
  'budget-chart-data': {
    data: [
      budget('405', 'ristoranti', 120),
      budget('406', 'manutenzione', 200),
      budget('407', 'utenze', 150),
    ],
  },
  // Response to a search in which the demo recognises no operation.
  'motore-ricerca': {
    responseHeader: { resultCode: 'OK' },
    responseBody: { appSearchResponse: { opCode: 'DISAMBIGUARE' } },
  },
};
