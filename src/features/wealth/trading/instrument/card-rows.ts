import { Language, formatNumber } from '@/core/formats/number-format';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { signed, signedPercent } from '@/kit/list/change-state';
import { BEST_PRICES } from '../markets/best-prices';
import type { InstrumentKind } from '../markets/instrument-kind';

type Format = 'text' | 'quantity' | 'dateTime' | 'day' | 'number' | 'signed' | 'percent';

/** Title and fields of a card, in the order in which they are shown. */
interface Card {
  /** Text key. */
  readonly title: string;
  readonly fields: Readonly<Record<string, Format>>;
}

const QUOTE = 'trading.dettagliQuotazione';
const BOUNDS = { valoreMax: 'number', valoreMin: 'number' } as const;
const BEST = { miglioreDenaro: 'number', miglioreLettera: 'number' } as const;
const YEAR = { valoreMax52Sett: 'number', valoreMin52Sett: 'number' } as const;

/** Fields of a quote, by kind of instrument. */
export const QUOTE_CARDS: Readonly<Record<InstrumentKind, readonly Card[]>> = {
  titoli: [
    {
      title: QUOTE,
      fields: {
        data: 'dateTime',
        valuta: 'text',
        ...BOUNDS,
        varPerc: 'percent',
        ultimoPrezzo: 'number',
        ...BEST,
        varAssoluta: 'signed',
        ...YEAR,
      },
    },
  ],
  indici: [
    {
      title: QUOTE,
      fields: {
        data: 'dateTime',
        ...BOUNDS,
        varPerc: 'percent',
        ultimoPrezzo: 'number',
        tipologiaIndice: 'text',
        apertura: 'number',
        chiusura: 'number',
        varAssoluta: 'signed',
        ...YEAR,
      },
    },
  ],
  cambi: [
    { title: QUOTE, fields: { data: 'dateTime', ...BOUNDS, chiusura: 'number', ...BEST, ...YEAR } },
    {
      title: 'trading.fixing',
      fields: {
        fixing: 'number',
        data: 'day',
        fixingVarAssoluta: 'signed',
        fixingVarPerc: 'percent',
        fixingPrec: 'number',
        fixingDatePrec: 'day',
      },
    },
  ],
};

/** Fields that describe the instrument itself. Exchange rates have none. */
export const INSTRUMENT_CARDS: Readonly<Partial<Record<InstrumentKind, Card>>> = {
  titoli: {
    title: 'trading.scheda',
    fields: {
      codiceIsin: 'text',
      desc: 'text',
      tipologia: 'text',
      numTitoliQuotati: 'quantity',
      settoreMerce: 'text',
      societaEmittente: 'text',
      valoreNominale: 'number',
    },
  },
  indici: { title: 'trading.scheda', fields: { desc: 'text', tipologia: 'text', dataIniziale: 'day' } },
};

const DECIMALS = 4;
/** Fields whose text key isn't made from their name. */
const LABELS: Readonly<Record<string, string>> = BEST_PRICES;

/** Rows of a card, starting with its title. */
export function cardRows({ title, fields }: Card, record: object, language: Language): readonly DetailRow[] {
  const figures = record as Readonly<Record<string, string | null | undefined>>;
  const rows = Object.entries(fields).map(([name, format]): DetailRow => {
    const [label, value] = [LABELS[name] ?? `trading.${name}`, figures[name]];
    switch (format) {
      case 'number':
        return { label, value: formatNumber(value, language, DECIMALS) };
      case 'signed':
        return { label, value: signed(value, language, DECIMALS) };
      case 'percent':
        return { label, value: signedPercent(value, language) };
      default:
        return { label, value, format };
    }
  });
  return [{ label: title, heading: true }, ...rows];
}
