import { Type } from '@angular/core';
import { CalendarOptions } from '@/kit/fields/calendar/core-calendar';
import { OrderClient } from '@/orders/order/order-client';
import { OrderKind } from '@/orders/order/order-kind';
import { Bulletin, BulletinParameters } from './bulletin';
import { MavServices, RavServices } from './mav-rav-services';

/** The differences between MAV and RAV bulletins. */
export interface BulletinKind {
  readonly name: 'MAV' | 'RAV';
  /** Prefix of the text keys. */
  readonly texts: 'mav' | 'rav';
  readonly state: 'logged.mav' | 'logged.rav';
  readonly client: Type<OrderClient<BulletinParameters, Bulletin>>;
  readonly prefills?: OrderKind<BulletinParameters, Bulletin>['prefills'];
  /** End of the name of the parameter that says how many sent orders are listed. */
  readonly sent: string;
  /** Length and pattern of the bulletin's number, as the customer types it. */
  readonly number: { readonly length: number; readonly pattern: string };
  /** Limits of the calendar for the due date. */
  readonly due: CalendarOptions;
  /** Puts the number and, for a RAV, the date into the order. The screen adds the date to `datiPagamento`. */
  readonly toOrder: (number: string, date: string | null) => Partial<Bulletin>;
  /** Adds whether a MAV can be revoked, because the server doesn't say so. */
  readonly toOutcome?: (order: Bulletin, isSP: boolean) => Bulletin;
}

export const MAV: BulletinKind = {
  name: 'MAV',
  texts: 'mav',
  state: 'logged.mav',
  client: MavServices,
  prefills: ['parseSearchResults', 'repeat'],
  sent: 'NUMBONIFICI_AUTORIZZATI',
  number: { length: 18, pattern: '[0-9]{17,18}' },
  due: { disablePastDays: false },
  toOrder: (numeroBollettino) => ({ numeroBollettino }),
  toOutcome: (order, isSP) => {
    const revocabile = isSP && order.stato !== 'INVIATO';
    return { ...order, revocabile, annullabile: revocabile };
  },
};

export const RAV: BulletinKind = {
  name: 'RAV',
  texts: 'rav',
  state: 'logged.rav',
  client: RavServices,
  sent: 'NUMRAV_AUTORIZZATI',
  number: { length: 17, pattern: '[0-9]{17}' },
  due: {},
  toOrder: (number, date) => ({
    numeroBollettino: number.padStart(17, '0'),
    ...(date && { dataScadenza: date, dataPrenotazione: date }),
  }),
};
