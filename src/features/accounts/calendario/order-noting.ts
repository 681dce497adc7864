import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoadingService } from '@/core/async/loading-service';
import { Navigation } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { LanguageService } from '@/core/texts/language-service';
import { SHEET } from '@/kit/elements/sheet/sheet';
import { ErrorHandler } from '@/kit/errors/error-handler';
import { ModalService } from '@/kit/overlays/modal-service';
import { Appuntamento, buildNewEvento } from './appuntamento';
import { CalendarioServices } from './calendario-services';

const CALENDAR = 'logged.calendario.appuntamenti';

/** Adds orders to the calendar and removes them from it. */
@Injectable({ providedIn: 'root' })
export class OrderNoting {
  private readonly calendar = inject(CalendarioServices);
  private readonly errors = inject(ErrorHandler);
  private readonly language = inject(LanguageService);
  private readonly loading = inject(LoadingService);
  private readonly modals = inject(ModalService);
  private readonly navigation = inject(Navigation);
  private readonly translate = inject(TranslateService);

  /** Resolves with the saved appointment, or with undefined after a failure. `fields` replaces some of its fields. */
  add(order: object, code: string, fields?: Partial<Appuntamento>): Promise<Appuntamento | undefined> {
    return this.change(async () => {
      // The appointment's title is one of the calendar's texts.
      await this.language.loadParts(['kastrel-calendar']);
      const appointment = { ...buildNewEvento(code, order, this.translate), ...fields };
      const saved = await this.calendar.salvaEvento(appointment);
      return { ...appointment, id: saved?.id ?? null };
    });
  }

  /** Removes an appointment; a series with all its occurrences. Resolves with false after a failure. */
  async remove({ id, tipo }: Appuntamento): Promise<boolean> {
    const removed = this.change(async () => {
      await this.calendar.eliminaAppuntamento({ deleteAll: tipo === 'P' ? 2 : 0 }, id!);
      return true;
    });
    return !!(await removed);
  }

  /** Shows the result. Resolves with the calendar's state if the customer wants to open it, otherwise with true. */
  async tell(message: string): Promise<true | StateName> {
    const modal = () => import('./calendario-modal').then((m) => m.CalendarioModal);
    const parameters = { message, hasCalendar: this.navigation.has(CALENDAR) };
    return (await this.modals.show<true>(modal, parameters, SHEET)) ? CALENDAR : true;
  }

  private change<T>(change: () => Promise<T>): Promise<T | undefined> {
    return this.loading.during(change).catch(this.errors.showOnce);
  }
}
