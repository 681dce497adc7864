import { Component, booleanAttribute, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { attachOutline } from 'ionicons/icons';
import { InAppBrowser } from '@/device/in-app-browser';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { RichText } from '@/kit/elements/rich-text/rich-text';
import { KstdatePipe } from '@/core/formats/dates';
import { LoadingService } from '@/core/async/loading-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { DocumentFiles } from '@/kit/platform/document-files';
import { openLink, outsideAddress } from '@/core/utility/open-link';
import type { BankMessage } from './messaggi-services';

/** Content of a message: date, title, picture, attachment and text. */
@Component({
  selector: 'message-view',
  imports: [CoreIcon, KstdatePipe, RichText, TranslatePipe],
  templateUrl: 'templates/message-view.html',
  styleUrl: 'templates/message-view.css',
})
export class MessageView {
  readonly message = input.required<BankMessage>();
  /** Leaves out the date and the title, because they are already shown above. */
  readonly bare = input(false, { transform: booleanAttribute });

  private readonly browser = inject(InAppBrowser);
  private readonly files = inject(DocumentFiles);
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);

  protected readonly attachIcon = attachOutline;
  protected readonly outsideAddress = outsideAddress;

  protected apriLink(address: string): void {
    void openLink(this.browser, address);
  }

  protected async apriAllegato({
    name,
    data,
    contentType,
  }: NonNullable<BankMessage['allegato']>): Promise<void> {
    try {
      await this.loading.fetching(this.files.openBase64File('', name, contentType, data));
    } catch {
      await this.notify.showAlertErrore(undefined, 'messaggi.errori.allegato');
    }
  }
}
