import { Injectable } from '@angular/core';
import { onSessionEnd } from '@/core/root-context';
import type { Dossier } from '@/domain/inquiry/dossier';

/** Dossier of the customer's latest order. The list of orders opens with it, so that they see the order's state. */
@Injectable({ providedIn: 'root' })
export class LatestDossier {
  idRapporto?: Dossier['idRapporto'];

  constructor() {
    onSessionEnd(() => (this.idRapporto = undefined));
  }
}
