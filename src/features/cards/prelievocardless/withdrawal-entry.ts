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

/** What the screen begins with. */
export interface Entry {
  readonly contract: string;
  readonly accounts: readonly WithdrawalAccount[];
  readonly amounts: readonly { readonly amount: number }[];
  readonly amount: number | null;
  readonly receipt: SelectOption | null;
  /** The customer goes on with the one that waits, as it is. */
  readonly isLocked: boolean;
  /** Begun before; a machine is at it, unless the form is locked. */
  readonly pending?: CardlessWithdrawal;
}

/** The time in which the machine had to be asked is over, or nobody knows: the bank has another look. */
const LOOK_AGAIN = [220001, 220503];
const NO_ACCOUNT = 220203;
const APPROVED: readonly (WithdrawalStage | undefined)[] = [WITHDRAWAL.authorised, WITHDRAWAL.toPayOut];
const TEXTS = 'prelievocardless';

/** Finds out where the customer stands: at the start, or in the middle of a withdrawal. */
@Injectable()
export class WithdrawalEntry {
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly screen = inject(DestroyRef);
  private readonly services = inject(PrelievoCardlessServices);
  private suggested?: SuggestedValues;
  /** The machine may pay out at any moment. */
  readonly isApproved = signal(false);
  /** The customer stands at the machine: he has approved the withdrawal on this screen, or says so. */
  isAtMachine = false;

  async find(looks = 3): Promise<Entry> {
    const answer = this.services.verificaprelievi();
    // If both fail, the customer reads why the first one did.
    answer.catch(() => undefined);
    this.suggested ??= await this.services.valorisuggeriti();
    const pending = await answer;
    this.isApproved.set(APPROVED.includes(pending?.stato));
    // Nobody is asked about a withdrawal on another screen.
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
          // The machine is told nothing.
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
