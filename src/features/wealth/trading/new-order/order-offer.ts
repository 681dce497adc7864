import { computed, effect, inject, signal, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { toDay } from '@/core/formats/dates';
import { formatNumber } from '@/core/formats/number-format';
import { translate } from '@/core/utility/utility';
import { withoutBranch } from '@/domain/accounts/account-render';
import { askedFirst } from '@/domain/inquiry/asked-first';
import type { Dossier } from '@/domain/inquiry/dossier';
import { wayHome } from '@/domain/inquiry/way-home';
import type { SelectOption } from '@/kit/fields/select/core-select';
import { Reading } from '@/kit/list/reading';
import { TradingService } from '../markets/trading-service';
import { TradingOrdersService, Wanted } from '../orders/trading-orders-service';
import { Choice, advancedChoices, endsOnDay, marketChoice, marketsOf } from './order-choices';
import { OrderForm, codeOf } from './order-form';

/** What all other choices depend on. */
interface Chosen {
  readonly accountId: Wanted['accountId'];
  readonly market?: string;
  readonly execution?: string;
}

/** Where the names of the codes stand. */
const TEXTS = {
  mercato: 'mercati',
  esecuzione: 'executions',
  condizioneQuantita: 'quantities',
  condizionePrezzo: 'prices',
  validita: 'validities',
} as const;

type FollowingField = keyof typeof TEXTS;
const FIELDS = Object.keys(TEXTS) as readonly FollowingField[];

/**
 * What the bank offers for an order, and fills its form with: that follows from dossier, market and way of execution. Made
 * while the screen is created.
 */
export class OrderOffer {
  private readonly accounts = inject(TradingService);
  private readonly orders = inject(TradingOrdersService);
  private readonly translate = inject(TranslateService);
  private readonly leave = wayHome();

  private readonly chosen = signal<Chosen | undefined>(undefined);

  readonly dossiers = new Reading(async () => {
    const isAskedFor = ({ idRapporto }: Dossier) => idRapporto === this.asked;
    const accounts = askedFirst(await this.accounts.getAccounts(), isAskedFor).map((account) => {
      const { idRapporto: id, codiceTitoli, codiceTitoliCompleto, intestazione } = account;
      const code = codiceTitoliCompleto || withoutBranch(codiceTitoli);
      return { ...account, id, label: `${code} ${intestazione}`.trim() };
    });
    const usual = accounts.findLast(({ predefinito }) => predefinito) ?? accounts[0];
    if (!usual) void this.leave('trading.dossierLista.nessuno');
    this.form.controls.rapporto.setValue(usual ?? null);
    this.follow();
    return accounts;
  });
  readonly parameters = new Reading(async (chosen: Chosen) => {
    const order = { ...this.share, accountId: chosen.accountId };
    const share = await this.orders.getOrderParameters(order);
    const mercato = marketChoice(share, chosen.market);
    const advanced = await this.orders.getOrderAdvanceParameters(order, mercato.chosen, chosen.execution);
    return { chosen, share, advanced, choices: { mercato, ...advancedChoices(advanced, chosen.execution) } };
  });
  /** The parameters are those of what is chosen now. */
  readonly isCurrent = computed(() => {
    const parameters = this.parameters.value();
    return !!parameters && parameters.chosen === this.chosen();
  });
  readonly options = computed(() => {
    const choices = this.parameters.value()?.choices;
    const options = FIELDS.map((field) => [
      field,
      (choices?.[field].codes ?? []).map((code) => this.optionOf(field, code)),
    ]);
    return Object.fromEntries(options) as Readonly<Record<FollowingField, readonly SelectOption[]>>;
  });

  constructor(
    private readonly share: Omit<Wanted, 'accountId'>,
    readonly form: OrderForm,
    /** The dossier to begin with; by default the customer's usual one. */
    private readonly asked?: Dossier['idRapporto'],
  ) {
    // Nothing is ordered while they still belong to an earlier choice.
    form.addValidators(() => (this.isCurrent() ? null : { waiting: true }));
    effect(() => {
      const parameters = this.parameters.value();
      if (parameters) untracked(() => this.fill(parameters.choices));
    });
  }

  /** Asks for what another choice brings. What shows stays meanwhile. */
  follow(): void {
    const { rapporto, mercato, esecuzione } = this.form.getRawValue();
    if (!rapporto) return;
    const chosen = {
      accountId: rapporto.idRapporto,
      market: codeOf(mercato),
      execution: codeOf(esecuzione),
    };
    this.chosen.set(chosen);
    this.form.updateValueAndValidity();
    void this.parameters.load(chosen);
  }

  endsOnDay(validity: SelectOption | null | undefined): boolean {
    return endsOnDay(this.parameters.value()?.advanced ?? {}, codeOf(validity));
  }

  /** The fewest shares that can be ordered, and the step to more. */
  lots(market: SelectOption | null | undefined): string {
    const found = marketsOf(this.parameters.value()?.share ?? {}).find(
      ({ codiceMercato }) => codiceMercato === codeOf(market),
    );
    const language = this.translate.currentLang();
    return (['lottoMinimo', 'lottoSuccessivo'] as const)
      .map((name) => [name, formatNumber(found?.[name], language)] as const)
      .filter(([, text]) => text)
      .map(([name, text]) => `${this.translate.instant(`trading.${name}`)} ${text}`)
      .join(' · ');
  }

  private fill(choices: Readonly<Record<FollowingField, Choice>>): void {
    const { controls } = this.form;
    for (const field of FIELDS) {
      const { chosen } = choices[field];
      controls[field].setValue(chosen === null ? null : this.optionOf(field, chosen));
    }
    controls.tipoPrezzo.setValue('prezzoLimitato');
    controls.scadenza.setValue(toDay(this.parameters.value()?.advanced.validitaDataScadenzaDefault));
  }

  private optionOf(field: FollowingField, code: string): SelectOption {
    this.translate.currentLang();
    const label = translate(this.translate, `trading.${TEXTS[field]}.${code || 'not_required'}`, code);
    return { id: code, label };
  }
}
