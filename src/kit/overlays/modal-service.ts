import {
  DestroyRef,
  EnvironmentInjector,
  Injectable,
  Injector,
  Type,
  inject,
  reflectComponentType,
} from '@angular/core';
import { Router } from '@angular/router';
import type { ModalOptions } from '@ionic/angular';
import { isLeaving } from '@/core/navigation/navigation';
import { onSessionEnd } from '@/core/root-context';
import { LoadingService } from '@/core/async/loading-service';
import { ModalRef } from './modal-ref';
import { shieldFromSecondTap } from './tap-shield';

/** A component, or the import of one that is loaded when it opens. */
export type ModalComponent = Type<unknown> | (() => Promise<Type<unknown>>);

interface ShowOptions extends Partial<Omit<ModalOptions, 'component' | 'componentProps' | 'injector'>> {
  /** The modal closes with the component that has opened it. */
  readonly owner?: DestroyRef;
}

/**
 * Options of `show` for a question that a gate asks: neither the back button nor a tap beside it answers, but it goes when
 * the browser's own buttons lead elsewhere.
 */
export const GATE_QUESTION: Pick<ModalOptions, 'canDismiss'> = {
  canDismiss: async (_, role) => role !== 'backdrop',
};

/** Opens components over the screen, until the session ends. */
@Injectable({ providedIn: 'root' })
export class ModalService {
  private readonly injector = inject(EnvironmentInjector);
  private readonly loading = inject(LoadingService);
  /** One after the other: two at once leave the screen below hidden from screen readers. */
  private dismissing: Promise<unknown> = Promise.resolve();
  /** How often a session has ended, and the browser gone back. */
  private readonly left = { session: 0, screen: 0 };

  constructor() {
    onSessionEnd(() => {
      this.left.session++;
      closeModals();
    });
    inject(Router).events.subscribe((event) => {
      if (isLeaving(event)) {
        this.left.screen++;
        closeModals(({ backdropDismiss }) => backdropDismiss);
      }
    });
  }

  /**
   * Resolves when the modal closes: with the result that it closed with (undefined when it gave none), or with
   * null when it was dismissed, or when the screen below had gone before it was loaded. Rejects when the component
   * cannot be loaded or created. With the option `backdropDismiss: false` neither the back button nor a tap beside the
   * modal closes it, and it stays when the screen below goes.
   */
  async show<R = void>(
    component: ModalComponent,
    parameters?: unknown,
    { owner, ...options }: ShowOptions = {},
  ): Promise<R | null | undefined> {
    let settle!: (result: R | null | undefined) => void;
    const result = new Promise<R | null | undefined>((resolve) => (settle = resolve));
    const ref: ModalRef<R> = {
      parameters,
      closeModal: (value) => {
        settle(value);
        shieldFromSecondTap();
        this.dismissing = this.dismissing.then(() => modal.dismiss()).catch(() => undefined);
      },
    };
    const providers = [{ provide: ModalRef, useValue: ref }];
    const injector = Injector.create({ parent: this.injector, providers });

    const leavings = () => this.left.session + (options.backdropDismiss === false ? 0 : this.left.screen);
    const before = leavings();
    const modal = await this.loading.fetching(async () => {
      const [{ createModal }, type] = await Promise.all([import('./ionic-modals'), load(component)]);
      return createModal(type, this.injector, injector, options);
    });
    if (leavings() !== before || owner?.destroyed) {
      modal.remove();
      return null;
    }
    const release = owner?.onDestroy(() => ref.closeModal());
    void modal.onDidDismiss().then(() => {
      release?.();
      settle(null);
    });
    shieldFromSecondTap();
    try {
      await modal.present();
    } catch (error) {
      modal.remove();
      throw error;
    }
    return result;
  }

  /** Settles once the modals that close have gone: a popup that opens before that hides the screen from readers. */
  async closed(): Promise<void> {
    await this.dismissing;
  }
}

/** What modals show is the customer's, and belongs to the screen below. */
export function closeModals(which: (modal: HTMLIonModalElement) => boolean = () => true): void {
  [...document.querySelectorAll('ion-modal')].filter(which).forEach((modal) => void modal.dismiss());
}

async function load(component: ModalComponent): Promise<Type<unknown>> {
  return reflectComponentType(component as Type<unknown>)
    ? (component as Type<unknown>)
    : (component as () => Promise<Type<unknown>>)();
}
