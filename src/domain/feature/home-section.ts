import { InjectionToken, Injector, Signal, Type } from '@angular/core';
import type { StateName } from '@/core/navigation/states';
import { ParameterMap } from '@/core/session/parameters';

/** A card of the home. Its content is made anew each time it opens. */
export interface HomeSection {
  readonly load: () => Promise<Type<unknown>>;
  /** Text key of the header; without one the content stands alone. */
  readonly label?: string;
  /** Closed at first by default; the bank's parameters may say otherwise. */
  readonly isOpen?: (parameters: ParameterMap) => boolean;
  /** How many new things are in it: its header shows the number. */
  readonly news?: (injector: Injector) => Signal<number>;
  /** The section shows once the app has one of these screens. */
  readonly screens?: readonly StateName[];
}

export type HomeSections = Readonly<Record<string, HomeSection>>;

/** Those of all features, by the id that the bank's parameters give them. */
export const HOME_SECTIONS = new InjectionToken<HomeSections>('HOME_SECTIONS', { factory: () => ({}) });
