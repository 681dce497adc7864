import { inject } from '@angular/core';
import { stateName } from '@/core/navigation/navigation';
import type { ScreenTab } from '@/kit/elements/screen-tabs/screen-tabs';
import { CarteECommerceNGServices } from './carte-ecommerce-ng-services';
import { CarteECommerceServices } from './carte-ecommerce-services';
import { Protection } from './protection';

/** The customer's menu opens the screens of either the older or the newer service. */
const isNewer = () => stateName().startsWith('logged.carteecommerceNG');

export const chosenProtection = (): Protection =>
  isNewer() ? inject(CarteECommerceNGServices) : inject(CarteECommerceServices);

/** Tabs for the two screens of the service. */
export function protectionTabs(): readonly ScreenTab[] {
  const family = isNewer() ? 'logged.carteecommerceNG' : 'logged.carteecommerce';
  return [
    { label: 'carteecommerce.attivazione.nuovaAttivazione', id: `${family}.attivazione` },
    { label: 'carteecommerce.sblocco.sblocco', id: `${family}.sblocco` },
  ];
}
