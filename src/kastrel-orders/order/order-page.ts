import { ChangeDetectionStrategy, Component, computed, contentChildren, input, signal } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe } from '@ngx-translate/core';
import { AuthDispositive } from '../approval/auth-dispositive';
import { CollapseContainer } from '../../kastrel-kit/elements/collapse/collapse-container';
import { BubbleSlider } from '../../kastrel-kit/elements/bubble-slider/bubble-slider';
import { DetailRows } from '../../kastrel-kit/elements/rows/detail-rows';
import { ScreenHeader } from '../../kastrel-kit/elements/screen-header/screen-header';
import { CoreSegment, Segment } from '../../kastrel-kit/fields/segment/core-segment';
import { CoreSelect } from '../../kastrel-kit/fields/select/core-select';
import { AddShareEntry } from './share-recipients/add-share-entry';
import { WidgetSaldo } from '../../kastrel-kit/elements/widget-saldo/widget-saldo';
import { KstcurrencyPipe } from '../../kastrel-core/formats/kstcurrency';
import { OutcomeHeading } from '../../kastrel-kit/elements/outcome-heading/outcome-heading';
import { PulsantiAzione } from '../outcome/pulsanti-azione';
import { KstStep, KstWizard } from '../../kastrel-kit/wizard/kst-wizard';
import { StepFooter } from '../../kastrel-kit/wizard/step-footer';
import { WizardErrorStep } from '../../kastrel-kit/wizard/wizard-error-step';
import { Order, OrderParameters } from './order';
import { Shortcut } from './order-drafts';
import { OrderWizard } from './order-wizard';

type ShortcutList = 'drafts' | 'latests';

/**
 * The whole screen of an order: form, summary with its approval, outcome. Its content are the fields of the
 * form that are the order's own; the account, the people to notify and the shortcuts are here. Besides them:
 *
 *     <ng-template kstStep="pre">…</ng-template>      a step before the form
 *     <transfer-tabs tabs />                          above the form
 *     @if (order.sent(); as sent) {
 *       <pulsanti-azione … [object]="sent.order" />   other actions than usual on the outcome
 *     }
 *     @if (order.sent(); as sent) {
 *       <categorie-tag outcome … />                   below the order on the outcome
 *     }
 */
@Component({
  selector: 'order-page',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [
    AddShareEntry,
    AuthDispositive,
    BubbleSlider,
    CollapseContainer,
    CoreSegment,
    CoreSelect,
    DetailRows,
    IonButton,
    IonContent,
    KstcurrencyPipe,
    KstStep,
    KstWizard,
    OutcomeHeading,
    PulsantiAzione,
    ReactiveFormsModule,
    ScreenHeader,
    StepFooter,
    TranslatePipe,
    WidgetSaldo,
    WizardErrorStep,
  ],
  templateUrl: 'order-page.html',
  styleUrl: 'order-page.css',
})
export class OrderPage<P extends OrderParameters, O extends Order> {
  readonly order = input.required<OrderWizard<P, O>>();
  /** Text key. */
  readonly label = input.required<string>();
  /** Text keys by list, for when it has nothing. */
  readonly none = input.required<Readonly<Record<ShortcutList, string>>>();
  readonly saldoVisible = input(true);

  protected readonly before = contentChildren(KstStep);
  protected readonly lists: readonly Segment<ShortcutList>[] = [
    { id: 'drafts', label: 'generic.bozze' },
    { id: 'latests', label: 'generic.ultimi' },
  ];
  protected readonly list = signal<ShortcutList>('drafts');
  protected readonly shortcutsOpen = signal(false);
  protected readonly shown = computed(() => this.order().shortcuts[this.list()]());

  protected use(shortcut: Shortcut<O>): void {
    this.shortcutsOpen.set(false);
    this.order().use(shortcut, this.list() === 'drafts');
  }
}
