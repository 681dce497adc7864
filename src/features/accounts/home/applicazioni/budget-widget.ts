import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe } from '@ngx-translate/core';
import { KstcurrencyPipe } from '@/core/formats/kstcurrency';
import { Navigation } from '@/core/navigation/navigation';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import { Budget, budgetFigures } from '@/domain/spending/budget';
import { BudgetBar } from '@/domain/spending/budget-bar';
import { Slide, SlideBox } from '@/kit/elements/slide-box/slide-box';
import { Loadable } from '@/kit/list/loadable';
import { WidgetFrame } from './widget-frame';

/** This month's budgets, one per slide, with buttons to open the list and to create a first budget. */
@Component({
  selector: 'budget-widget',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [BudgetBar, IonButton, KstcurrencyPipe, Slide, SlideBox, TranslatePipe, WidgetFrame],
  templateUrl: '../templates/budget-widget.html',
  styleUrl: '../templates/budget-widget.css',
})
export class BudgetWidget {
  private readonly services = inject(ApplicazioniServices);
  protected readonly navigation = inject(Navigation);

  protected readonly budgets = new Loadable(async () => {
    const { data } = await this.services.getDatiBudget<{ readonly data: readonly Budget[] | null }>({
      isWidget: true,
    });
    return (data ?? []).map((budget) => ({ name: budget.cat?.name ?? '', figures: budgetFigures(budget) }));
  });
  protected readonly amounts = [
    ['pfm.budget.budget', 'budgeted'],
    ['pfm.budget.spesoAdOggi', 'spent'],
    ['pfm.budget.residuo', 'available'],
  ] as const;

  constructor() {
    void this.budgets.load();
  }
}
