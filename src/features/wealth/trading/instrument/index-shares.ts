import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { instrumentOpener } from '../markets/instrument-opener';
import type { Listed } from '../markets/quote';

/** Shares that an index consists of. A tap on a share opens its page. */
@Component({
  selector: 'index-shares',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IonButton, ItemList, TranslatePipe],
  template: `
    <ion-button expand="block" fill="outline" (click)="isOpen.set(!isOpen())">
      {{ (isOpen() ? 'trading.paniere.nascondi' : 'trading.paniere.mostra') | translate }}
    </ion-button>
    @if (isOpen()) {
      <item-list emptyText="trading.nessunRisultato" [items]="shares()" [entry]="entry" [leadsTo]="open" />
    }
  `,
  styles: 'ion-button { margin-bottom: 12px; }',
})
export class IndexShares {
  readonly shares = input.required<readonly Listed[]>();

  protected readonly isOpen = signal(false);
  protected readonly entry = ({ desc }: Listed): ListEntry => ({ title: desc });
  private readonly openPage = instrumentOpener();
  protected readonly open = (share: Listed) => this.openPage('titoli', share);
}
