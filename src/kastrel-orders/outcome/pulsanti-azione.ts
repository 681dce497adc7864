import {
  ChangeDetectionStrategy,
  Component,
  Injector,
  booleanAttribute,
  computed,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import {
  addCircleOutline,
  calendarOutline,
  closeCircleOutline,
  flashOutline,
  linkOutline,
  personAddOutline,
  printOutline,
  receiptOutline,
  repeatOutline,
} from 'ionicons/icons';
import { IconTile, IconTiles } from '../../kastrel-kit/elements/icon-tiles/icon-tiles';
import { EnabledFunctions } from '../functions/enabled-functions';
import { mappingCodiceFunzioneRouting, offers } from '../functions/function-table';
import { ORDER_ACTIONS, OrderActions, findOrderAction } from '../functions/order-actions';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import { toBooleanSafe } from '../../kastrel-core/utility/utility';
import { RevocaServices } from '../revoke/revoca-services';
import { StampaServices } from './stampa-services';

type ActionName = keyof OrderActions;

const ACTIONS: Readonly<Record<ActionName, { icon: string; label: string; doneLabel?: string }>> = {
  revoca: { icon: closeCircleOutline, label: 'GENERIC.REVOCA', doneLabel: 'GENERIC.REVOCATO' },
  calendario: {
    icon: calendarOutline,
    label: 'GENERIC.ADD_TO_CALENDAR',
    doneLabel: 'GENERIC.ADD_TO_CALENDAR_SAVED',
  },
  oneClick: { icon: flashOutline, label: 'GENERIC.ADD_1CLICK', doneLabel: 'GENERIC.ADD_1CLICK_SAVED' },
  rubrica: { icon: personAddOutline, label: 'GENERIC.ADD_PAYEE_TO_ADDRESSBOOK' },
  quietanza: { icon: receiptOutline, label: 'quietanza' },
  stampa: { icon: printOutline, label: 'stampa' },
  inviaLink: { icon: linkOutline, label: 'inviaLink' },
};
const NAMES = Object.keys(ACTIONS) as ActionName[];

/** What has been done with an order, for as long as a screen keeps it: the next bar for it knows. */
const DONE = new WeakMap<object, ReadonlySet<ActionName>>();

/**
 * What the customer can do next with an order just sent, or shown among the movements. An action shows when the
 * function code allows it and a feature does it.
 */
@Component({
  selector: 'pulsanti-azione',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconTiles],
  template: '<icon-tiles [tiles]="tiles()" />',
  // Until it is known which actions there are they have their room: none slides when the last one comes.
  host: { '[style.visibility]': "oneClick() && oneClickEnabled() === undefined ? 'hidden' : null" },
})
export class PulsantiAzione {
  /** Function code. */
  readonly operazione = input.required<string>();
  /** The order as the server sent it. */
  readonly object = input.required<object>();
  readonly nuovoDisabled = input(false, { transform: booleanAttribute });
  readonly ripeti = input(false, { transform: booleanAttribute });
  /** State that makes such an order, whatever the menu offers. */
  readonly forceNavigation = input<string>();
  readonly revocaAbilitata = input(false, { transform: booleanAttribute });
  readonly oneClick = input(false, { transform: booleanAttribute });
  readonly invioLink = input(false, { transform: booleanAttribute });
  readonly stampaDisabilitata = input(false, { transform: booleanAttribute });
  readonly quietanzaDisabilitata = input(false, { transform: booleanAttribute });
  /** What only the screen itself can do, such as suspending a standing order. */
  readonly azioni = input<readonly IconTile[]>([]);

  /** The customer goes on to another order: a modal that holds the bar closes. */
  readonly leaving = output();
  /** The order is revoked: whatever tells of it is to be read again. */
  readonly revoked = output();

  private readonly actions = inject(ORDER_ACTIONS);
  private readonly enabled = inject(EnabledFunctions);
  private readonly injector = inject(Injector);
  private readonly navigation = inject(Navigation);
  private readonly prints = inject(StampaServices);
  private readonly revocations = inject(RevocaServices);

  protected readonly oneClickEnabled = signal<boolean | undefined>(undefined);
  private running = false;
  /** Counts what has been done through this bar. */
  private readonly changes = signal(0);
  private readonly done = computed(() => {
    this.changes();
    return DONE.get(this.object());
  });
  private readonly revocable = computed(() => !!(this.object() as { annullabile?: boolean }).annullabile);
  private readonly isEnabled = computed(() => !!this.enabled.checkAbilitazione(this.operazione()));

  private readonly allowed = computed((): Readonly<Record<ActionName, boolean>> => {
    const code = this.operazione();
    return {
      revoca: this.revocable() || (this.revocaAbilitata() && this.isEnabled()),
      calendario: offers(code, 'calendario'),
      oneClick: this.oneClick() && this.oneClickEnabled() !== false,
      rubrica: offers(code, 'rubrica'),
      quietanza: offers(code, 'quietanza') && !this.quietanzaDisabilitata(),
      stampa: offers(code, 'stampa') && !this.stampaDisabilitata(),
      inviaLink: this.invioLink(),
    };
  });

  /** The screen for a new order. */
  private readonly target = computed(() => {
    const routed = this.isEnabled() && mappingCodiceFunzioneRouting(this.operazione(), this.object());
    const state = this.forceNavigation() || routed;
    return state && this.navigation.has(state) ? state : '';
  });

  protected readonly tiles = computed((): readonly IconTile[] => {
    const repeat = { ...this.object(), codiceFunzione: this.operazione() };
    const actions = NAMES.filter((name) => this.allowed()[name] && this.find(name));
    return [
      ...(this.target() && !this.nuovoDisabled()
        ? [{ label: 'nuovo', icon: addCircleOutline, run: () => this.open({}) }]
        : []),
      ...(this.target() && this.ripeti()
        ? [{ label: 'ripeti', icon: repeatOutline, run: () => this.open({ repeat }) }]
        : []),
      ...this.azioni(),
      ...actions.map((name) => this.tile(name)),
    ];
  });

  constructor() {
    inject(GlobalServices)
      .getParametri()
      .then(({ parametri }) => this.oneClickEnabled.set(toBooleanSafe(parametri['ONECLICK_ABILITATE'])))
      .catch(() => this.oneClickEnabled.set(false)); // Nothing is saved for one click, then.
  }

  private find<Name extends ActionName>(name: Name): OrderActions[Name] {
    return findOrderAction(this.actions, this.operazione(), name);
  }

  private tile(name: ActionName): IconTile {
    const { icon, label, doneLabel = label } = ACTIONS[name];
    const done = !!this.done()?.has(name);
    const disabled = done || (name === 'revoca' && !this.revocable());
    return { icon, label: done ? doneLabel : label, disabled, run: () => this.run(name) };
  }

  /** A second tap while an action is under way would save or send the same again. */
  private async run(name: ActionName): Promise<void> {
    if (this.running) return;
    this.running = true;
    try {
      await this.act(name);
    } finally {
      this.running = false;
    }
  }

  private async act(name: ActionName): Promise<void> {
    const code = this.operazione();
    const order = this.object();
    if (name === 'stampa' || name === 'quietanza') {
      await this.prints[name](code, order);
      return;
    }
    const done =
      name === 'revoca'
        ? await this.revocations.revoca(this.find(name)!, order)
        : await this.find(name)!(order as never, code, this.injector);
    if (done) {
      DONE.set(order, new Set(DONE.get(order)).add(name));
      this.changes.update((count) => count + 1);
      if (name === 'revoca') this.revoked.emit();
    }
    if (typeof done === 'string') {
      this.leaving.emit();
      await this.navigation.navigateTo(done);
    }
  }

  private async open(params: object): Promise<void> {
    this.leaving.emit();
    await this.navigation.openAnew(this.target(), params);
  }
}
