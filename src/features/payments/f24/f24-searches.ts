import { Injectable, inject } from '@angular/core';
import { FormControl } from '@angular/forms';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ModalService } from '@/kit/overlays/modal-service';
import type { CodeSearchParameters } from './code-search';
import type { Sezione } from './f24';

const taxes = (list: string): CodeSearchParameters => ({
  title: 'f24.codiceTributo',
  placeholder: 'f24.inserisciCodiceTributo',
  list,
  showsCode: true,
});

const SEARCHES = {
  ricercaCodiciUffici: {
    title: 'f24.codiceUfficio',
    placeholder: 'f24.inserisciIlCodiceUfficio',
    list: 'codiciUffici',
    byProvince: true,
    showsCode: true,
  },
  ricercaCodConcComuni: {
    title: 'f24.codiceEnte',
    placeholder: 'f24.inserisciCodiceEnte',
    list: 'codConcComuni',
    byProvince: true,
    showsCode: true,
  },
  ricercaCodiciIdentificativi: {
    title: 'f24.codiceIdentificativoCFTutore',
    placeholder: 'f24.inserisciIlcodiceIdentificativoCFTutore',
    list: 'codiciIdentificativi',
  },
  ricercaProvince: { title: 'f24.province', placeholder: 'f24.inserisciLaProvincia', list: 'province' },
  ER: taxes('codiciTributiErario'),
  RG: taxes('codiciTributiRegioni'),
  EL: taxes('codiciTributiEntiLocali'),
} satisfies Record<string, CodeSearchParameters> & Record<Sezione, CodeSearchParameters>;

/** Looks up codes of the tax office, which the customer can also type. */
@Injectable({ providedIn: 'root' })
export class F24Searches {
  private readonly modals = inject(ModalService);

  async fill(field: FormControl<string | null>, search: keyof typeof SEARCHES): Promise<void> {
    const code = await this.modals.show<string>(
      () => import('./code-search').then((m) => m.CodeSearch),
      SEARCHES[search],
      SHEET,
    );
    if (!code) return;
    // The code counts as the customer's own edit, so that it stays when the taxpayer changes.
    field.markAsDirty();
    field.setValue(code);
  }
}
