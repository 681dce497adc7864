import { inject, signal } from '@angular/core';
import { AbstractControl, FormControl } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { latest } from '@/core/async/latest';
import { kstcurrency } from '@/core/formats/kstcurrency';
import { findById } from '@/core/utility/lists';
import { MOBILE_NUMBER } from '@/domain/payee/reachable-payee';
import { NotifyService } from '@/kit/overlays/notify-service';
import { Conto } from '@/orders/order/order-kind';
import { TaglioRicarica } from './ricarica';
import { RicaricaCellulareServices, TagliQuery } from './ricarica-cellulare-services';

/** A top-up amount: `label` is what the phone gets, `id` what the account pays. */
export interface Taglio {
  readonly id: number;
  readonly label: string;
}

/** A shorter number may be incomplete while the customer is typing. */
const LONGEST_NUMBER = 10;

interface Controls {
  readonly contoDiAddebito: FormControl<Conto | null>;
  readonly gestore: FormControl<{ readonly id: string } | null>;
  readonly numeroCellulare: FormControl<string | null>;
  readonly taglio: FormControl<Taglio | null>;
}

/** The top-up amounts available for the form's current account, operator and phone number. */
export class Denominations {
  private readonly notify = inject(NotifyService);
  private readonly services = inject(RicaricaCellulareServices);
  private readonly translate = inject(TranslateService);

  readonly offered = signal<readonly Taglio[]>([]);
  /** The amounts couldn't be read. `follow` tries again. */
  readonly failed = signal(false);

  private asked = '';
  private isTyping = false;
  /** What the account paid for the order that is filling the form: this amount gets selected. */
  private wanted?: number | null;

  private readonly read = latest(
    async (query?: TagliQuery, wanted?: number | null) => ({
      tagli: query ? await this.services.getTagliRicarica(query) : [],
      wanted,
    }),
    { set: ({ tagli, wanted }) => this.offer(tagli, wanted) },
  );

  constructor(private readonly controls: Controls) {
    const { contoDiAddebito, gestore, numeroCellulare } = controls;
    const choice: readonly AbstractControl[] = [contoDiAddebito, gestore, numeroCellulare];
    choice.forEach(({ valueChanges }) => valueChanges.subscribe(() => this.follow()));
  }

  /** Call it when the field for the phone number gets or loses the focus. */
  typing(isTyping: boolean): void {
    this.isTyping = isTyping;
    this.follow();
  }

  /** Runs `fill`, which fills the form from an order, and selects the amount for which the account pays `total`. */
  prefer(total: number | null | undefined, fill: () => void): void {
    this.wanted = total;
    fill();
    this.wanted = undefined;
  }

  follow(): void {
    const query = this.query();
    const asked = query ? JSON.stringify(query) : '';
    this.failed.set(false);
    if (asked === this.asked) return;
    this.asked = asked;
    this.offer([]);
    this.read(query, this.wanted).catch((error: unknown) => {
      this.asked = '';
      this.failed.set(true);
      void this.notify.showFailure(error);
    });
  }

  private query(): TagliQuery | undefined {
    const account = this.controls.contoDiAddebito.value;
    const operator = this.controls.gestore.value;
    const number = this.controls.numeroCellulare.value ?? '';
    const isWhole =
      new RegExp(`^${MOBILE_NUMBER.pattern}$`).test(number) &&
      (!this.isTyping || number.length === LONGEST_NUMBER);
    return account && operator && isWhole
      ? { codiceRapporto: account.id, codiceSia: operator.id, numeroCellulare: number }
      : undefined;
  }

  private offer(tagli: readonly TaglioRicarica[], wanted?: number | null): void {
    const { taglio } = this.controls;
    const offered = tagli.map(({ importo, divisa, totaleAddebito }) => ({
      id: totaleAddebito,
      label: kstcurrency(importo, this.translate.currentLang(), true, divisa),
    }));
    this.offered.set(offered);
    const only = offered.length === 1 ? offered[0]! : null;
    taglio.setValue(wanted == null ? only : findById(offered, wanted));
    // Selected automatically, so validate at once whether the balance is sufficient.
    if (only && taglio.value) taglio.markAsTouched();
  }
}
