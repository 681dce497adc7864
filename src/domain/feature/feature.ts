import { Gate } from '@/core/navigation/gates';
import { StateDefinition, States } from '@/core/navigation/states';
import { OrderActionTable } from '@/orders/functions/order-actions';
import { HomeSection } from './home-section';
import { DetailViews } from '../movement-detail/detail-views';
import { SessionTasks } from './session-task';

/** By the event that opens them. */
export type FeatureModals = Readonly<
  Partial<Record<'openHelp' | 'apriBloccoCarte', Pick<StateDefinition, 'load' | 'parts'>>>
>;

/**
 * All that a feature brings to the app. It is there before the home, so whatever is heavy stands behind an import.
 * The shell gathers the features in `all-features.ts`.
 */
export interface Feature {
  readonly states?: States;
  /** What opens over any screen. Those of a feature in `features.ts` do so before the login, too. */
  readonly modals?: FeatureModals;
  /** What may stand between a customer and any screen of the session. */
  readonly gates?: readonly (() => Promise<Gate>)[];
  /** What it does in every session, by the moment at which that begins. */
  readonly session?: SessionTasks;
  /** What can be done with its orders. */
  readonly actions?: OrderActionTable;
  /** How its orders look among the movements. */
  readonly views?: DetailViews;
  /** Cards of the home, by the id that the bank's parameters give them. */
  readonly sections?: Readonly<Record<string, HomeSection>>;
}
