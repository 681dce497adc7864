import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { toServerDate } from '@/core/formats/dates';
import { ParameterMap } from '@/core/session/parameters';
import { toBooleanSafe } from '@/core/utility/utility';
import { ApprovalModal } from '@/orders/approval/approval-modal';
import { AuthServices } from '@/orders/approval/auth-services';
import { ApprovedBy } from '@/orders/approval/operation';
import { orderName } from '@/orders/approval/order-name';
import { notBeforeToday } from '@/orders/order/order-day';
import { orderChange } from '@/orders/revoke/order-change';
import { ActionDays, DayField, formOf, oneDay, suspensionDays } from './action-days';
import type { StandingOrder } from './standing-order';

export type StandingOrderChange = 'sospendi' | 'riattiva' | 'revoca';

interface Change {
  readonly code: string;
  /** The parameter with which the bank has it hold at once, without a day to pick. */
  readonly atOnce: string;
  /** What its texts call it. */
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

/** This time of another day; null when the bank does not say how many days there are between. */
function inDays(count: unknown): string | null {
  if (count == null || count === '' || Number.isNaN(Number(count))) return null;
  const date = new Date();
  date.setDate(date.getDate() + Number(count));
  return date.toISOString();
}

/** Suspends a standing order, takes it up again or ends it: at once, or from the day that the customer picks. */
@Injectable({ providedIn: 'root' })
export class BonificiPeriodiciFunzioniServices {
  private readonly approvals = inject(ApprovalModal);
  private readonly auth = inject(AuthServices);
  private readonly translate = inject(TranslateService);

  /** `parameters` are those of the standing orders. Resolves with true once it is done. */
  async azione(name: StandingOrderChange, order: StandingOrder, parameters: ParameterMap): Promise<boolean> {
    const { code, atOnce, texts, days, now, more } = CHANGES[name];
    const isAtOnce = toBooleanSafe(parameters[`${PARAMETER}.${atOnce}`]);
    const picked = isAtOnce ? [] : days(order);
    const form = formOf(picked);
    const { ordinante, disposizione, beneficiario, id } = order;
    const { codiceDisposizione, statoDisposizione } = disposizione ?? {};
    // The same however often the server is asked whether there is a yes.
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
      // A single day goes with a time where a credential is typed; two days never do.
      const isTimed = by === 'credential' && day && !end;
      return { ...key, ...(isTimed ? { [day.name]: toServerDate(day.control.value!) } : form.value) };
    };
    const change = orderChange(this.auth, code, id, body, codiceDisposizione);
    // The window may have been left open past midnight. Whoever only waits for a yes asks with the same days.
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
            { label: `${dialogue}.dataFine.label`, value: dates['dataFine'], format: 'day' },
          ],
        },
        {
          title: `${own}.title`,
          // One that ends by itself is not for ever.
          subtitle: `${dates['dataFine'] ? `${dialogue}.${texts}Normale` : own}.subtitle`,
          note: `${own}.description`,
          confirm: `${own}.button`,
        },
        { view: ActionDays, inputs: { days: picked, texts: dialogue }, form },
      )
      .catch(() => undefined); // The popup of the failed call has said that there is no credential.
    return !!esito;
  }
}
