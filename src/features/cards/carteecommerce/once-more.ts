import { Component, inject, input } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { Navigation } from '@/core/navigation/navigation';
import { WISHES, Wish } from './protection';

/** Button on the outcome page that starts the same request again. */
@Component({
  selector: 'once-more',
  imports: [IonButton, TranslatePipe],
  template: `
    <ion-button expand="block" fill="outline" (click)="begin()">{{
      wishes[wish()].label | translate
    }}</ion-button>
  `,
  styles: ':host { display: block; margin-bottom: 12px; }',
})
export class OnceMore {
  readonly wish = input.required<Wish>();

  private readonly navigation = inject(Navigation);
  protected readonly wishes = WISHES;

  protected begin(): void {
    void this.navigation.openAnew(this.navigation.currentState()!);
  }
}
