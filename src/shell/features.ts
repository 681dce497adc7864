import { appLinkingFeature } from '@/access/applinking/feature';
import { authFeature } from '@/access/auth/feature';
import { States } from '@/core/navigation/states';
import { Feature } from '@/domain/feature/feature';
import { cardBlockFeature } from '@/features/cards/bloccocarte/feature';
import { atmFeature } from '@/features/service/atm/feature';
import { helpFeature } from '@/features/service/help/feature';
import { preloginFeature } from '@/features/service/prelogin/feature';
import { mainFeature } from './feature';

/** Features with screens before the login, which load with the app. */
export const startFeatures: readonly Feature[] = [
  authFeature,
  mainFeature,
  helpFeature,
  cardBlockFeature,
  atmFeature,
  preloginFeature,
  appLinkingFeature,
];

const statesOf = (features: readonly Feature[]): States =>
  Object.assign({}, ...features.map(({ states }) => states));

/** All screens that the app knows so far. `loadFeatures` adds those of the session. */
export const allStates: States = statesOf(startFeatures);

let arrived: readonly Feature[] | undefined;

/**
 * Resolves with all features. The first call loads those of the session, usually while the customer types their
 * credentials.
 */
export async function loadFeatures(): Promise<readonly Feature[]> {
  if (!arrived) {
    const { allFeatures } = await import('./all-features');
    Object.assign(allStates, statesOf(allFeatures));
    arrived = [...startFeatures, ...allFeatures];
  }
  return arrived;
}

/** What all features contribute of one kind, such as their gates. `loadFeatures` must have resolved before. */
export function contributions<K extends keyof Feature>(kind: K): NonNullable<Feature[K]>[] {
  if (!arrived) {
    throw new Error(`"${kind}" of the features is requested before the features are loaded`);
  }
  return arrived.flatMap((feature) => (feature[kind] === undefined ? [] : [feature[kind]]));
}
