import type { ServerDate } from '@/core/formats/dates';
import type { Dossier } from '@/domain/inquiry/dossier';
import type { Figure } from '../markets/quote';
import type { BoxFlags } from './boxes';
import type { CostTables } from './cost-rows';
import type { OrderParameters } from '../orders/order-parameters';

/** An order as the bank returns it after the check. */
export interface OrderRequest extends BoxFlags {
  readonly codiceIsin?: string | null;
  readonly mercato?: string | null;
  readonly data?: ServerDate;
  readonly segno?: string | null;
  readonly quantita?: Figure;
  /** Estimated cost or proceeds of the order. */
  readonly controvalorePresunto?: Figure;
  readonly prezzoLimitato?: string | boolean | null;
  readonly prezzoLimite?: Figure;
  readonly parametriAvanzati?: {
    readonly esecuzione?: string | null;
    readonly quantita?: string | null;
    readonly prezzo?: string | null;
    readonly validita?: string | null;
    readonly validitaDataScadenza?: ServerDate;
  } | null;
  readonly costiMifid2?: CostTables | null;
  readonly urlPattiChiari?: string | null;
  /** Information about the investors that the share is meant for: text key or ready text. */
  readonly informativaPG?: string | null;

  // The app adds these fields, because the bank doesn't return them.
  readonly dossier?: string;
  readonly idRapporto?: Dossier['idRapporto'];
  readonly descTitolo?: OrderParameters['descTitolo'];
  readonly divisa?: OrderParameters['divisa'];
  readonly mercatoUsuale?: OrderParameters['mercato'];
  /** Whether the order is valid until a certain day. */
  readonly scade?: boolean;
}
