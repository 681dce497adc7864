import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Subscription } from 'rxjs';
import { onceSeen } from '../async/once-seen';
import { RootContext } from '../root-context';
import { StorageService } from '../storage/storage-service';

const KEY = 'autorizzazione-in-corso';

/**
 * A mark on the device from the moment an approved operation is sent until the customer has seen what came of it: if
 * the session or the app ends before, the next first screen can warn him. It says nothing about the operation.
 */
@Injectable({ providedIn: 'root' })
export class PendingResultFlag {
  private readonly life = inject(DestroyRef);
  private readonly root = inject(RootContext);
  private readonly storage = inject(StorageService);
  /** One may still wait for another phone while the next one goes out. */
  private readonly underWay = signal(0);
  /** Who is logged out now cannot know whether his operation went out. */
  readonly isSending = computed(() => this.underWay() > 0);
  /** The writes so far: the next one waits for them. */
  private written: Promise<unknown> = Promise.resolve();
  private seeing = Subscription.EMPTY;

  async during<T>(work: () => Promise<T>): Promise<T> {
    this.seeing.unsubscribe();
    this.underWay.update((count) => count + 1);
    this.queue(() => this.storage.setItem(KEY, true));
    try {
      return await work();
    } finally {
      this.underWay.update((count) => count - 1);
      // After the session it no longer shows.
      if (!this.isSending()) {
        this.seeing = onceSeen()
          .pipe(takeUntilDestroyed(this.life))
          .subscribe(() => this.root.loggedIn() && this.remove());
      }
    }
  }

  async stands(): Promise<boolean> {
    await this.written;
    return !!(await this.storage.getItem(KEY));
  }

  /** The customer knows, or is told by other means. */
  remove(): void {
    this.queue(() => this.storage.removeItem(KEY));
  }

  /** Nobody waits for a write, and its failure is ignored. */
  private queue(write: () => Promise<void>): void {
    this.written = this.written.then(write).catch(() => undefined);
  }
}
