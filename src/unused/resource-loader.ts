import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';

export type Domains = readonly string[] | null;

/**
 * Reads static files that may have variants by bank and brand. `{d0}`, `{d1}`, … in a path stand for the domains, from
 * the most general to the most specific.
 */
@Injectable({ providedIn: 'root' })
export class ResourceLoader {
  private readonly http = inject(HttpClient);
  private domains: Domains = [];

  getDomains(): Domains {
    return this.domains;
  }

  setDomains(domains: readonly string[]): void {
    this.domains = domains;
  }

  clearDomains(): void {
    this.domains = null;
  }

  getResolvedURL(template: string, domains: Domains = this.domains): string {
    return (domains ?? [])
      .reduce((path, domain, index) => path.replace(`{d${index}}`, () => domain), template)
      .replace(/\{d\d+\}/g, '')
      .replace(/\/{2,}/g, '/');
  }

  /** Reads the most specific variant that exists. Rejects with the last error if there is none. */
  async getResource<T>(template: string, domains: Domains = this.domains): Promise<T> {
    try {
      return await firstValueFrom(this.http.get<T>(this.getResolvedURL(template, domains)));
    } catch (error) {
      if (!domains?.length) {
        throw error;
      }
      return this.getResource<T>(template, domains.slice(0, -1));
    }
  }
}
