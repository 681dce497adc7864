import { Injectable, computed, inject, signal } from '@angular/core';
import { StorageService } from '../storage/storage-service';

const KEY = 'autorizzazione-in-corso';

/**
 * A mark on the device while an approved operation is being sent: if the app ends meanwhile, its next start can warn
 * the customer. It says nothing about the operation.
 */
@Injectable({ providedIn: 'root' })
export class SendingMark {
  private readonly storage = inject(StorageService);
  /** One may still wait for another phone while the next one goes out. */
  private readonly underWay = signal(0);
  /** Who is logged out now cannot know whether his operation went out. */
  readonly isSending = computed(() => this.underWay() > 0);
  /** The writes so far: the next one waits for them. */
  private written: Promise<unknown> = Promise.resolve();

  async during<T>(work: () => Promise<T>): Promise<T> {
    this.underWay.update((count) => count + 1);
    this.queue(() => this.storage.setItem(KEY, true));
    try {
      return await work();
    } finally {
      this.underWay.update((count) => count - 1);
      if (!this.isSending()) this.remove();
    }
  }

  /** Tells whether the mark is there, and removes it. */
  async take(): Promise<boolean> {
    await this.written;
    const stands = await this.storage.getItem(KEY);
    if (stands) this.remove();
    return !!stands;
  }

  private remove(): void {
    this.queue(() => this.storage.removeItem(KEY));
  }

  /** Nobody waits for a write, and its failure is ignored. */
  private queue(write: () => Promise<void>): void {
    this.written = this.written.then(write).catch(() => undefined);
  }
}
