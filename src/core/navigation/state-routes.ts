import { ActivatedRouteSnapshot, BaseRouteReuseStrategy, CanActivateFn, Route } from '@angular/router';
import { StateData, StateDefinition, StateName, States } from './states';

/** Routes of all states below an address, each screen loaded when it is first entered. */
export function stateRoutes(states: States, below: string, guards: CanActivateFn[] = []): Route[] {
  return (Object.entries(states) as [StateName, StateDefinition][])
    .filter(([, state]) => state.url.startsWith(`${below}/`))
    .map(([name, state]) => ({
      path: state.url.slice(below.length + 1),
      loadComponent: state.load,
      canActivate: guards,
      data: { name, state } satisfies StateData,
    }));
}

/** A screen lives exactly as long as it is shown; one that is entered again with new parameters starts anew. */
export class FreshScreens extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    return super.shouldReuseRoute(future, current) && !future.data['state'];
  }
}
