import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { isSameId } from '@/core/utility/lists';
import { NotifyService } from '@/kit/overlays/notify-service';
import { SelectOption } from '@/kit/fields/select/core-select';
import {
  CardlessWithdrawal,
  SuggestedValues,
  WITHDRAWAL,
  WithdrawalAccount,
  WithdrawalStage,
  buildRapporto,
  named,
} from './cardless-withdrawal';
import { PrelievoCardlessServices, Refusal } from './prelievo-cardless-services';

export const RECEIPTS: readonly SelectOption[] = ['cartaceo', 'elettronico', 'nonStampare'].map(
  (kind, index) => ({ id: index + 1, label: `prelievocardless.tipoScontrino.${kind}` }),
);

/** Data for the form, and the withdrawal that the customer has already begun, if any. */
export interface Entry {
  readonly contract: string;
  readonly accounts: readonly WithdrawalAccount[];
  readonly amounts: readonly { readonly amount: number }[];
  readonly amount: number | null;
  readonly receipt: SelectOption | null;
  /** The customer continues a pending withdrawal, so amount and receipt can't be changed. */
  readonly isLocked: boolean;
  /** Withdrawal that was begun earlier. Unless the form is locked, an ATM is processing it or has paid it out. */
  readonly pending?: CardlessWithdrawal;
}

/** After these errors the withdrawal's state is read again: the payout came too late, or its outcome is unknown. */
const LOOK_AGAIN = [220001, 220503];
const NO_ACCOUNT = 220203;
const APPROVED: readonly (WithdrawalStage | undefined)[] = [WITHDRAWAL.authorised, WITHDRAWAL.toPayOut];
const TEXTS = 'prelievocardless';

/** Finds out whether the customer starts a new withdrawal or is in the middle of one. */
@Injectable()
export class WithdrawalEntry {
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly screen = inject(DestroyRef);
  private readonly services = inject(PrelievoCardlessServices);
  private suggested?: SuggestedValues;
  /** The ATM may pay out the cash at any moment. */
  readonly isApproved = signal(false);
  /** The customer has sent an approval from this screen, or has confirmed that they are at the ATM. */
  isAtMachine = false;

  async find(looks = 3): Promise<Entry> {
    const answer = this.services.verificaprelievi();
    // If both calls fail, only the error of `valorisuggeriti` is reported.
    answer.catch(() => undefined);
    this.suggested ??= await this.services.valorisuggeriti();
    const pending = await answer;
    this.isApproved.set(APPROVED.includes(pending?.stato));
    // The customer has left the screen: don't ask them about the withdrawal.
    if (this.screen.destroyed) return this.free('', []);
    switch (pending?.stato) {
      case WITHDRAWAL.entered:
        if (await this.goesOn()) return this.locked(pending);
        if (this.screen.destroyed) return this.free('', []);
        await this.services.aggiornadispositiva(pending.id, WITHDRAWAL.cancelled);
        return this.find();
      case WITHDRAWAL.authorised:
        this.isAtMachine ||= await this.asksWhetherHere();
        if (this.screen.destroyed) return this.free('', []);
        if (!this.isAtMachine) {
          // Don't tell the ATM to pay out.
          await this.navigation.navigateTo('logged.home');
          return this.free('', []);
        }
        try {
          await this.services.aggiornadispositiva(pending.id, WITHDRAWAL.toPayOut);
        } catch (refusal) {
          if (looks > 1 && LOOK_AGAIN.includes((refusal as Refusal).code ?? 0)) return this.find(looks - 1);
          throw refusal;
        }
        if (this.screen.destroyed) return this.free('', []);
        await this.notify.ask(
          `${TEXTS}.prelievoAutorizzato.titolo`,
          `${TEXTS}.prelievoAutorizzato.descrizione`,
          `${TEXTS}.prelievoAutorizzato.procedi`,
          undefined,
          this.screen,
        );
        return { ...this.free('', []), pending: this.screen.destroyed ? undefined : pending };
      case WITHDRAWAL.toPayOut:
        return { ...this.free('', []), pending };
      case WITHDRAWAL.paidOut:
        if (pending.letturaNotifica === 'N') return { ...this.free('', []), pending };
    }
    const { codiceContrattoSelfService, rapportiEstesi } = await this.services.rilevamentorapporti();
    const accounts = (rapportiEstesi ?? []).filter(({ statoRapporto }) => isSameId(statoRapporto, 0));
    if (!accounts.length) throw new Refusal(NO_ACCOUNT);
    return this.free(codiceContrattoSelfService ?? '', accounts.map(buildRapporto));
  }

  private asksWhetherHere(): Promise<boolean> {
    const key = `${TEXTS}.seiAllAtm`;
    return this.notify.ask(`${key}.titolo`, `${key}.descrizione`, `${key}.si`, `${key}.no`, this.screen);
  }

  private goesOn(): Promise<boolean> {
    const key = `${TEXTS}.prelievoInserito`;
    return this.notify.ask(
      `${key}.titolo`,
      `${key}.descrizione`,
      `${key}.prosegui`,
      `${key}.nuovaDisposizione`,
      this.screen,
    );
  }

  private free(contract: string, accounts: readonly WithdrawalAccount[]): Entry {
    const { importiSuggeriti, importoDefault = null, tipoScontrino } = this.suggested ?? {};
    return {
      contract,
      accounts,
      amounts: (importiSuggeriti ?? []).map((amount) => ({ amount })),
      amount: importoDefault,
      receipt: receipt(tipoScontrino),
      isLocked: false,
    };
  }

  private locked(pending: CardlessWithdrawal): Entry {
    return {
      ...this.free(pending.codiceContrattoSelfService ?? '', [named(pending.rapporto ?? {})]),
      amount: pending.importoRichiesto ?? null,
      receipt: receipt(pending.tipoScontrino),
      isLocked: true,
      pending,
    };
  }
}

const receipt = (kind?: number | null) => RECEIPTS.find(({ id }) => id === kind) ?? null;
