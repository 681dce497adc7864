import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { formatDate, today } from '@/core/formats/dates';
import { Navigation } from '@/core/navigation/navigation';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import type { Budget } from '@/domain/spending/budget';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { lastMonths } from './budget-months';
import { BudgetRow } from './budget-row';
import { BudgetServices } from './budget-services';

/** The customer's monthly budgets, and how much of each is spent. */
@Component({
  selector: 'budget-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    BudgetRow,
    CoreSelect,
    FormsModule,
    IonButton,
    IonContent,
    LoadState,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'templates/budget.html',
  styleUrl: 'templates/budget.css',
})
export class BudgetController {
  private readonly applications = inject(ApplicazioniServices);
  private readonly language = inject(TranslateService).currentLang;
  private readonly loading = inject(LoadingService);
  private readonly services = inject(BudgetServices);
  protected readonly navigation = inject(Navigation);

  private readonly months = lastMonths(today());
  protected readonly mesi = computed(() =>
    this.months.map((month) => ({ ...month, label: formatDate(month.day, this.language(), 'MMMM yyyy') })),
  );
  /** Number of months before the current one. */
  protected readonly meseSelezionato = signal(0);
  protected readonly budgets = new Loadable(async (month: string) => {
    const { data } = await this.applications.getDatiBudget<{ readonly data: readonly Budget[] | null }>(
      undefined,
      {
        month,
      },
    );
    return data ?? [];
  });

  constructor() {
    this.selectedMese(0);
  }

  protected selectedMese(id: number): void {
    this.meseSelezionato.set(id);
    void this.budgets.begin(this.months[id]!.name);
  }

  protected async elimina({ id }: Budget): Promise<void> {
    if (await this.loading.succeeds(this.services.deleteBudget(id))) this.selectedMese(0);
  }
}
