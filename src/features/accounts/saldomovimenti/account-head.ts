import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  output,
} from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LinkDettagliConto } from '@/domain/accounts/link-dettagli-conto';
import type { ElencoMovimenti } from '@/domain/accounts/movimenti';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { SmartSelector } from '@/kit/elements/smart-selector/smart-selector';
import { formatDate } from '@/core/formats/dates';
import { ModalService } from '@/kit/overlays/modal-service';
import { codeText } from '@/core/texts/code-text';
import { postloginSettings } from '@/core/session/bank-parameters';
import { ParameterMap, text } from '@/core/session/parameters';
import type { Rapporto, Saldo } from '@/core/session/types';
import { accountLabel } from '@/core/utility/lists';
import { AccountRender } from '@/domain/accounts/account-render';
import { accountFigures, bookedRows } from './account-figures';
import { accountKind } from './statement-period';

/** Selects the account, shows its balance and links to its details. */
@Component({
  selector: 'account-head',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [LinkDettagliConto, SmartSelector],
  template: `
    <smart-selector
      sharable
      saldoVisible
      dropdownTitle="saldomovimenti.conto.label"
      extraDetailsLabel="saldomovimenti.ulterioriDettagli"
      [items]="accounts()"
      [itemMapper]="render"
      [indicePreselezionato]="first()"
      [saldo]="saldo()"
      [disponibile]="disponibile()"
      [extraDetails]="extraDetails()"
      (itemSelected)="chosen.emit($event)"
      (extraDetailSelected)="linkNonContabilizzate()"
    >
      @if (account(); as account) {
        <link-dettagli-conto more [account]="account" />
      }
    </smart-selector>
  `,
  styles: ':host { display: block; }',
})
export class AccountHead {
  readonly accounts = input.required<readonly Rapporto[] | undefined>();
  /** Index of the account to select first; -1 selects the default account. */
  readonly first = input.required<number>();
  readonly account = input.required<Rapporto | undefined>();
  /** Balance to show as long as there is no statement. */
  readonly balance = input.required<Saldo | null | undefined>();
  readonly statement = input.required<Partial<ElencoMovimenti> | undefined>();
  /** Loading has failed: no statement will come. */
  readonly failed = input.required<boolean>();
  readonly parametri = input.required<ParameterMap>();

  readonly chosen = output<Rapporto>();

  private readonly modals = inject(ModalService);
  private readonly translate = inject(TranslateService);
  private readonly settings = postloginSettings({
    balance: text('ELENCOMOVIMENTI.WIDGETSALDO.TIPO_SALDO', ''),
  });
  protected readonly render = inject(AccountRender).smartSelectorRender;

  protected readonly disponibile = computed(() => this.settings().balance === 'DISPONIBILE');
  private readonly settled = computed(() => this.failed() || !!this.statement());
  /** Keeps the account's last balance while its statement reloads, and if that fails. */
  private readonly known = linkedSignal<{ account?: Rapporto; saldo?: Saldo }, Saldo | undefined>({
    source: () => ({ account: this.account(), saldo: this.statement()?.saldo }),
    computation: ({ account, saldo }, before) =>
      saldo ?? (before?.source.account === account ? before?.value : undefined),
  });
  protected readonly saldo = computed(
    () => this.known() ?? this.balance() ?? (this.settled() ? null : undefined),
  );

  private readonly figures = computed(() => {
    const elenco = this.statement();
    const language = this.translate.currentLang();
    return elenco?.saldo
      ? accountFigures(elenco as ElencoMovimenti, {
          kind: accountKind(this.account()),
          parametri: this.parametri(),
          disponibile: this.disponibile(),
          dated: (key, day) => this.translate.instant(key, { data: formatDate(day, language, 'dd/MM/yyyy') }),
        })
      : { balances: [], others: [] };
  });
  protected readonly extraDetails = computed(() =>
    this.settled() ? [...this.figures().balances, ...this.figures().others] : undefined,
  );

  protected linkNonContabilizzate(): void {
    const account: DetailRow = {
      label: 'saldomovimenti.codiceRapporto',
      value: accountLabel(this.account()!),
      format: 'account',
    };
    void this.modals.show(
      () => import('./operazioni-non-contabilizzate').then((m) => m.OperazioniNonContabilizzate),
      [
        account,
        ...bookedRows(this.statement()!, this.figures().balances, (key) => codeText(this.translate, key)),
      ],
      SHEET,
    );
  }
}
