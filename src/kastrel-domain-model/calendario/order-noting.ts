import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '../../kastrel-core/async/loading-service';
import { Navigation } from '../../kastrel-core/navigation/navigation';
import { LanguageService } from '../../kastrel-core/texts/language-service';
import { logError } from '../../kastrel-core/utility/log-error';
import { SHEET } from '../../kastrel-kit/elements/sheet/sheet';
import { ModalService } from '../../kastrel-kit/overlays/modal-service';
import { Appuntamento, buildNewEvento } from './appuntamento';
import { CalendarioServices } from './calendario-services';

const CALENDAR = 'logged.calendario.appuntamenti';

/** An order comes into the calendar. */
@Injectable({ providedIn: 'root' })
export class OrderNoting {
  private readonly calendar = inject(CalendarioServices);
  private readonly language = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly translate = inject(TranslateService);

  /** Resolves with true once it stands there, or with the calendar's state when the customer wants to see it. */
  async note(order: object, code: string): Promise<boolean | string> {
    try {
      await this.loading.during(async () => this.calendar.salvaEvento(await this.appointmentOf(order, code)));
    } catch (failure) {
      // The popup of the failed call has told.
      logError('An order is not in the calendar', failure);
      return false;
    }
    const modal = () =>
      import('../../kastrel-orders/outcome/calendario-modal').then((m) => m.CalendarioModal);
    const goesOn = await this.modals.show<true>(modal, { hasCalendar: this.navigation.has(CALENDAR) }, SHEET);
    return goesOn ? CALENDAR : true;
  }

  /** Its title is one of the calendar's texts. */
  async appointmentOf(order: object, code: string): Promise<Appuntamento> {
    await this.language.loadParts(['kastrel-calendar']);
    return buildNewEvento(code, order, this.translate);
  }
}
