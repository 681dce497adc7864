import { Injectable, inject } from '@angular/core';
import { StorageService } from '../storage/storage-service';

const KEY = 'autorizzazione-in-corso';

/**
 * A mark on the device while an approved operation is being sent: if the app ends meanwhile, its next start can warn
 * the customer. It says nothing about the operation.
 */
@Injectable({ providedIn: 'root' })
export class SendingMark {
  private readonly storage = inject(StorageService);
  /** The writes so far: the next one waits for them. */
  private written: Promise<unknown> = Promise.resolve();

  set(): void {
    this.queue(() => this.storage.setItem(KEY, true));
  }

  remove(): void {
    this.queue(() => this.storage.removeItem(KEY));
  }

  /** Tells whether the mark is there, and removes it. */
  async take(): Promise<boolean> {
    await this.written;
    const stands = await this.storage.getItem(KEY);
    if (stands) this.remove();
    return !!stands;
  }

  /** Nobody waits for a write, and its failure is ignored. */
  private queue(write: () => Promise<void>): void {
    this.written = this.written.then(write).catch(() => undefined);
  }
}
