import { Injectable, inject } from '@angular/core';
import { CacheService } from '@/core/http/cache-service';
import { GlobalServices } from '@/core/session/global-services';
import { Profile } from '@/core/session/profile';
import { ProfiloUtente } from '@/core/session/types';
import { logError } from '@/core/utility/log-error';

/** Updates the profile that all screens share, after the customer has changed something. */
@Injectable({ providedIn: 'root' })
export class CustomerProfile {
  private readonly cache = inject(CacheService);
  private readonly global = inject(GlobalServices);
  private readonly profile = inject(Profile);

  /** Number of changes to the picture. It tells whether a response is older than the latest picture. */
  private pictures = 0;

  async read(): Promise<ProfiloUtente> {
    const { pictures } = this;
    const profile = await this.profile.getProfiloUtente();
    // Another customer may have logged in since the request.
    this.update((known) => {
      if (known.datiUtente.codiceUtente !== profile.datiUtente.codiceUtente) return known;
      // The response to an earlier request still has the old picture: keep the new one.
      const { immaginePersonale } = known.datiUtente.datiPersonali;
      return pictures === this.pictures ? profile : withPicture(profile, immaginePersonale);
    });
    return profile;
  }

  /** Nearly every response contains accounts, so the whole cache is stale. */
  async readAccounts(): Promise<void> {
    this.cache.resetCache();
    await this.read().catch((error: unknown) => logError('The changed accounts could not be read', error));
  }

  /** Shows a picture that the bank has saved. An empty text means that there is none. */
  showPicture(immagine: string): void {
    this.pictures++;
    this.update((known) => withPicture(known, { immagine }));
  }

  private update(change: (known: ProfiloUtente) => ProfiloUtente): void {
    this.global.profiloUtente.update((known) => known && change(known));
  }
}

type Picture = ProfiloUtente['datiUtente']['datiPersonali']['immaginePersonale'];

const withPicture = ({ datiUtente, ...more }: ProfiloUtente, immaginePersonale: Picture): ProfiloUtente => ({
  ...more,
  datiUtente: { ...datiUtente, datiPersonali: { ...datiUtente.datiPersonali, immaginePersonale } },
});
