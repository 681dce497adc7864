/*
 * Loads the customer's tags on creation and shows them as chips, with a notice if there are none.
 * Removing a chip leads through a confirmation and a request to a fresh load, so the chips reflect
 * what the service returns and not a local edit.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { TagChips } from '@/domain/filing/tag-chips';
import { PfmServices } from '@/domain/spending/pfm-services';
import { CoreSheet } from '@/kit/elements/sheet/core-sheet';
import { ListNotice } from '@/kit/list/list-notice';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { NotifyService } from '@/kit/overlays/notify-service';
import { nameWithin } from '@/core/formats/plain-text';

/** All tags that the customer has given to movements. Deleting a tag removes it from all movements. */
@Component({
  selector: 'tag-sheet',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreSheet, ListNotice, LoadState, TagChips],
  template: `
    <core-sheet label="profilo.regole.listaTags">
      <div>
        <tag-chips [tags]="tags.value() ?? []" (removed)="elimina($event)" />
        @if (tags.value()?.length === 0) {
          <list-notice text="profilo.regole.noTags" />
        }
        <load-state [loadable]="tags" />
      </div>
    </core-sheet>
  `,
  styles: `
    div {
      padding: 8px var(--kst-gap) 0;
      overflow: auto;
    }
  `,
})
export class TagSheet {
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);
  private readonly services = inject(PfmServices);
  private readonly translate = inject(TranslateService);

  /**
   * While there is no value, the chips get an empty list but the notice stays away, because the
   * template compares the length with 0 and undefined doesn't match. Only a loaded [] brings up
   * the notice.
   */
  protected readonly tags = new Loadable(() => this.services.getTags());

  constructor() {
    void this.tags.begin();
  }

  protected async elimina(tag: string): Promise<void> {
    const question = this.translate.instant('profilo.regole.confermaEliminaTag', { tag: nameWithin(tag) });
    if (!(await this.notify.showConfirmWarning('profilo.regole.attenzione', question))) return;
    // Calling deleteTags() starts the request at once, so this line must stay behind the
    // confirmation. If the request fails, the list isn't loaded again and the tag stays visible.
    if (await this.loading.succeeds(this.services.deleteTags({ tags: [tag] }))) await this.tags.load();
  }
}
