import { inject } from '@angular/core';
import { latest } from '@/core/async/latest';
import { CBillServices } from './cbill-services';

/** The first tax code of the account to debit. Cleared as soon as the account changes. */
export class TaxCode {
  private readonly services = inject(CBillServices);
  private value: string | null = null;
  private reading = Promise.resolve();

  private readonly read = latest((account: number) => this.services.getCodiciFiscali(account), {
    set: ([first]) => (this.value = first ?? null),
  });

  follow(account: number): void {
    this.value = null;
    // Without a tax code the order is sent all the same: the server decides whether it needs one.
    this.reading = this.read(account).catch(() => undefined);
  }

  /** The tax code; null if none has been read, or the account has none. */
  get known(): string | null {
    return this.value;
  }

  async settled(): Promise<string | null> {
    await this.reading;
    return this.value;
  }
}
