// Traded instruments: shares of companies that the customer pays, and others. The demo simulates their price history.

/** Name, price and sector. */
const SHARES = `
Acque Tresina           | 4.212  | Servizi
Aldoria Assicurazioni   | 17.84  | Assicurazioni
Brenvola Acciai         | 8.365  | Industria
Calvona Moda            | 31.2   | Consumi
Carburanti Velga        | 12.706 | Energia
Cementi Dorsale         | 5.94   | Industria
Corvane Elettronica     | 22.45  | Tecnologia
Dolcenza Alimentari     | 6.118  | Alimentari
Fermara Macchine        | 14.07  | Industria
Gas Valdirena           | 2.8345 | Energia
Gralba Carta            | 1.296  | Industria
Idrona Turbine          | 9.52   | Industria
Kastrel                 | 11.385 | Banche
Lanterna Editrice       | 0.4125 | Media
Lumora Energia          | 6.784  | Energia
Marvesa Navigazione     | 3.77   | Trasporti
Morvale                 | 7.046  | Banche
Movara Palestre         | 2.154  | Servizi
Nuvolario Archivi       | 48.9   | Tecnologia
Olivara Conserve        | 4.605  | Alimentari
Pratenza Tessuti        | 1.842  | Consumi
Quernova Legno          | 3.318  | Industria
Rondana Trasporti       | 10.26  | Trasporti
Salvora Farmaci         | 26.55  | Salute
Serravel Vetro          | 5.077  | Industria
Tornaba Utensili        | 7.93   | Industria
Trenovia Ferrovie       | 8.811  | Trasporti
Velmora Immobiliare     | 0.9634 | Immobili
Vidora Streaming        | 39.74  | Media
Zefira Telefonia        | 0.2871 | Telecomunicazioni`;
const SMALL = `
Birrificio Tresina      | 3.44   | Alimentari
Cantieri Lorvina        | 1.705  | Industria
Officine Marzel         | 12.1   | Industria
Vivai Ondara            | 2.268  | Alimentari`;
const INDICES = `
Kastrel Italia 30       | 34218.55
Valdirena Generale      | 28904.12
Valdirena Energia       | 4127.8`;
const RATES = `
Euro / Dollaro USA      | 1.1084
Euro / Franco svizzero  | 0.9412
Euro / Sterlina         | 0.8537
Euro / Yen              | 163.42`;

/** Markets: code, name, kind, instruments, and functions that not every market has. */
export const MARKETS = [
  ['VAL', 'Borsa di Valdirena', 'titoli', SHARES, ['scheda', 'acquistoVendita', 'book', 'news']],
  ['TRE', 'Mercato di Tresina', 'titoli', SMALL, ['scheda', 'acquistoVendita', 'miniBook', 'news']],
  ['IND', 'Indici italiani', 'indici', INDICES, ['scheda']],
  ['EUR', "Cambi dell'euro", 'cambi', RATES, []],
];

/** Returns an Italian ISIN with its check digit. */
export function isin(number) {
  // Up to nine digits fit, and shorter numbers get leading zeros: 5200400 becomes IT005200400. A
  // longer number isn't cut and would give a code of the wrong length.
  const code = `IT${String(number).padStart(9, '0')}`;
  const digits = [...code].map((sign) => parseInt(sign, 36)).join('');
  const sum = [...digits].reverse().reduce((total, digit, at) => {
    const value = at % 2 ? Number(digit) : 2 * digit;
    return total + Math.floor(value / 10) + (value % 10);
  }, 0);
  // A sum of 34 gives check digit 6, so the code is IT0052004006. The outer remainder turns 10
  // into 0 when the sum is a multiple of ten.
  return `${code}${(10 - (sum % 10)) % 10}`;
}

/**
 * Codes and ISINs follow from positions: the first share of the second market gets code 1001 and
 * ISIN number 5201400. Reordering markets or inserting a row changes them for what follows, so
 * refer to an instrument by its name, as holdings.mjs does.
 */
export const instruments = MARKETS.flatMap(([mercato, , kind, lines], market) =>
  lines
    .trim()
    .split('\n')
    .map((line, index) => {
      // The price stays text, exactly as written in the table, so calculations have to convert it.
      // Indices and rates have no third column, which leaves `settore` undefined.
      const [desc, prezzo, settore] = line.split('|').map((part) => part.trim());
      const codice = `${market}${String(index + 1).padStart(3, '0')}`;
      const isShare = kind === 'titoli';
      // Spreading `false` adds nothing, so indices and rates lack both properties instead of
      // having empty ones.
      return {
        kind,
        mercato,
        codice,
        desc,
        prezzo,
        ...(isShare && { settore, codiceIsin: isin(5200400 + market * 1000 + index * 17) }),
      };
    }),
);
