import { Component } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { peopleOutline, searchOutline } from 'ionicons/icons';
import { AuthErrorMessage } from '@/kit/elements/auth-error-message/auth-error-message';
import { CoreCalendar } from '@/kit/fields/calendar/core-calendar';
import { CollapseContainer } from '@/kit/elements/collapse/collapse-container';
import { DisplayField } from '@/kit/elements/display-field/display-field';
import { Iban } from '@/kit/fields/iban/iban';
import { CoreInput } from '@/kit/fields/input/core-input';
import { CoreSelect } from '@/kit/fields/select/core-select';
import { CoreToggle } from '@/kit/fields/toggle/core-toggle';
import { Day } from '@/core/formats/dates';
import { ngIban } from '@/kit/fields/checks/ng-iban';

const IBAN = 'IT60X0542811101000000123456';

/** Form fields in their states, small form elements, and fields of a summary. */
@Component({
  selector: 'kit-a',
  imports: [
    AuthErrorMessage,
    CollapseContainer,
    CoreCalendar,
    CoreInput,
    CoreSelect,
    CoreToggle,
    DisplayField,
    Iban,
    IonButton,
    ReactiveFormsModule,
  ],
  templateUrl: 'kit-a.html',
})
export class KitA {
  protected readonly icons = { peopleOutline, searchOutline };
  protected readonly accounts = [
    { id: 1042, label: '1042 Conto famiglia' },
    { id: 2077, label: '2077 Conto risparmio con un nome molto lungo che non sta su una riga' },
    { id: 3001, label: '3001 Conto estinto', optionDisabled: true },
  ];
  protected readonly countries = { IT: 'Italia', DE: 'Germania', FR: 'Francia' };
  protected readonly causes = Array.from({ length: 30 }, (_, index) => ({
    id: index,
    label: `Causale ${index + 1}`,
    title: index % 10 ? undefined : `Gruppo ${index / 10 + 1}`,
    segno: index % 2 ? 'DARE' : 'AVERE',
  }));
  protected readonly filters = [
    { label: 'Tutti', value: 'all' as const },
    { label: 'Nessuno', value: 'none' as const },
    { label: 'Entrate', value: 'custom' as const, custom: { segno: 'AVERE' } },
  ];
  protected readonly ibans = [{ iban: IBAN }, { iban: 'DE89370400440532013000' }];

  protected readonly form = new FormGroup({
    nome: new FormControl(''),
    importo: new FormControl<number | null>(250),
    troppo: new FormControl<number | null>(5000),
    password: new FormControl('segreta'),
    pin: new FormControl(''),
    nascita: new FormControl<string | null>('1980-02-12'),
    iban: new FormControl('IT60X0542811101000000123457', ngIban),
    sei: new FormControl(IBAN, ngIban),
    conto: new FormControl(this.accounts[0]),
    paese: new FormControl<string | null>(null),
    causali: new FormControl<unknown[] | null>(null),
    data: new FormControl<Day | null>('2026-12-22'),
    letto: new FormControl('Regalo di Natale'),
    bloccato: new FormControl({ value: 'Non si cambia', disabled: true }),
    consenso: new FormControl(true),
    silenzio: new FormControl(false),
  });

  constructor() {
    for (const name of ['troppo', 'iban'] as const) {
      this.form.controls[name].markAsTouched();
    }
  }
}
