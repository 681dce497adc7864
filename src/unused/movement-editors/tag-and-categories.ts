import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { LoadingService } from '@/core/async/loading-service';
import type { Category } from '@/domain/filing/category-options';

const USER = KDM_CONSTS.ABI_USER_URL_PREFIX;

/** Reads and saves the categories and tags of movements. */
@Injectable({ providedIn: 'root' })
export class TagAndCategories {
  private readonly api = inject(BaseApi);
  private readonly loading = inject(LoadingService);

  getCategories(): Promise<{ readonly categories: readonly Category[]; readonly tags: readonly string[] }> {
    return this.api.doGet(`${USER}/tags`);
  }

  /**
   * Saves a movement's category, or all of its tags. `isMovimento` is false for an order that has no movement yet. The
   * loading indicator keeps the customer from making another change meanwhile.
   */
  save(
    isMovimento: boolean,
    change: { readonly nativeId: string; readonly category?: number; readonly tags?: readonly string[] },
  ): Promise<unknown> {
    return this.loading.during(
      this.api.doPost(`${USER}/transaction${isMovimento ? '' : '/futureupdates'}`, change),
    );
  }
}
