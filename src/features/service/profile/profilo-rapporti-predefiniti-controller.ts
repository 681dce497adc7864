import { Component, inject } from '@angular/core';
import { FormControl, FormRecord, ReactiveFormsModule } from '@angular/forms';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { GruppoPredefinito, Profile } from '@/core/session/profile';
import { findById } from '@/core/utility/lists';
import { translate } from '@/core/utility/utility';
import { WaitingFields } from '@/kit/elements/waiting/waiting-fields';
import { CoreSelect, SelectOption } from '@/kit/fields/select/core-select';
import { ListNotice } from '@/kit/list/list-notice';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { CustomerProfile } from './customer-profile';
import { ProfilePage } from './profile-page';

/** Accounts that can be the default for a kind of operation. */
const optionsOf = ({ rapportiAbilitati, rapportiIntestazioni }: GruppoPredefinito): readonly SelectOption[] =>
  rapportiAbilitati.map((id) => ({
    id,
    label: rapportiIntestazioni?.[id]?.codiceRapportoFormattatoPerTipo ?? `${id}`,
  }));

/** Lets the customer choose the default account for each kind of operation. */
// Not OnPush: the template reads whether the form has changed, which isn't a signal.
@Component({
  selector: 'profilo-rapporti-predefiniti-controller',
  host: { class: 'ion-page' },
  imports: [
    CoreSelect,
    IonButton,
    ListNotice,
    ProfilePage,
    ReactiveFormsModule,
    LoadState,
    TranslatePipe,
    WaitingFields,
  ],
  templateUrl: 'templates/rapporti-predefiniti.html',
  styles: `
    p {
      margin: 0 0 8px;
    }
  `,
})
export class ProfiloRapportiPredefinitiController {
  private readonly customer = inject(CustomerProfile);
  private readonly loading = inject(LoadingService);
  private readonly profile = inject(Profile);
  private readonly translate = inject(TranslateService);

  protected form = new FormRecord<FormControl<SelectOption | null>>({});
  protected readonly known = new Loadable(async () => {
    const { rapportiPredefiniti } = await this.profile.getRapportiPredefiniti();
    const groups = (rapportiPredefiniti ?? [])
      .filter(({ rapportiIntestazioni }) => rapportiIntestazioni)
      .map((group) => ({ code: group.codiceCategoria, group, options: optionsOf(group) }));
    this.form = new FormRecord(
      Object.fromEntries(
        groups.map(({ code, group, options }) => [
          code,
          new FormControl(findById(options, group.codiceRapportoPredefinito)),
        ]),
      ),
    );
    return { rapportiPredefiniti, groups };
  });

  constructor() {
    void this.known.begin();
  }

  protected labelOf(code: string): string {
    return translate(this.translate, `rapporti.categoria.lbl.${code}`, code);
  }

  protected async imposta(): Promise<void> {
    const rapportiPredefiniti = this.known.value()!.rapportiPredefiniti.map((group) => {
      const chosen = this.form.value[group.codiceCategoria];
      return chosen ? { ...group, codiceRapportoPredefinito: chosen.id as number } : group;
    });
    const isSaved = await this.loading.succeeds(this.profile.putRapportiPredefiniti({ rapportiPredefiniti }));
    if (isSaved) {
      await this.loading.during(Promise.all([this.known.load(), this.customer.readAccounts()]));
    }
  }
}
