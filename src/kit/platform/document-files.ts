import { HttpClient } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { decodeBase64 } from '@/device/base64';
import { FileOpener } from '@/device/file-opener';
import { LinkOpener } from '@/device/link-opener';
import { withoutErrorPopup } from '@/core/http/call-marks';
import { Endpoint } from '@/core/http/endpoint';
import { isOwnOrigin } from '@/core/http/is-own-origin';

/** Opens documents with an app of the device. Rejects if a document can't be loaded or opened. */
@Injectable({ providedIn: 'root' })
export class DocumentFiles {
  private readonly http = inject(HttpClient);
  private readonly endpoint = inject(Endpoint);
  private readonly files = inject(FileOpener);
  private readonly links = inject(LinkOpener);

  /**
   * Only the bank's own servers may receive the session. A document from elsewhere opens at its own address. The caller
   * shows errors.
   */
  async openFile(url: string, fileName = `${Date.now()}`, fileExt = '.pdf'): Promise<void> {
    if (!isOwnOrigin(url, this.endpoint.getCurrentEndpoint())) {
      return this.links.open(url);
    }
    const options = { context: withoutErrorPopup(), responseType: 'arraybuffer' } as const;
    const content = await firstValueFrom(this.http.get(url, options));
    await this.files.open(fileName + fileExt, new Blob([content]));
  }

  /** A text that begins like a PDF is the document itself, any other text is Base64. */
  async openBase64File(
    fileName = `${Date.now()}`,
    fileExt = '.pdf',
    contentType: string,
    content: string | Blob | ArrayBuffer,
  ): Promise<void> {
    const isBase64 = typeof content === 'string' && !content.slice(0, 5).includes('%PDF');
    await this.files.open(
      fileName + fileExt,
      new Blob([isBase64 ? decodeBase64(content) : content], { type: contentType }),
    );
  }
}
