import { ActivatedRouteSnapshot, BaseRouteReuseStrategy, CanActivateFn, Route } from '@angular/router';
import { StateData, StateDefinition, StateName, States } from './states';

/** Routes of all states below an address. Each screen is loaded when it is first opened. */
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

/** Never reuses a screen: opened again with new parameters, it is created anew. */
export class FreshScreens extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    return super.shouldReuseRoute(future, current) && !future.data['state'];
  }
}
