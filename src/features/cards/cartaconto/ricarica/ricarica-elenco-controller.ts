import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { addOutline, cardOutline } from 'ionicons/icons';
import { Navigation, stateName } from '@/core/navigation/navigation';
import { codeText } from '@/core/texts/code-text';
import { cardMask } from '@/domain/accounts/card-mask';
import { CardRender } from '@/domain/accounts/card-render';
import { inquiry, legacySaldo, periodQuery } from '@/domain/inquiry/inquiry';
import { InquiryPage } from '@/domain/inquiry/inquiry-page';
import { ACCOUNT, LegacyAccount } from '@/domain/inquiry/legacy-account';
import { LegacyReads } from '@/domain/inquiry/legacy-reads';
import { ListedOrder } from '@/domain/movement-detail/listed-order';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { inFours } from '@/kit/fields/iban/in-fours';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry, StateTone } from '@/kit/list/list-entry';
import { TOP_UPS, TopUpKind } from './top-up-kinds';
import { ListedTopUp, TOP_UP_LISTS, TopUpListKind, TopUpListState } from './top-up-lists';

const TONES: Readonly<Record<string, StateTone>> = { ESEGUITA: 'active', NONESEGUITA: 'wrong' };

/** Top-ups that were paid from an account. The screen's navigation state decides which kind of card. */
@Component({
  selector: 'ricarica-elenco-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CoreIcon, DetailRows, InquiryPage, ItemList, ListedOrder, TranslatePipe],
  templateUrl: '../templates/ricarica-elenco.html',
})
export class RicaricaElencoController {
  private readonly navigation = inject(Navigation);
  private readonly reads = inject(LegacyReads);
  private readonly mask = cardMask();
  private readonly translate = inject(TranslateService);

  protected readonly kind: TopUpListKind = TOP_UP_LISTS[stateName<TopUpListState>()];
  protected readonly topUp: TopUpKind = TOP_UPS[this.kind.nuova];
  protected readonly render = inject(CardRender).smartSelectorRender;
  protected readonly icon = addOutline;

  protected readonly list = inquiry({
    texts: this.kind.texts,
    subjects: [this.topUp.accountsKey, `${this.topUp.path}/rapporti`, ACCOUNT],
    period: this.kind.area,
    read: ({ idRapporto }: LegacyAccount, days) =>
      this.reads.list<ListedTopUp>(
        this.kind.key,
        `${this.topUp.path}/rapporti/${idRapporto}/ricariche`,
        this.kind.type,
        periodQuery(days),
      ),
    items: (topUps) => topUps,
    saldo: ({ saldo }) => legacySaldo(saldo),
  });

  protected readonly entry = (topUp: ListedTopUp): ListEntry => {
    const state = topUp.stato ?? topUp.esito ?? '';
    return {
      // Keep the card number on one line.
      title: inFours(this.numberOf(topUp)).replaceAll(' ', '\u00a0'),
      day: topUp.dataRicarica ?? topUp.dataAutorizzazione,
      amount: topUp.importoTotale ?? topUp.totaleAddebito,
      currency: topUp.divisa,
      icon: cardOutline,
      state: state ? { text: this.stateText(topUp), tone: TONES[state.toUpperCase()] ?? 'off' } : null,
    };
  };

  protected rows(topUp: ListedTopUp): readonly DetailRow[] | undefined {
    return this.kind.rows?.({
      ...topUp,
      rapporto: this.list.account()!.codiceIban,
      pan: this.numberOf(topUp),
      stato: this.stateText(topUp),
    });
  }

  protected nuovaRicarica(): void {
    void this.navigation.navigateTo(this.kind.nuova);
  }

  /** Some services return a masked number, in `numeroCarta`. */
  private numberOf({ numeroCarta, pan }: ListedTopUp): string {
    return numeroCarta ?? this.mask(pan);
  }

  private stateText({ stato, esito }: ListedTopUp): string {
    const { states } = this.kind;
    return (states ? stato && codeText(this.translate, `${states}.${stato}`) : esito) ?? '';
  }
}
