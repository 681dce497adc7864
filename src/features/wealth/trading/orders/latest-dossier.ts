import { Injectable } from '@angular/core';
import { onSessionEnd } from '@/core/root-context';
import type { Dossier } from '@/domain/inquiry/dossier';

/** The dossier of the customer's latest order: he looks there for what has become of it. */
@Injectable({ providedIn: 'root' })
export class LatestDossier {
  idRapporto?: Dossier['idRapporto'];

  constructor() {
    onSessionEnd(() => (this.idRapporto = undefined));
  }
}
