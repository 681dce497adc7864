import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { Slide, SlideBox } from '@/kit/elements/slide-box/slide-box';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { TourSlide } from '@/domain/tour/tour-slide';
import { CustomerAwareness } from './customer-awareness';
import { HideTutorial } from './hide-tutorial';
import { TUTORIALS, TutorialCode, slidesOf } from './tutorials';

const GREETING = 'lista_tutorial_traduzioni.home_mobile.lista_slide.slide_01';

/** The slides of a tutorial. The home page's tutorial starts with a greeting. */
@Component({
  selector: 'kst-tutorial',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    HideTutorial,
    IonButton,
    IonContent,
    RichText,
    ScreenHeader,
    Slide,
    SlideBox,
    TourSlide,
    TranslatePipe,
  ],
  template: `
    <screen-header label="tutorial.titolo" />
    <ion-content class="ion-padding">
      <slide-box #box label="tutorial.titolo" [pager]="!greets || at > 0" (slideChanged)="at = $event">
        @for (slide of slides; track $index) {
          @if (greets && $first) {
            <tour-slide slide [heading]="greeting()">
              @if (slide.picture) {
                <img [src]="slide.picture" alt="" />
              }
              <rich-text [text]="welcome()" />
              <ion-button (click)="box.goTo(1)">{{ 'tutorial.inizia' | translate }}</ion-button>
              <hide-tutorial [code]="code" />
            </tour-slide>
          } @else {
            <tour-slide slide [heading]="slide.heading" [text]="slide.text">
              @if (slide.picture) {
                <img [src]="slide.picture" alt="" />
              }
            </tour-slide>
          }
        }
      </slide-box>
    </ion-content>
  `,
  styles: `
    rich-text {
      margin-bottom: var(--kst-gap);
    }
  `,
})
export class Tutorial {
  private readonly customer = inject(CustomerAwareness).customer;
  private readonly translate = inject(TranslateService);

  protected readonly code = inject<ModalRef<void, TutorialCode>>(ModalRef).parameters;
  protected readonly slides = slidesOf(this.code, this.translate);
  protected readonly greets = 'greets' in TUTORIALS[this.code];
  /** Index of the current slide. */
  protected at = 0;

  protected readonly greeting = computed(() =>
    [this.text('saluto'), this.customer()?.datiUtente.datiPersonali.descrizione].filter(Boolean).join(' '),
  );
  protected readonly welcome = computed(() => {
    const isWoman = this.customer()?.datiUtente.datiPersonali.naturaGiuridica === 'FFF';
    return `${this.text(isWoman ? 'testo_f' : 'testo_m', true)} ${this.text('testoDue', true)}`;
  });

  private text(name: string, asWritten = false): string {
    return this.translate.instant(`${GREETING}.${name}`, { asWritten }) as string;
  }
}
