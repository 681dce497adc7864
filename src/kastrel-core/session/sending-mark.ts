import { Injectable, inject } from '@angular/core';
import { StorageService } from '../storage/storage-service';

const KEY = 'autorizzazione-in-corso';

/** Stands on the device while something is sent with its approval, without a word of it: the app may end meanwhile. */
@Injectable({ providedIn: 'root' })
export class SendingMark {
  private readonly storage = inject(StorageService);
  /** One after the other. */
  private written: Promise<unknown> = Promise.resolve();

  set(): void {
    this.then(() => this.storage.setItem(KEY, true));
  }

  remove(): void {
    this.then(() => this.storage.removeItem(KEY));
  }

  /** Whether it stands; then it is gone. */
  async take(): Promise<boolean> {
    await this.written;
    const stands = await this.storage.getItem(KEY);
    if (stands) this.remove();
    return !!stands;
  }

  /** Nothing is held up by it, nor fails with it. */
  private then(write: () => Promise<void>): void {
    this.written = this.written.then(write).catch(() => undefined);
  }
}
