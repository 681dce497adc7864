import { Injectable, inject } from '@angular/core';
import { CacheService } from '@/core/http/cache-service';
import { GlobalServices } from '@/core/session/global-services';
import { Profile } from '@/core/session/profile';
import { ProfiloUtente } from '@/core/session/types';
import { logError } from '@/core/utility/log-error';

/** The customer as all screens know him, once something about him has changed. */
@Injectable({ providedIn: 'root' })
export class CustomerProfile {
  private readonly cache = inject(CacheService);
  private readonly global = inject(GlobalServices);
  private readonly profile = inject(Profile);

  /** How often the picture has changed here. */
  private pictures = 0;

  async read(): Promise<ProfiloUtente> {
    const { pictures } = this;
    const profile = await this.profile.getProfiloUtente();
    // His session may have ended meanwhile.
    this.update((known) => {
      if (known.datiUtente.codiceUtente !== profile.datiUtente.codiceUtente) return known;
      // What was on its way knows nothing of a new picture.
      const { immaginePersonale } = known.datiUtente.datiPersonali;
      return pictures === this.pictures ? profile : withPicture(profile, immaginePersonale);
    });
    return profile;
  }

  /** Accounts stand in nearly every answer, those that are kept for the session, too. */
  async readAccounts(): Promise<void> {
    this.cache.resetCache();
    await this.read().catch((error: unknown) => logError('The changed accounts could not be read', error));
  }

  /** The bank has taken the picture. None is the empty text. */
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
