import { inject } from '@angular/core';
import { MenuRouting } from '@/domain/menu/menu-routing';
import type { SessionTask } from '@/domain/feature/session-task';
import { WexaServices } from '@/domain/offers/wexa-services';

const ENTRY = 'menu.firmadocumenti';

/** Hides the menu entry for signing documents if the customer may not sign any. */
export const hideSigning: SessionTask = async ({ menu }) => {
  const services = inject(WexaServices);
  if (!inject(MenuRouting).hasTarget(ENTRY)) return;
  // The bank may send 1 or "1" instead of true.
  if (Number((await services.getParameters()).abilitazione) !== 1) menu.hide([ENTRY]);
};
