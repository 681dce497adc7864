import { DetailRow, RowFormat } from '@/kit/elements/rows/detail-rows';
import type { RequestKind } from '@/orders/legacy/legacy-request';

/** A top-up as the service has completed it. Each service has names of its own for the fees and the total. */
export interface TopUp {
  /** IBAN of the account to debit. */
  readonly rapporto?: string;
  /** Its number. */
  readonly rapportoAddebito?: string;
  /** Some services write it without quotes. */
  readonly pan?: string | number;
  readonly importo?: number | string | null;
  readonly commissione?: number | string | null;
  readonly commissioneOperazione?: number | string | null;
  readonly commissioneServizio?: number | string | null;
  readonly importoTotale?: number | string | null;
  readonly totaleAddebito?: number | string | null;
  /** The euro by default. */
  readonly divisa?: string | null;
}

/** What a service says of its top-ups. */
export interface TopUpParameters {
  /** The numbers that can be picked. */
  readonly carte?: string | number | readonly (string | number)[] | null;
  readonly selezionaCarte?: boolean | string | null;
  readonly importoMax?: number | string | null;
  readonly panMaxLength?: number | null;
}

/** All in which the top-ups of the three kinds of card differ. */
export interface TopUpKind extends Pick<
  RequestKind<TopUp>,
  'wizardName' | 'functionName' | 'label' | 'type' | 'cancel' | 'mustCancel' | 'confirmation'
> {
  /** Below the older services. */
  readonly path: string;
  /** Name under which its accounts are kept for the session. */
  readonly accountsKey: string;
  /** A service without parameters leaves the limits to its check. */
  readonly parameters?: {
    readonly type: string;
    readonly key?: string;
    readonly maximum: (importoMax: number) => number;
  };
  /** Where the texts of the account stand, and those of card and amount. */
  readonly accountTexts: string;
  readonly texts: string;
  /** Its card numbers come unmasked: the app masks them. */
  readonly masked?: boolean;
  readonly rows: (topUp: TopUp) => readonly DetailRow[];
}

/** All others are amounts. */
const FORMATS: Readonly<Record<string, RowFormat>> = {
  rapporto: 'iban',
  rapportoAddebito: 'text',
  pan: 'card',
  dataRicarica: 'day',
  dataAutorizzazione: 'day',
  stato: 'text',
};

/** The field that stands under each label. */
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
