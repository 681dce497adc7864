import { InjectionToken, Injector, Signal, Type } from '@angular/core';
import type { StateName } from '@/core/navigation/states';
import { ParameterMap } from '@/core/session/parameters';

/** A section of the home page. Its content is created again each time the section opens. */
export interface HomeSection {
  readonly load: () => Promise<Type<unknown>>;
  /** Text key of the header. Without one, only the content shows, and is always open. */
  readonly label?: string;
  /** Whether the section starts open. By default it starts closed. */
  readonly isOpen?: (parameters: ParameterMap) => boolean;
  /** Number of new items, shown in the header. */
  readonly news?: (injector: Injector) => Signal<number>;
  /** The section only shows if the app has at least one of these screens. */
  readonly screens?: readonly StateName[];
}

export type HomeSections = Readonly<Record<string, HomeSection>>;

/** Home page sections of all features, by their id in the bank's parameters. */
export const HOME_SECTIONS = new InjectionToken<HomeSections>('HOME_SECTIONS', { factory: () => ({}) });
