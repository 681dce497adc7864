import {
  ChangeDetectionStrategy,
  Component,
  Injector,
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
import { IconTile, IconTiles } from '@/kit/elements/icon-tiles/icon-tiles';
import { EnabledFunctions } from '../functions/enabled-functions';
import { mappingCodiceFunzioneRouting, offers } from '../functions/function-table';
import {
  ORDER_ACTIONS,
  OrderActionName,
  OrderActions,
  OrderOffer,
  findOrderAction,
} from '../functions/order-actions';
import { Navigation } from '@/core/navigation/navigation';
import { Profile } from '@/core/session/profile';
import { toBooleanSafe } from '@/core/utility/utility';
import { RevocaServices } from '../revoke/revoca-services';
import { StampaServices } from './stampa-services';

/** The actions in the order in which they show. */
const ACTIONS: Readonly<Record<OrderActionName, { icon: string; label: string; doneLabel?: string }>> = {
  revoca: { icon: closeCircleOutline, label: 'GENERIC.REVOCA', doneLabel: 'GENERIC.REVOCATO' },
  stampa: { icon: printOutline, label: 'stampa' },
  quietanza: { icon: receiptOutline, label: 'quietanza' },
  calendario: {
    icon: calendarOutline,
    label: 'GENERIC.ADD_TO_CALENDAR',
    doneLabel: 'GENERIC.ADD_TO_CALENDAR_SAVED',
  },
  oneClick: { icon: flashOutline, label: 'GENERIC.ADD_1CLICK', doneLabel: 'GENERIC.ADD_1CLICK_SAVED' },
  rubrica: { icon: personAddOutline, label: 'GENERIC.ADD_PAYEE_TO_ADDRESSBOOK' },
  inviaLink: { icon: linkOutline, label: 'inviaLink' },
};
const NAMES = Object.keys(ACTIONS) as OrderActionName[];

const ALL: OrderOffer = {
  nuovo: true,
  ripeti: true,
  ...Object.fromEntries(NAMES.map((name) => [name, name !== 'revoca'])),
};

/** Actions already done with an order, so that the next bar for the same order knows them. */
const DONE = new WeakMap<object, ReadonlySet<OrderActionName>>();

/**
 * Actions for an order that was just sent, or that the customer has opened in a list. An action shows if the function
 * code allows it and a feature provides it.
 */
@Component({
  selector: 'pulsanti-azione',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [IconTiles],
  template: '<icon-tiles [tiles]="tiles()" />',
})
export class PulsantiAzione {
  /** Function code. */
  readonly operazione = input.required<string>();
  /** The order as the server sent it. */
  readonly object = input.required<object>();
  /** The actions to offer for an order from a list. For one that was just sent, `OrderActions.outcome` decides. */
  readonly offer = input<OrderOffer>();

  /** The customer leaves for another screen: a modal that contains the bar must close. */
  readonly leaving = output();
  /** The order is revoked: data that shows it must load again. */
  readonly revoked = output();
  /** One of the additional buttons has changed the order: emits the changed one. */
  readonly changed = output<object>();

  private readonly actions = inject(ORDER_ACTIONS);
  private readonly enabled = inject(EnabledFunctions);
  private readonly injector = inject(Injector);
  private readonly navigation = inject(Navigation);
  private readonly prints = inject(StampaServices);
  private readonly revocations = inject(RevocaServices);

  private readonly oneClickEnabled = signal<boolean | undefined>(undefined);
  private running = false;
  /** Counts the actions done in this bar, because a `WeakMap` doesn't signal its changes. */
  private readonly changes = signal(0);
  private readonly done = computed(() => {
    this.changes();
    return DONE.get(this.object());
  });
  private readonly revocable = computed(() => !!(this.object() as { annullabile?: boolean }).annullabile);
  private readonly isEnabled = computed(() => !!this.enabled.checkAbilitazione(this.operazione()));

  /** Null when no action is offered at all. */
  private readonly offered = computed((): OrderOffer | null => {
    const offer = this.offer() ?? this.find('outcome')?.(this.object() as never, this.injector);
    return offer === null ? null : { ...ALL, ...offer };
  });

  /** The screen for a new order. */
  private readonly target = computed(() => {
    const { nuovo } = this.offered() ?? {};
    const routed = this.isEnabled() && mappingCodiceFunzioneRouting(this.operazione(), this.object());
    const state = typeof nuovo === 'string' ? nuovo : routed;
    return state && this.navigation.has(state) ? state : undefined;
  });

  /** Undefined until all buttons are known, so that none moves when the last one arrives. */
  protected readonly tiles = computed((): readonly IconTile[] | undefined => {
    const offer = this.offered();
    if (!offer) return [];
    if (offer.oneClick && this.oneClickEnabled() === undefined) return undefined;
    // A `bozza` marks a draft, whose day the form keeps. A repeated order starts with today's date instead.
    const repeat = { ...this.object(), bozza: null, codiceFunzione: this.operazione() };
    const actions = NAMES.filter((name) => this.allows(name, offer) && this.find(name));
    const anew =
      this.target() && offer.nuovo
        ? [{ label: 'nuovo', icon: addCircleOutline, run: () => this.open({}) }]
        : [];
    // After sending an order, a new one is the likely next step. For an old order it comes last.
    const isOld = !!this.offer();
    return [
      ...(isOld ? [] : anew),
      ...(offer.azioni ?? []).map((tile) => ({ ...tile, run: () => this.once(() => this.change(tile)) })),
      ...(this.target() && offer.ripeti
        ? [{ label: 'ripeti', icon: repeatOutline, run: () => this.open({ repeat }) }]
        : []),
      ...actions.map((name) => this.tile(name)),
      ...(isOld ? anew : []),
    ];
  });

  constructor() {
    inject(Profile)
      .getParametri()
      .then(({ parametri }) => this.oneClickEnabled.set(toBooleanSafe(parametri['ONECLICK_ABILITATE'])))
      .catch(() => this.oneClickEnabled.set(false)); // Don't offer to save one-click operations.
  }

  private find<Name extends keyof OrderActions>(name: Name): OrderActions[Name] {
    return findOrderAction(this.actions, this.operazione(), name);
  }

  private allows(name: OrderActionName, offer: OrderOffer): boolean {
    if (name === 'revoca') return this.revocable() || (!!offer.revoca && this.isEnabled());
    // The home page lists no one-click operation whose screen isn't in the menu.
    if (name === 'oneClick') return !!offer.oneClick && this.isEnabled() && this.oneClickEnabled() !== false;
    if (name === 'inviaLink') return !!offer.inviaLink && !this.done()?.has(name);
    return !!offer[name] && offers(this.operazione(), name);
  }

  private tile(name: OrderActionName): IconTile {
    const { icon, label, doneLabel = label } = ACTIONS[name];
    const done = !!this.done()?.has(name);
    const disabled = done || (name === 'revoca' && !this.revocable());
    return { icon, label: done ? doneLabel : label, disabled, run: () => this.once(() => this.act(name)) };
  }

  /** Ignores further taps while an action is pending: they would save or send the same order again. */
  private async once(action: () => Promise<void>): Promise<void> {
    if (this.running) return;
    this.running = true;
    try {
      await action();
    } finally {
      this.running = false;
    }
  }

  private async change({ run }: IconTile): Promise<void> {
    const order = await run();
    if (typeof order !== 'object' || !order) return;
    DONE.set(order, new Set(this.done()));
    this.changed.emit(order);
  }

  private async act(name: OrderActionName): Promise<void> {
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
    await this.navigation.openAnew(this.target()!, params);
  }
}
