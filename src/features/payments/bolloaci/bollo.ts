import { bool, json } from '@/core/session/parameters';
import type { Order, OrderParameters } from '@/orders/order/order';

/** The vehicle's data in the tax register. */
export interface Utenza {
  /** Tax code of the vehicle's owner. */
  readonly codiceFiscale?: string | null;
  readonly categoria?: string | null;
  readonly scadenza?: string | null;
  readonly immatricolazione?: string | null;
  readonly mesiValidita?: string | number | null;
  readonly destinazioneUso?: string | null;
  /** In kW. */
  readonly potenza?: string | number | null;
  readonly classeEuro?: string | number | null;
  readonly alimentazione?: string | null;
  readonly provincia?: string | null;
  readonly regione?: string | null;
}

/** The car tax of one vehicle. The server determines the amounts. */
export interface Bollo extends Order {
  /** Number plate or frame number. */
  readonly identificativoMezzo?: string | null;
  /** Code of the province or region where the vehicle is registered. */
  readonly provinciaMezzo?: string | null;
  readonly tipoMezzoCode?: string | null;
  readonly utenza?: Utenza | null;
  readonly dataInserimento?: string | null;
  readonly dataOraAutorizzazione?: string | null;
  readonly importoInteressi?: number | null;
  readonly importoSanzioni?: number | null;
  readonly commissioniOperazione?: number | null;
  readonly commissioneServizio?: number | null;
  readonly totaleAddebito?: number | null;
  readonly codiceVersamento?: string | null;
  /** Number and year of the payment. They replace `idRichiesta` until the tax register assigns one. */
  readonly rrn?: string | null;
  readonly annoRrn?: number | null;
  readonly idRichiesta?: string | null;
  readonly categoria?: string | number | null;
  readonly inviato?: { readonly dataDisposizione?: string | null } | null;
}

export type BolloParameters = OrderParameters;

export const BOLLO_PARAMETERS = {
  saldoVisible: bool('DEFAULT.PAGACI_SALDO_DISPONIBILE'),
  /** Whether the form asks for the owner's tax code. */
  codiceFiscaleVisible: bool('PAGACI.CONTROLLOCODICEFISCALE'),
  province: json<readonly string[]>('BOLLO_ACI_PROVINCE', []),
  tipologie: json<readonly string[]>('DEFAULT.PAGACI.TIPOLOGIA_MEZZO', []),
};
