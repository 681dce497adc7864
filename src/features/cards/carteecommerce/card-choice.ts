import { Component, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe } from '@ngx-translate/core';
import { exitToHome } from '@/domain/inquiry/exit-to-home';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { ScreenTabs } from '@/kit/elements/screen-tabs/screen-tabs';
import { chosenProtection, protectionTabs } from './chosen-protection';
import { CardCheck, CardForm, Wish } from './protection';

/**
 * Upper part of the two screens that set and unblock a card's code for online payments: tabs for the screens, the card,
 * and the reasons why the request isn't possible. Projected content stands below the card.
 */
@Component({
  selector: 'card-choice',
  imports: [CoreSelect, ReactiveFormsModule, LoadState, ScreenTabs, TranslatePipe],
  template: `
    <screen-tabs label="carteecommerce.carteecommerce" [tabs]="tabs" />
    @if (cards.value(); as all) {
      @let card = form().controls.carta;
      <core-select
        required
        [texts]="'carteecommerce.' + wish() + '.carta'"
        [options]="all"
        [formControl]="card"
      />
      <ng-content />
      @if (check().failed()) {
        <p role="alert">{{ 'carteecommerce.statoNonDisponibile' | translate }}</p>
      }
      @for (reason of card.value?.refusals?.[wish()]; track reason) {
        <p role="status">{{ reason | translate }}</p>
      }
    } @else {
      <load-state [loadable]="cards" (retry)="read()" />
    }
  `,
  styles: `
    [role='alert'] {
      color: var(--kst-negative);
    }
  `,
})
export class CardChoice {
  readonly wish = input.required<Wish>();
  readonly form = input.required<CardForm>();
  readonly check = input.required<CardCheck>();

  private readonly protection = chosenProtection();
  private readonly leave = exitToHome();
  protected readonly tabs = protectionTabs();
  protected readonly cards = new Loadable(() => this.protection.getCarte());

  constructor() {
    void this.read();
  }

  protected async read(): Promise<void> {
    await this.cards.begin();
    const cards = this.cards.value();
    if (cards?.length) this.form().controls.carta.setValue(cards[0]!);
    else if (cards) await this.leave('cartaconto.noCarteAbilitate');
  }
}
