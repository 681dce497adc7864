import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

export interface Filiale {
  /** Kind of branch. */
  readonly brand: string;
  readonly latitude: number;
  readonly longitude: number;
  readonly locationDescription: string;
}

/** The branches of the linked bank. */
@Injectable({ providedIn: 'root' })
export class TrovaciServices {
  private readonly http = inject(HttpClient);

  /** Looks around a place: what the user typed, or latitude and longitude joined by a comma. */
  getMorvaleBranchLocator(
    url: string,
    address: string,
    distance: string,
  ): Promise<{ readonly result: readonly Filiale[] }> {
    return firstValueFrom(this.http.get<{ result: Filiale[] }>(url, { params: { address, distance } }));
  }
}
