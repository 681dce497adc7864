import type { ServerDate } from '@/core/formats/dates';
import type { Dossier } from '@/domain/inquiry/dossier';
import type { Figure } from '../markets/quote';
import type { BoxFlags } from './boxes';
import type { CostTables } from './cost-rows';
import type { OrderParameters } from '../orders/order-parameters';

/** An order as the bank has completed it. */
export interface OrderRequest extends BoxFlags {
  readonly codiceIsin?: string | null;
  readonly mercato?: string | null;
  readonly data?: ServerDate;
  readonly segno?: string | null;
  readonly quantita?: Figure;
  /** What it may cost or bring. */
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
  /** What the bank has to say about for whom the share is made: text key or ready text. */
  readonly informativaPG?: string | null;

  // Known from the form: the bank does not send it back.
  readonly dossier?: string;
  readonly idRapporto?: Dossier['idRapporto'];
  readonly descTitolo?: OrderParameters['descTitolo'];
  readonly divisa?: OrderParameters['divisa'];
  readonly mercatoUsuale?: OrderParameters['mercato'];
  /** Its validity ends on a day. */
  readonly scade?: boolean;
}
