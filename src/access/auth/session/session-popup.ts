import {
  Component,
  DestroyRef,
  ElementRef,
  ViewEncapsulation,
  computed,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Announcement } from '@/kit/overlays/announced';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { SessionClock } from '../gateway/session-clock';

export interface SessionPopupContent {
  /** Text keys; the text may count the time down. */
  readonly titolo: string;
  readonly testo: string;
  /** Text key and result of each button. The one that most customers choose comes last. */
  readonly buttons: readonly (readonly [label: string, result: string])[];
}

export interface SessionPopupParameters extends SessionPopupContent {
  /** Seconds until the popup closes by itself, without a result. */
  readonly duration?: number;
  /** When the session ends for good, by the `SessionClock`. */
  readonly sessionEnd: number;
}

/** Tells the customer that the session ends, with a countdown, or that it has ended. */
@Component({
  selector: 'session-popup',
  // The styles also apply to the modal around this component.
  encapsulation: ViewEncapsulation.None,
  imports: [IonButton, TranslatePipe],
  template: `
    <h1>{{ content.titolo | translate }}</h1>
    <p #text role="timer" [innerHTML]="content.testo | translate: values()"></p>
    <footer>
      @for (button of content.buttons; track $index) {
        <ion-button [fill]="$last ? 'solid' : 'outline'" (click)="modal.closeModal(button[1])">
          {{ button[0] | translate }}
        </ion-button>
      }
    </footer>
  `,
  styleUrl: 'session-popup.css',
  // Announces the text when the popup has opened. A screen reader then reads it once, instead of every second.
  host: { '(ionViewDidEnter)': 'announcement.set(text().nativeElement.textContent)' },
})
export class SessionPopup {
  protected readonly modal = inject<ModalRef<string, SessionPopupParameters>>(ModalRef);
  protected readonly content = this.modal.parameters;

  protected readonly announcement = inject(Announcement).text;
  protected readonly text = viewChild.required<ElementRef<HTMLElement>>('text');

  private readonly clock = inject(SessionClock);
  private readonly opened = this.clock.now();
  private readonly now = signal(this.opened);

  /** Calculated from the clock instead of counted, because the timer stops while the phone sleeps. */
  protected readonly values = computed(() => {
    const elapsed = Math.floor((this.now() - this.opened) / 1000);
    const residuoSecondi = Math.max(0, (this.content.duration ?? 0) - elapsed);
    return {
      asWritten: true,
      residuoSecondi,
      residuoSessione: Math.max(0, this.content.sessionEnd - this.now()),
      minutiResiduiSessione: Math.floor(residuoSecondi / 60),
      secondiResiduiSessione: residuoSecondi % 60,
    };
  });

  constructor() {
    const ticking = setInterval(() => {
      this.now.set(this.clock.now());
      if (this.content.duration && !this.values().residuoSecondi) {
        this.modal.closeModal();
      }
    }, 1000);
    inject(DestroyRef).onDestroy(() => {
      clearInterval(ticking);
      this.announcement.set('');
    });
  }
}
