/*
 * Screen that loads the kinds of documents, selects the first one and lists what the search finds
 * for it. Choosing a kind resets the shared DocumentSearch and then runs it, while getDocumenti
 * searches again with the criteria as they stand. The kinds must load first, because their loader
 * also sets how many latest communications the search may ask for.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { documentTextOutline, downloadOutline } from 'ionicons/icons';
import { Navigation } from '@/core/navigation/navigation';
import { Profile } from '@/core/session/profile';
import { estraiRapporti, ordinaArrayPerKey } from '@/core/utility/lists';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { ItemList } from '@/kit/list/item-list';
import type { ListEntry } from '@/kit/list/list-entry';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { NotifyService } from '@/kit/overlays/notify-service';
import { StampaServices } from '@/orders/outcome/stampa-services';
import { ArchiveKind, archiveKinds, categoryText } from './archive-kinds';
import { DocumentFilter } from './document-filter';
import { DocumentSearch } from './document-search';
import { ArchiveItem, DocumentiServices } from './documenti-services';

/** Communications from the bank, and documents that the customer has signed. */
@Component({
  selector: 'documenti-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [
    CoreIcon,
    CoreSelect,
    DetailRows,
    DocumentFilter,
    FormsModule,
    IonButton,
    IonContent,
    ItemList,
    LoadState,
    ScreenHeader,
    TranslatePipe,
  ],
  templateUrl: 'templates/elenco.html',
})
export class DocumentiController {
  private readonly navigation = inject(Navigation);
  private readonly notify = inject(NotifyService);
  private readonly prints = inject(StampaServices);
  private readonly profile = inject(Profile);
  private readonly services = inject(DocumentiServices);
  private readonly translate = inject(TranslateService);

  protected readonly icon = downloadOutline;
  /**
   * Must be created in a field or the constructor, since DocumentSearch calls inject while it is
   * built.
   */
  protected readonly search = new DocumentSearch();
  protected readonly kinds = new Loadable(async () => {
    // The two requests run side by side, and if either fails, no kinds are produced.
    const [{ rapporti }, parameters] = await Promise.all([
      this.profile.getProfiloUtente(),
      this.services.getParametri(),
    ]);
    const accounts = estraiRapporti(rapporti.map((rapporto) => ({ rapporto })));
    // Set before the kinds are returned, so that the first search already has the number. A
    // missing parameter counts as 0.
    this.search.lastOnes = parameters.comunicazioniInfoNumeroultimecomunicazioni ?? 0;
    return archiveKinds(parameters, ordinaArrayPerKey(accounts, 'predefinito'), this.translate);
  });
  protected readonly found = new Loadable(() => this.search.run());

  protected readonly key = ({ id }: ArchiveItem) => id;
  /**
   * Without a description the category's text moves up to the title and kind stays empty, so the
   * text doesn't appear twice. If letto is null or missing, the entry is marked neither as unread
   * nor as read.
   */
  protected readonly entry = ({ codiceCategoria, ...item }: ArchiveItem): ListEntry => {
    // Compares with null only, so that a category with the code 0 still gets its text.
    const category = codiceCategoria == null ? '' : categoryText(codiceCategoria, this.translate);
    return {
      title: item.descrizione || category,
      kind: item.descrizione && category,
      day: item.dataRiferimento,
      icon: documentTextOutline,
      news: item.letto === false ? 'documenti.form.nonLetto' : null,
      state: item.letto ? { text: 'documenti.form.letto', tone: 'off' } : null,
    };
  };

  constructor() {
    void this.start();
  }

  protected async start(): Promise<void> {
    await this.kinds.begin();
    const kinds = this.kinds.value();
    // An empty list means that there is no kind to show, so the customer gets an alert and goes
    // back to the home screen. If there is no value at all, neither branch runs.
    if (kinds?.[0]) {
      await this.selezionaTipologia(kinds[0]);
    } else if (kinds) {
      await this.notify.showAlertErrore();
      await this.navigation.navigateTo('logged.home');
    }
  }

  protected async selezionaTipologia(kind: ArchiveKind): Promise<void> {
    // Has to come before the search, which would otherwise use the previous kind with its period
    // and account.
    this.search.begin(kind);
    await this.getDocumenti();
  }

  protected getDocumenti(): Promise<void> {
    return this.found.begin();
  }

  protected rows({ numeroRapporto, descrizione }: ArchiveItem): readonly DetailRow[] {
    return [
      { label: 'documenti.rapporto', value: numeroRapporto },
      { label: 'documenti.documento', value: descrizione },
    ];
  }

  protected async getDettagliDocumento({ id, letto }: ArchiveItem): Promise<void> {
    // A kind is set by the time an item exists, because items come from a search and begin sets
    // the kind before it.
    const tipologia = this.search.kind()!.id;
    // The download is passed as a function, so the request starts when apriDocumento calls it.
    await this.prints.apriDocumento(() => this.services.downloadDocumento(id, tipologia));
    // The server marks a document as read when the app requests it.
    if (letto === false) await this.found.load();
  }
}
