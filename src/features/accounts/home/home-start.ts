import { inject } from '@angular/core';
import { GlobalServices } from '@/core/session/global-services';
import { Profile } from '@/core/session/profile';
import { SessionTask } from '@/domain/feature/session-task';
import { ModalService } from '@/kit/overlays/modal-service';
import { extractAdeguataVerifica } from './adeguata-verifica';

/** Lets the server prepare the customer's data, and tells the customer which data the bank still needs. */
export const startHome: SessionTask = (session) =>
  Promise.all([inject(GlobalServices).postInit(), checkAdeguataVerifica(session)]);

const checkAdeguataVerifica: SessionTask = async ({ end }) => {
  const modals = inject(ModalService);
  const verifica = extractAdeguataVerifica(await inject(Profile).getProfiloUtente());
  if (!end.aborted && (verifica.ContiCorrenti.length || verifica.TitoliFondi.length)) {
    await modals.show(() => import('./modal-rapporti-adv').then((m) => m.ModalRapportiADV), verifica);
  }
};
