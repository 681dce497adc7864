import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import type { BackButtonEvent } from '@ionic/angular';

/** So long after its end a load still covers the screen: the next one, right behind it, makes no flicker. */
const LINGER_MS = 200;

/** Modals and popups: each one lies a level above those that were created before it. */
const OVERLAYS = ':is(ion-modal, ion-alert, ion-action-sheet, ion-popover)';
const GROUND_LEVEL = 20000;
/** What one of them begins shows in it, so that the customer can go on reading. */
const STEP_BUTTONS = 'step-footer ion-button';
/** Above the priority with which an open modal or popup takes the back button. */
const BACK_PRIORITY = 101;

interface Overlay extends HTMLElement {
  readonly backdropDismiss?: boolean;
}

const levelOf = (overlay?: Overlay | null) => Number(overlay?.style.zIndex) || GROUND_LEVEL;

/** A load covers what is open as it begins, up to this level. */
interface Load {
  readonly level: number;
  /** Something shows that the screen waits. */
  readonly veiled: boolean;
}

/**
 * One loading overlay for all work under way. From the moment a load begins, taps, keys that press something,
 * submitted forms and the back button do nothing; typing goes on. A modal or popup that opens during a load
 * lies above the overlay and can be used.
 */
@Injectable({ providedIn: 'root' })
export class LoadingService {
  private readonly loads = signal<readonly Load[]>([]);
  private readonly paused = signal<readonly Load[]>([]);
  private readonly started: Load[] = [];
  /** What the customer has pressed last. */
  private pressed?: Element | null;

  /** The highest level that waits; 0 when nothing is under way. */
  readonly level = computed(() => Math.max(0, ...this.loads().map((load) => load.level)));
  /** The same of what the overlay shows. */
  readonly veil = computed(() =>
    Math.max(
      0,
      ...this.loads().map((load) => (load.veiled && !this.paused().includes(load) ? load.level : 0)),
    ),
  );

  constructor() {
    const listening = new AbortController();
    const options = { capture: true, signal: listening.signal };
    for (const type of ['click', 'submit', 'keydown']) {
      addEventListener(type, (event) => this.hold(event), options);
    }
    addEventListener('ionBackButton', (event) => this.holdBack(event as BackButtonEvent), options);
    inject(DestroyRef).onDestroy(() => listening.abort());
  }

  /** The button of a step that has begun what is under way, if it is in sight. A form that is drawn anew has it anew. */
  button(): HTMLElement | undefined {
    const [pressed, level] = [this.pressed, this.veil()];
    if (!pressed || !level) return undefined;
    return [...document.querySelectorAll<HTMLElement>(STEP_BUTTONS)].find(
      (button) =>
        (button === pressed || (!pressed.isConnected && button.textContent === pressed.textContent)) &&
        isInSight(button) &&
        levelOf(button.closest<Overlay>(OVERLAYS)) === level,
    );
  }

  /** Shows the overlay until the work has settled, and passes its outcome on. */
  async during<T>(work: Promise<T> | (() => Promise<T>), veiled = true): Promise<T> {
    const load = this.begin(veiled);
    try {
      return await (typeof work === 'function' ? work() : work);
    } finally {
      this.end(load);
    }
  }

  /** The same for a change of which nothing but its success matters. The popup of a failed call says why it failed. */
  succeeds(work: Promise<unknown> | (() => Promise<unknown>)): Promise<boolean> {
    return this.during(work).then(
      () => true,
      () => false,
    );
  }

  /** Without the overlay: what a tap asks for is on its way, and a second tap does nothing. */
  fetching<T>(work: Promise<T> | (() => Promise<T>)): Promise<T> {
    return this.during(work, false);
  }

  /** The customer has something to do before the work under way can go on: meanwhile the overlay hides. */
  pause<T>(task: Promise<T>): Promise<T> {
    this.paused.set(this.loads());
    return task.finally(() => this.paused.set([]));
  }

  /** Where `during` does not fit. Every start needs its `stopLoading`, on success and on failure. */
  startLoading(): void {
    this.started.push(this.begin());
  }

  stopLoading(): void {
    const load = this.started.pop();
    if (load) {
      this.end(load);
    }
  }

  private begin(veiled = true): Load {
    const open = [...document.querySelectorAll<Overlay>(OVERLAYS)];
    const load = { level: Math.max(GROUND_LEVEL, ...open.map(levelOf)), veiled };
    this.loads.update((loads) => [...loads, load]);
    return load;
  }

  private end(load: Load): void {
    setTimeout(() => this.loads.update((loads) => loads.filter((other) => other !== load)), LINGER_MS);
  }

  private hold(event: Event): void {
    const target = event.target as Element;
    const covered =
      this.level() &&
      target.closest?.('ion-app') &&
      levelOf(target.closest<Overlay>(OVERLAYS)) <= this.level();
    if (covered && (event.type !== 'keydown' || presses(event as KeyboardEvent))) {
      event.preventDefault();
      event.stopImmediatePropagation();
    } else if (event.type !== 'keydown') {
      // A form that is sent by the return key has its button, too.
      this.pressed =
        event.type === 'submit'
          ? target.querySelector('ion-button[type=submit]')
          : target.closest?.('ion-button');
    }
  }

  /** What only its own buttons close keeps the back button from the screen below, too. */
  private holdBack({ detail }: BackButtonEvent): void {
    const top = [...document.querySelectorAll<Overlay>(`${OVERLAYS}:not(.overlay-hidden)`)].at(-1);
    if (levelOf(top) <= this.level() || top?.backdropDismiss === false) {
      detail.register(BACK_PRIORITY, () => undefined);
    }
  }
}

/** A phone's keyboard may cover it. */
function isInSight(button: HTMLElement): boolean {
  const { top, bottom, height } = button.getBoundingClientRect();
  return height > 0 && top >= 0 && bottom <= innerHeight;
}

function presses({ key, target }: KeyboardEvent): boolean {
  return (
    key === 'Enter' || key === 'Escape' || (key === ' ' && !(target as Element).matches('input, textarea'))
  );
}
