import { inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup } from '@angular/forms';
import { TranslateService } from '@ngx-translate/core';
import { toServerDate, today } from '@/core/formats/dates';
import { ListCriteria } from '@/kit/list/list-criteria';
import { AccountCategory, ArchiveAccount, ArchiveKind, COMUNICAZIONI, SearchType } from './archive-kinds';
import { ArchiveItem, DocumentiServices } from './documenti-services';

/** Criteria for a search in the archive. Create it while the screen is created, because it injects services. */
export class DocumentSearch {
  private readonly services = inject(DocumentiServices);
  private readonly translate = inject(TranslateService);

  readonly kind = signal<ArchiveKind | undefined>(undefined);
  readonly searchType = signal<SearchType>('NDG');
  readonly category = signal<AccountCategory | null>(null);
  private chosen: readonly [AccountCategory | null, ArchiveAccount | null] = [null, null];
  /** Number of communications to show when the customer filters for the latest ones. */
  lastOnes = 0;
  /** Day on which the screen opened: by default, the kinds' periods end on it. */
  private readonly day = today();

  readonly fields = new FormGroup({
    /** Null searches all accounts of the customer. */
    rapporto: new FormControl<ArchiveAccount | null>(null),
    ultime: new FormControl(false, { nonNullable: true }),
    nonLette: new FormControl(false, { nonNullable: true }),
  });
  readonly criteria = new ListCriteria({
    texts: 'documenti.form',
    fields: this.fields,
    hasPeriod: true,
    words: ({ ultime, nonLette }) => [
      ...(ultime ? [this.lastOnesText()] : []),
      ...(nonLette ? ['documenti.nonLetti'] : []),
    ],
  });

  constructor() {
    const { period } = this.criteria;
    this.fields.controls.ultime.valueChanges
      .pipe(takeUntilDestroyed())
      .subscribe((ultime) => (ultime ? period.disable() : period.enable()));
  }

  lastOnesText(): string {
    return this.translate.instant('documenti.flagUltimeComunicazioni', { par: this.lastOnes });
  }

  /** Resets the filter to the kind's own period and to the first option of each choice. */
  begin(kind: ArchiveKind): void {
    this.kind.set(kind);
    this.fields.reset();
    this.criteria.begin(kind.period, this.day);
    this.searchType.set('NDG');
    this.chosen = [null, null];
    this.chooseType(kind.searchTypes[0] ?? 'NDG');
  }

  /** When the customer switches from all accounts back to a single one, the account chosen before is selected again. */
  chooseType(type: SearchType): void {
    const { rapporto } = this.fields.controls;
    if (this.searchType() === 'RAPPORTO') this.chosen = [this.category(), rapporto.value];
    this.searchType.set(type);
    const [category, account] = this.chosen;
    if (type === 'RAPPORTO' && category) {
      this.category.set(category);
      rapporto.setValue(account);
    } else {
      this.chooseCategory((type === 'RAPPORTO' && this.kind()?.categories[0]) || null);
    }
  }

  chooseCategory(category: AccountCategory | null): void {
    this.category.set(category);
    this.fields.controls.rapporto.setValue(category?.accounts[0] ?? null);
  }

  /** Searches with the current criteria. */
  run(): Promise<readonly ArchiveItem[]> {
    const { rapporto, ultime, nonLette } = this.criteria.apply();
    const { dataIniziale, dataFinale } = this.criteria.period.getRawValue();
    const query = {
      dataIniziale: dataIniziale && toServerDate(dataIniziale),
      dataFinale: dataFinale && toServerDate(dataFinale),
      codiceRapporto: rapporto?.id,
    };
    const { id } = this.kind()!;
    return id === COMUNICAZIONI
      ? this.services.getComunicazioni({
          ...query,
          soloNonLette: nonLette,
          ultimeXComunicazioni: ultime,
          numeroUltimeXComunicazioni: this.lastOnes,
        })
      : this.services.getDocumenti({ ...query, tipologia: id });
  }
}
