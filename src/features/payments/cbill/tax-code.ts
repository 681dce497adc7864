import { inject } from '@angular/core';
import { latest } from '@/core/async/latest';
import { CBillServices } from './cbill-services';

/** The first tax code of the account that pays; never that of the account before. */
export class TaxCode {
  private readonly services = inject(CBillServices);
  private value: string | null = null;
  private reading = Promise.resolve();

  private readonly read = latest((account: number) => this.services.getCodiciFiscali(account), {
    set: ([first]) => (this.value = first ?? null),
  });

  follow(account: number): void {
    this.value = null;
    // An order without one is the server's to judge.
    this.reading = this.read(account).catch(() => undefined);
  }

  /** As far as it is known. */
  get known(): string | null {
    return this.value;
  }

  async settled(): Promise<string | null> {
    await this.reading;
    return this.value;
  }
}
