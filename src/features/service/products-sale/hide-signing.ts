import { inject } from '@angular/core';
import { MenuRouting } from '@/domain/menu/menu-routing';
import type { SessionTask } from '@/domain/feature/session-task';
import { WexaServices } from '@/domain/offers/wexa-services';

const ENTRY = 'menu.firmadocumenti';

/** The menu leads to the documents to sign only where the customer may sign them. */
export const hideSigning: SessionTask = async ({ menu }) => {
  const services = inject(WexaServices);
  if (!inject(MenuRouting).leadsOn(ENTRY)) return;
  // The bank also writes yes as 1 or "1".
  if (Number((await services.getParameters()).abilitazione) !== 1) menu.hide([ENTRY]);
};
