import { inject } from '@angular/core';
import type { FormGroup } from '@angular/forms';
import { ServerDate, toDay, today } from '@/core/formats/dates';
import { BankParameters } from '@/core/session/bank-parameters';
import { GlobalServices } from '@/core/session/global-services';
import type { ParameterMap } from '@/core/session/parameters';
import type { Saldo } from '@/core/session/types';
import { AccountList, AccountListKind } from '@/kit/list/account-list';
import { givenPeriod } from '@/kit/list/given-period';
import type { ListPeriod } from '@/kit/list/list-criteria';
import { askedFirst } from './asked-first';
import { LegacyReads } from './legacy-reads';
import { exitToHome } from './exit-to-home';

/** Days in the server's format. A missing one stands for today. */
interface GivenPeriod {
  readonly dataIniziale?: ServerDate;
  readonly dataFinale?: ServerDate;
}

export interface InquiryKind<Subject extends object, Answer, Item, Own extends FormGroup> extends Omit<
  AccountListKind<object, Subject, Own, Answer, Item>,
  'parametri' | 'usualPeriod'
> {
  /**
   * The accounts, cards or dossiers to choose from: the arguments for `LegacyReads.list`, or a function that reads
   * them.
   */
  readonly subjects: Parameters<LegacyReads['list']> | (() => Promise<readonly Subject[]>);
  /** Finds the subject that the screen was opened for, which becomes the default choice. */
  readonly isAskedFor?: (subject: Subject) => boolean;
  /**
   * Text key of the message for a customer without any subjects, shown before the home page opens. By default it is
   * about accounts.
   */
  readonly none?: string;
  /**
   * The initial period: a function, or the area of the bank's parameters that sets it, such as "NORVEL.RICARICA".
   * Without it, the list can't be filtered by days.
   */
  readonly period?: string | (() => Promise<GivenPeriod>);
}

/**
 * A list that the older services have about one of the customer's accounts, cards or dossiers. Created in a field of
 * the screen, and shown by `<inquiry-page>`:
 *
 *     protected readonly list = inquiry({
 *       texts: …,
 *       subjects: ['CartaContoInformativaServices_getRapporti', PATH, ACCOUNT],
 *       period: 'CARTACONTO.INFORMATIVA',
 *       read: ({ idRapporto }: LegacyAccount, days) => this.reads.record<Movements>(…, periodQuery(days)),
 *       items: ({ movimenti }) => serverResultToArray<Movement>(movimenti),
 *     });
 *
 * When the service answers with one record instead of a list, read it from `list.answer`.
 */
export function inquiry<Subject extends object, Answer, Item, Own extends FormGroup = FormGroup<object>>(
  kind: InquiryKind<Subject, Answer, Item, Own>,
): AccountList<object, Subject, Own, Answer, Item> {
  const { subjects, isAskedFor, period } = kind;
  const leave = exitToHome();
  const reads = inject(LegacyReads);
  const readSubjects = typeof subjects === 'function' ? subjects : () => reads.list<Subject>(...subjects);
  const readPeriod = typeof period === 'string' ? postloginPeriod(period) : period;
  const list = new AccountList<object, Subject, Own, Answer, Item>({
    // The newer service for balances does not know these accounts.
    saldo: () => null,
    ...kind,
    parametri: async () => {
      const [found, days] = await Promise.all([readSubjects(), readPeriod?.()]);
      if (days) {
        list.criteria.begin({
          dataIniziale: toDay(days.dataIniziale) ?? today(),
          dataFinale: toDay(days.dataFinale) ?? today(),
        });
      }
      if (!found.length) void leave(kind.none ?? 'cartaconto.noRapportiAbilitati');
      const ordered = isAskedFor ? askedFirst(found, isAskedFor) : found;
      return { rapporti: ordered.map((rapporto) => ({ rapporto })) };
    },
    // Choosing another account does not change the period.
    usualPeriod: readPeriod && (() => ({})),
  });
  return list;
}

function postloginPeriod(area: string): () => Promise<GivenPeriod> {
  const [bank, global] = [inject(BankParameters), inject(GlobalServices)];
  return async () => {
    const parameters: ParameterMap = await global.getPostlogin().catch(() => bank.postlogin());
    return givenPeriod(parameters, `POSTLOGIN.${area}`);
  };
}

/** The list's period as query parameters of the older services. */
export const periodQuery = ({ dataIniziale, dataFinale }: ListPeriod) => ({
  dataIniziale: dataIniziale?.replaceAll('-', '/'),
  dataFinale: dataFinale?.replaceAll('-', '/'),
});

/** Makes a balance from the single amount that the older services send; null without an amount. */
export function legacySaldo(amount: string | number | null | undefined): Saldo | null {
  const saldo = Number(amount);
  return amount == null || amount === ''
    ? null
    : { divisa: 'EUR', saldoDisponibile: saldo, saldoContabile: saldo };
}
