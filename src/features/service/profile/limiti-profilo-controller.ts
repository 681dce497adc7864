import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Navigation } from '@/core/navigation/navigation';
import { GlobalServices } from '@/core/session/global-services';
import { ParameterMap, readParameters } from '@/core/session/parameters';
import { Profile } from '@/core/session/profile';
import { translate } from '@/core/utility/utility';
import { DetailRow, DetailRows } from '@/kit/elements/rows/detail-rows';
import { Loadable } from '@/kit/list/loadable';
import { LoadState } from '@/kit/list/load-state';
import { onChangeEnded } from '@/orders/order/on-change-ended';
import { LIMIT_SETTINGS, Limiti } from './limits';
import { ProfilePage } from './profile-page';

const LABELS = 'profilo.limiti.labels';

const FIGURES: readonly (readonly [label: string, name: Exclude<keyof Limiti, 'serviziSoggetti'>])[] = [
  ['massimaleGiorno', 'maxGiornaliero'],
  ['utilizzatoGiorno', 'utilizzatoGiornaliero'],
  ['residuoGiorno', 'residuoMaxGiornaliero'],
  ['massimaleMese', 'maxMensile'],
  ['utilizzatoMese', 'utilizzatoMensile'],
  ['residuoMese', 'residuoMaxMensile'],
];

/** The customer's daily and monthly spending limits, and the services that they apply to. */
@Component({
  selector: 'limiti-profilo-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [DetailRows, IonButton, ProfilePage, LoadState, TranslatePipe],
  templateUrl: 'templates/limiti.html',
  styleUrl: 'templates/limiti.css',
})
export class LimitiProfiloController {
  private readonly global = inject(GlobalServices);
  private readonly profile = inject(Profile);
  private readonly translate = inject(TranslateService);
  protected readonly navigation = inject(Navigation);

  protected readonly limits = new Loadable(() => this.profile.getLimiti<Limiti>());
  protected readonly parameters = new Loadable(() =>
    this.profile.getLimitiParametri<{ readonly parametri: ParameterMap }>(),
  );
  protected readonly settings = computed(() =>
    readParameters(LIMIT_SETTINGS, this.parameters.value()?.parametri ?? {}),
  );
  protected readonly rows = computed((): readonly DetailRow[] | undefined => {
    const limits = this.limits.value();
    return (
      limits && [
        {
          label: `${LABELS}.intestatario`,
          value: this.global.profiloUtente()?.datiUtente.datiPersonali.descrizione,
        },
        ...FIGURES.map(([label, name]): DetailRow => ({
          label: `${LABELS}.${label}`,
          value: limits[name],
          format: 'amount',
        })),
      ]
    );
  });
  protected readonly services = computed(() =>
    (this.limits.value()?.serviziSoggetti ?? []).map((code) => {
      this.translate.currentLang();
      return translate(this.translate, `dispositiva.funzione.${code}`, code);
    }),
  );

  constructor() {
    void this.limits.begin();
    onChangeEnded(
      () => this.settings().funzione,
      () => this.limits.load(),
    );
    void this.parameters.begin();
  }
}
