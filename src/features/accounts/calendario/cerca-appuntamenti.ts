import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { searchOutline } from 'ionicons/icons';
import { afterTyping } from '@/core/async/after-typing';
import { CalendarioServices } from './calendario-services';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreInput } from '@/kit/fields/input/core-input';
import { ListNotice } from '@/kit/list/list-notice';
import { Loadable } from '@/kit/list/loadable';
import { ModalRef } from '@/kit/overlays/modal-ref';
import { AppointmentList } from './appointment-list';
import { byDay } from './by-day';

/** The search starts by itself when the customer stops typing for this long. */
const TYPING_MS = 700;
/** Minimum length of the text: shorter ones find too much. */
const LETTERS = 3;

/** Searches the appointments of all months by text. */
@Component({
  selector: 'cerca-appuntamenti',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [AppointmentList, CoreInput, IonContent, ListNotice, ReactiveFormsModule, ScreenHeader],
  template: `
    <screen-header label="calendario.titolo" />
    <ion-content class="ion-padding">
      <form [formGroup]="form" (ngSubmit)="search()" (focusout)="search()">
        <core-input
          type="search"
          placeholder="calendario.cerca.form.cercaAppuntamento.placeholder"
          [iconLeft]="icon"
          formControlName="text"
        />
      </form>
      @if (searched().length >= letters) {
        <appointment-list
          [list]="found"
          [emptyText]="searched().length > letters ? 'calendario.cerca.form.nessunRisultato' : description"
          (changed)="found.load(searched())"
          (leaving)="modal.closeModal()"
        />
      } @else {
        <list-notice [icon]="icon" [text]="description" />
      }
    </ion-content>
  `,
})
export class CercaAppuntamenti {
  private readonly services = inject(CalendarioServices);
  protected readonly modal = inject(ModalRef);

  protected readonly icon = searchOutline;
  protected readonly letters = LETTERS;
  protected readonly description = 'calendario.cerca.form.descrizione';
  protected readonly form = new FormGroup({ text: new FormControl('', { nonNullable: true }) });
  protected readonly searched = signal('');
  protected readonly found = new Loadable(async (text: string) =>
    byDay(await this.services.cercaAppuntamento(text)),
  );

  constructor() {
    afterTyping(this.form.valueChanges, TYPING_MS, () => this.search());
  }

  protected search(): void {
    const text = this.form.controls.text.value.trim();
    if (text === this.searched()) return;
    this.searched.set(text);
    if (text.length >= LETTERS) void this.found.begin(text);
  }
}
