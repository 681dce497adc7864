import { inject } from '@angular/core';
import { stateName } from '@/core/navigation/navigation';
import type { ScreenTab } from '@/kit/elements/screen-tabs/screen-tabs';
import { CarteECommerceNGServices } from './carte-ecommerce-ng-services';
import { CarteECommerceServices } from './carte-ecommerce-services';
import { Protection } from './protection';

/** The customer's menu decides which service he has: it leads to screens of one or the other. */
const isNewer = () => stateName().startsWith('logged.carteecommerceNG');

export const chosenProtection = (): Protection =>
  isNewer() ? inject(CarteECommerceNGServices) : inject(CarteECommerceServices);

/** The two screens of the service. */
export function protectionTabs(): readonly ScreenTab[] {
  const family = isNewer() ? 'logged.carteecommerceNG' : 'logged.carteecommerce';
  return [
    { label: 'carteecommerce.attivazione.nuovaAttivazione', id: `${family}.attivazione` },
    { label: 'carteecommerce.sblocco.sblocco', id: `${family}.sblocco` },
  ];
}
