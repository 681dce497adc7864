import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ReactiveFormsModule } from '@angular/forms';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { peopleOutline } from 'ionicons/icons';
import { shareclean } from '@/core/formats/text-filters';
import { GlobalServices } from '@/core/session/global-services';
import { Iban } from '@/kit/fields/iban/iban';
import { CoreInput } from '@/kit/fields/input/core-input';
import { Payee } from './payee';

/** Fields for the payee: name with address book, IBAN with calculator, and BIC. */
@Component({
  selector: 'payee-fields',
  changeDetection: ChangeDetectionStrategy.OnPush,
  imports: [CoreInput, Iban, ReactiveFormsModule, TranslatePipe],
  templateUrl: 'payee-fields.html',
  styles: `
    :host {
      display: block;
    }

    .link {
      margin: -10px 14px 0;
    }
  `,
})
export class PayeeFields {
  readonly payee = input.required<Payee>();
  /** Common path of the fields' text keys. */
  readonly texts = input('bonifico');
  /** The IBAN is typed into six boxes. */
  readonly ibanSuddiviso = input(false);
  readonly ibanEsteri = input(false);
  readonly bicVisibile = input(false);

  private readonly settings = inject(GlobalServices).prelogin;
  private readonly translate = inject(TranslateService);
  protected readonly contactsIcon = peopleOutline;

  protected readonly notified = computed(() => {
    const people = shareclean(this.payee().notified(), this.settings().condivisioneTipo);
    const recapiti = people.map(({ destinatario }) => destinatario).join(', ');
    return recapiti && (this.translate.translate('generic.avvisoA', { recapiti })() as string);
  });
}
