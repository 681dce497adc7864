import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { checkmarkOutline } from 'ionicons/icons';
import { CoreIcon } from '@/kit/elements/icon/core-icon';
import { ScreenHeader } from '@/kit/elements/screen-header/screen-header';
import { LoadingService } from '@/core/async/loading-service';
import { NotifyService } from '@/kit/overlays/notify-service';
import { GlobalServices } from '@/core/session/global-services';
import { LanguageService, Lingua } from '@/core/texts/language-service';

/** Lets the customer choose one of the bank's languages. All texts change at once. */
@Component({
  selector: 'lingua-controller',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
  imports: [CoreIcon, IonContent, ScreenHeader, TranslatePipe],
  templateUrl: 'templates/lingua.html',
  styleUrl: 'templates/choices.css',
})
export class LinguaController {
  private readonly languages = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly notify = inject(NotifyService);

  protected readonly location = inject(Location);
  protected readonly settings = inject(GlobalServices).prelogin;
  /** In lower case. */
  protected readonly current = inject(TranslateService).currentLang;
  protected readonly checkIcon = checkmarkOutline;

  protected async choose(lingua: Lingua): Promise<void> {
    try {
      await this.loading.during(this.languages.setLanguage(lingua));
    } catch {
      await this.notify.showAlertErrore(undefined, 'prelogin.sceltaLingue.errore');
    }
  }
}
