import { Gate } from '@/core/navigation/gates';
import { StateDefinition, States } from '@/core/navigation/states';
import { OrderActionTable } from '@/orders/functions/order-actions';
import { HomeSection } from './home-section';
import { DetailViews } from '../movement-detail/detail-views';
import { SessionTasks } from './session-task';

/** Modals by the name of the event that opens them. */
export type FeatureModals = Readonly<
  Partial<Record<'openHelp' | 'apriBloccoCarte', Pick<StateDefinition, 'load' | 'parts'>>>
>;

/**
 * Everything that a feature adds to the app. It loads before the home page, so heavy code belongs behind a dynamic
 * import. The shell lists all features in `all-features.ts`.
 */
export interface Feature {
  readonly states?: States;
  /** Modals that can open over any screen, before the login, too. Only features in `features.ts` can have them. */
  readonly modals?: FeatureModals;
  /** Checks that run before the customer enters any screen of the session, and can block it. */
  readonly gates?: readonly (() => Promise<Gate>)[];
  /** Tasks that run in every session, by the moment at which they start. */
  readonly session?: SessionTasks;
  /** What the customer can do with the feature's orders, by function code. */
  readonly actions?: OrderActionTable;
  /** How the detail of a movement shows the feature's orders. */
  readonly views?: DetailViews;
  /** Sections of the home page, by their id in the bank's parameters. */
  readonly sections?: Readonly<Record<string, HomeSection>>;
}
