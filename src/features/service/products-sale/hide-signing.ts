import { inject } from '@angular/core';
import { MenuRouting } from '@/domain/menu/menu-routing';
import type { SessionTask } from '@/domain/feature/session-task';
import { WexaServices } from '@/domain/offers/wexa-services';

const ENTRY = 'menu.firmadocumenti';

/** The menu leads to the documents to sign only where the customer may sign them. */
export const hideSigning: SessionTask = async ({ menu }) => {
  const services = inject(WexaServices);
  if (!inject(MenuRouting).leadsOn(ENTRY)) return;
  if ((await services.getParameters()).abilitazione !== true) menu.hide([ENTRY]);
};
