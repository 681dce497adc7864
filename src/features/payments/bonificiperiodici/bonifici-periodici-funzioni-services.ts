import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { toServerDate } from '@/core/formats/dates';
import { ParameterMap } from '@/core/session/parameters';
import { toBooleanSafe } from '@/core/utility/utility';
import { ErrorHandler } from '@/kit/errors/error-handler';
import { ApprovalModal } from '@/orders/approval/approval-modal';
import { AuthServices } from '@/orders/approval/auth-services';
import { ApprovedBy } from '@/orders/approval/operation';
import { orderName } from '@/orders/approval/order-name';
import { notBeforeToday } from '@/orders/order/order-day';
import { orderChange } from '@/orders/revoke/order-change';
import { ActionDays, DayField, formOf, oneDay, suspensionDays } from './action-days';
import type { StandingOrder } from './standing-order';
import { reasonOf } from './standing-order-form';

export type StandingOrderChange = 'sospendi' | 'riattiva' | 'revoca';

interface Change {
  readonly code: string;
  /** Name of the parameter that makes the change take effect immediately, without choosing a day. */
  readonly atOnce: string;
  /** Part of the text keys for this change. */
  readonly texts: string;
  readonly days: (order: StandingOrder) => DayField[];
  readonly now: (parameters: ParameterMap) => Readonly<Record<string, string | null>>;
  readonly more?: (order: StandingOrder) => object;
}

const PARAMETER = 'DEFAULT.BONIFICORIPETITIVO';

const CHANGES: Readonly<Record<StandingOrderChange, Change>> = {
  sospendi: {
    code: 'BONIFICORIPETITIVO_SOSPENDI',
    atOnce: 'SOSPENDISUBITO',
    texts: 'sospensione',
    days: suspensionDays,
    now: (parameters) => ({
      dataInizio: inDays(0),
      dataFine: inDays(parameters[`${PARAMETER}.SOSPENDI.DATA_INIZIALE`]),
    }),
  },
  riattiva: {
    code: 'BONIFICORIPETITIVO_RIATTIVA',
    atOnce: 'ATTIVASUBITO',
    texts: 'riattiva',
    days: () => oneDay('dataRiattivazione'),
    now: () => ({ dataRiattivazione: inDays(0) }),
    more: ({ disposizione }) => ({
      dataFine: null,
      dataFineDisposizioneCli: disposizione?.dataFineDisposizioneCli,
    }),
  },
  revoca: {
    code: 'BONIFICORIPETITIVO_REVOCA',
    atOnce: 'REVOCASUBITO',
    texts: 'revoca',
    days: () => oneDay('dataRevoca'),
    now: () => ({ dataRevoca: inDays(0) }),
  },
};

/** The current time, `count` days from now; null if the bank gives no number of days. */
function inDays(count: unknown): string | null {
  if (count == null || count === '' || Number.isNaN(Number(count))) return null;
  const date = new Date();
  date.setDate(date.getDate() + Number(count));
  return date.toISOString();
}

/** Suspends, reactivates or revokes a standing order, immediately or from a day that the customer chooses. */
@Injectable({ providedIn: 'root' })
export class BonificiPeriodiciFunzioniServices {
  private readonly approvals = inject(ApprovalModal);
  private readonly auth = inject(AuthServices);
  private readonly errors = inject(ErrorHandler);
  private readonly translate = inject(TranslateService);

  /** `parameters` are the bank's settings for standing orders. Resolves with true if the change was carried out. */
  async azione(name: StandingOrderChange, order: StandingOrder, parameters: ParameterMap): Promise<boolean> {
    const { code, atOnce, texts, days, now, more } = CHANGES[name];
    const isAtOnce = toBooleanSafe(parameters[`${PARAMETER}.${atOnce}`]);
    const picked = isAtOnce ? [] : days(order);
    const form = formOf(picked);
    const { ordinante, disposizione, beneficiario, id } = order;
    const { codiceDisposizione, statoDisposizione } = disposizione ?? {};
    // Computed once, so that every request of the polling for an approval sends the same times.
    const dates = isAtOnce ? now(parameters) : {};
    const key = {
      codiceRapporto: ordinante?.contoAddebito,
      statoDisposizione,
      codiceDisposizione,
      ...more?.(order),
      ...dates,
    };
    const body = (by: ApprovedBy) => {
      const [day, end] = picked;
      // With a typed credential, the server expects a single day to include a time, but never the two days of a
      // suspension.
      const isTimed = by === 'credential' && day && !end;
      return { ...key, ...(isTimed ? { [day.name]: toServerDate(day.control.value!) } : form.value) };
    };
    const change = orderChange(this.auth, code, id, body, codiceDisposizione);
    // The dialogue may have stayed open past midnight. Polling for an approval must keep sending the same days.
    const renewDays = () => picked.forEach(({ control }) => notBeforeToday(control));
    const dialogue = `bonificiperiodici.${name}`;
    const own = `${dialogue}.${texts}${isAtOnce ? 'Immediata' : 'Normale'}`;
    const summary = 'bonificiperiodici.riepilogo';
    const [amount, payee] = [disposizione?.importoBase, beneficiario?.anagrafica ?? ''];
    const esito = await this.approvals
      .approve(
        {
          ...change,
          name: orderName({ amount, payee }, this.translate),
          ask: (call) => {
            renewDays();
            return change.ask(call);
          },
          send: (credential, by) => {
            if (by === 'credential') renewDays();
            return change.send(credential, by);
          },
          sendOtp: (credential) => {
            renewDays();
            return change.send(credential, 'token');
          },
          rows: [
            { label: `${summary}.nomeBeneficiarioOragioneSociale`, value: payee },
            { label: `${summary}.importoBase`, value: amount, format: 'amount' },
            { label: `${summary}.causale`, value: reasonOf(order) },
            { label: `${dialogue}.dataFine.label`, value: dates['dataFine'], format: 'day' },
          ],
        },
        {
          title: `${own}.title`,
          // A suspension with an end date isn't indefinite, so it has the normal subtitle.
          subtitle: `${dates['dataFine'] ? `${dialogue}.${texts}Normale` : own}.subtitle`,
          note: `${own}.description`,
          confirm: `${own}.button`,
        },
        { view: ActionDays, inputs: { days: picked, texts: dialogue }, form },
      )
      .catch(this.errors.showOnce);
    return !!esito;
  }
}
