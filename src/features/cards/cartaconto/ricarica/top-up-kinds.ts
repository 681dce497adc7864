import { DetailRow, RowFormat } from '@/kit/elements/rows/detail-rows';
import type { RequestKind } from '@/orders/legacy/legacy-request';

/** A top-up as the service returns it. Each service has its own names for the fees and the total. */
export interface TopUp {
  /** IBAN of the account to debit. */
  readonly rapporto?: string;
  /** Number of the account to debit. */
  readonly rapportoAddebito?: string;
  /** Some services send the number without quotes. */
  readonly pan?: string | number;
  readonly importo?: number | string | null;
  readonly commissione?: number | string | null;
  readonly commissioneOperazione?: number | string | null;
  readonly commissioneServizio?: number | string | null;
  readonly importoTotale?: number | string | null;
  readonly totaleAddebito?: number | string | null;
  /** Defaults to the euro. */
  readonly divisa?: string | null;
}

/** Card numbers and limits that a service sets for its top-ups. */
export interface TopUpParameters {
  /** Card numbers to choose from, if `selezionaCarte` is true. */
  readonly carte?: string | number | readonly (string | number)[] | null;
  readonly selezionaCarte?: boolean | string | null;
  readonly importoMax?: number | string | null;
  readonly panMaxLength?: number | null;
}

/** Differences between the top-ups of the three kinds of card. */
export interface TopUpKind extends Pick<
  RequestKind<TopUp>,
  'wizardName' | 'functionName' | 'label' | 'type' | 'cancel' | 'mustCancel' | 'confirmation'
> {
  /** Path below the address of the older services. */
  readonly path: string;
  /** Cache key of the service's accounts. */
  readonly accountsKey: string;
  /** Missing if the service has no parameters. The limits are then only checked by the service. */
  readonly parameters?: {
    readonly type: string;
    readonly key?: string;
    readonly maximum: (importoMax: number) => number;
  };
  /** Text key prefixes: one for the account field, one for the card and amount fields. */
  readonly accountTexts: string;
  readonly texts: string;
  /** The app masks the card numbers that it shows. */
  readonly masked?: boolean;
  readonly rows: (topUp: TopUp) => readonly DetailRow[];
}

/** Formats of the fields that aren't amounts. */
const FORMATS: Readonly<Record<string, RowFormat>> = {
  rapporto: 'iban',
  rapportoAddebito: 'text',
  pan: 'card',
  dataRicarica: 'day',
  dataAutorizzazione: 'day',
  stato: 'text',
};

/** Creates the detail rows of a top-up. `fields` has the name of the field for each label. */
export const rowsOf =
  <T extends TopUp>(texts: string, fields: Readonly<Record<string, keyof T & string>>) =>
  (topUp: T): readonly DetailRow[] =>
    Object.entries(fields).map(([label, field]) => ({
      label: `${texts}.${label}`,
      value: topUp[field] as DetailRow['value'],
      format: FORMATS[field] ?? 'amount',
      currency: topUp.divisa,
    }));

const HB = 'kastrel.hb.ws';

export const TOP_UPS = {
  'logged.norvel-ricarica.nuova': {
    wizardName: 'ricaricanorvelWz',
    functionName: 'NORVELRICARICA',
    label: 'norvel.ricarica.ricaricanorvel',
    path: '/norvel2/ricarica',
    accountsKey: 'NorvelRicaricaServices_getRapporti',
    type: `${HB}.norvel2ricarica.norvelRicaricaRichiesta`,
    parameters: {
      type: `${HB}.norvel2ricarica.norvelRicaricaParametri`,
      maximum: Math.trunc,
    },
    confirmation: () => undefined,
    cancel: 'annullamento',
    mustCancel: true,
    accountTexts: 'norvel.ricarica.form.contoDiAddebito',
    texts: 'cartaconto.ricarica.form',
    rows: rowsOf('norvel.ricarica.riepilogo', {
      contoDiAddebito: 'rapporto',
      numeroCartaPAN: 'pan',
      commissioniOperazione: 'commissione',
      importoTotale: 'importoTotale',
    }),
  },
  'logged.cartaconto.ricarica.nuova': {
    wizardName: 'ricaricaCartaContoWz',
    functionName: 'CARTACONTORICARICA',
    label: 'cartaconto.ricarica.ricaricaCartaConto',
    path: '/ricaricacartaconto',
    accountsKey: 'CartaContoRicaricaServices_getRapporti',
    type: `${HB}.cartacontoricarica.cartaContoRicaricaRichiesta`,
    parameters: {
      type: `${HB}.cartacontoricarica.cartaContoRicaricaParametri`,
      key: 'CartaContoRicaricaServices_getParametri',
      maximum: Number,
    },
    accountTexts: 'cartaconto.ricarica.form.contoDiAddebito',
    texts: 'cartaconto.ricarica.form',
    rows: rowsOf('cartaconto.ricarica.riepilogo', {
      rapportoAddebito: 'rapportoAddebito',
      numeroCarta: 'pan',
      commissioniOperazione: 'commissione',
      totaleDaPagare: 'importoTotale',
    }),
  },
  'logged.cartavelmo.ricarica.nuova': {
    wizardName: 'ricaricaCartaVelmoWz',
    functionName: 'CARTAVELMORICARICA',
    label: 'cartavelmo.ricarica.ricaricaCartaVelmo',
    path: '/ricaricacarta',
    accountsKey: 'CartaVelmoRicaricaServices_getRapporti',
    type: `${HB}.ricaricacarta.richiestaRicaricaCarta`,
    masked: true,
    accountTexts: 'cartavelmo.ricarica.form.contoDiAddebito',
    texts: 'cartavelmo.ricarica.form',
    rows: rowsOf('cartavelmo.ricarica.riepilogo', {
      contoDiAddebito: 'rapporto',
      numeroCartaPAN: 'pan',
      commissioniOperazione: 'commissioneOperazione',
      commissioniServizio: 'commissioneServizio',
      importoTotale: 'totaleAddebito',
    }),
  },
} satisfies Readonly<Record<string, TopUpKind>>;

export type TopUpState = keyof typeof TOP_UPS;
