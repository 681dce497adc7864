import { Component, computed, inject, signal } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { searchOutline } from 'ionicons/icons';
import { CoreInput } from '../../kastrel-kit/fields/input/core-input';
import { CoreSheet } from '../../kastrel-kit/elements/sheet/core-sheet';
import { inFours } from '../../kastrel-kit/fields/iban/in-fours';
import { folded } from '../../kastrel-core/formats/text-filters';
import { ModalRef } from '../../kastrel-kit/overlays/modal-ref';
import { Contatto, nomeContatto } from './contatto';
import { RubricaServices } from './rubrica-services';

type Listed = Contatto & { readonly title: string };

/** The address book, to pick somebody to pay. */
@Component({
  selector: 'contact-picker',
  imports: [CoreInput, CoreSheet, IonButton, TranslatePipe],
  templateUrl: 'contact-picker.html',
  styleUrl: 'contact-picker.css',
})
export class ContactPicker {
  private readonly rubrica = inject(RubricaServices);
  private readonly translate = inject(TranslateService);
  protected readonly modal = inject<ModalRef<Contatto>>(ModalRef);

  protected readonly failed = signal(false);
  protected readonly query = signal('');
  protected readonly searchIcon = searchOutline;
  protected readonly inFours = inFours;
  /** While the names are not known. */
  protected readonly waiting = [14, 18, 11, 16, 13].map((length) => 'n'.repeat(length));

  private readonly contacts = signal<readonly Listed[] | undefined>(undefined);
  /** By first letter, the contacts that have what is looked for in any of their fields. */
  protected readonly groups = computed(() => {
    const found = this.contacts()?.filter((contact) => textOf(contact).includes(folded(this.query())));
    const letter = ({ title }: Listed) => folded(title).charAt(0).toUpperCase();
    return (
      found &&
      [...new Set(found.map(letter))].map(
        (group) => [group, found.filter((one) => letter(one) === group)] as const,
      )
    );
  });

  constructor() {
    void this.read();
  }

  protected async read(): Promise<void> {
    this.failed.set(false);
    try {
      const contacts = await this.rubrica.getContatti();
      const unknown = this.translate.instant('rubrica.sconosciuto');
      this.contacts.set(
        contacts
          .map((contact) => ({ ...contact, title: nomeContatto(contact) || unknown }))
          .sort((a, b) => a.title.localeCompare(b.title, 'it')),
      );
    } catch {
      this.failed.set(true);
    }
  }
}

function textOf(value: unknown): string {
  return typeof value === 'object' && value ? Object.values(value).map(textOf).join('\n') : folded(value);
}
