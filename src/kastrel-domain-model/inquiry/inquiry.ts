import { inject } from '@angular/core';
import { FormGroup } from '@angular/forms';
import { ServerDate, toDay, today } from '../../kastrel-core/formats/dates';
import { GlobalServices } from '../../kastrel-core/session/global-services';
import type { ParameterMap } from '../../kastrel-core/session/parameters';
import type { Saldo } from '../../kastrel-core/session/types';
import { AccountList, AccountListKind } from '../../kastrel-kit/list/account-list';
import type { ListPeriod } from '../../kastrel-kit/list/list-criteria';
import { wayHome } from './way-home';

/** Days as servers write them; one that is missing is today. */
interface GivenPeriod {
  readonly dataIniziale?: ServerDate;
  readonly dataFinale?: ServerDate;
}

export interface InquiryKind<Subject extends object, Answer, Item, Own extends FormGroup> extends Omit<
  AccountListKind<object, Subject, Own, Answer, Item>,
  'parametri' | 'usualPeriod' | 'fields'
> {
  /** What it can be narrowed by besides its days. */
  readonly fields?: Own;
  /** The customer's accounts, cards or dossiers that the service knows. */
  readonly subjects: () => Promise<readonly Subject[]>;
  /** What a customer without any is told before he is led home: a text key. By default it tells of accounts. */
  readonly none?: string;
  /** What the list begins with; one without it has no period. */
  readonly period?: () => Promise<GivenPeriod>;
}

/**
 * What the older services tell of one of the customer's accounts, cards or dossiers. Created in a field of the screen,
 * and shown by `<inquiry-page>`:
 *
 *     protected readonly list = inquiry({
 *       texts: …,
 *       subjects: () => this.reads.list<LegacyAccount>(…),
 *       period: postloginPeriod('CARTACONTO.INFORMATIVA'),
 *       read: ({ idRapporto }, days) => this.reads.record<Movements>(…, periodQuery(days)),
 *       items: ({ movimenti }) => serverResultToArray<Movement>(movimenti),
 *     });
 *
 * Where one record comes in place of a list, it is the list's `answer`.
 */
export function inquiry<Subject extends object, Answer, Item, Own extends FormGroup = FormGroup<object>>(
  kind: InquiryKind<Subject, Answer, Item, Own>,
): AccountList<object, Subject, Own, Answer, Item> {
  const leave = wayHome();
  const list = new AccountList<object, Subject, Own, Answer, Item>({
    // What they know of is known to no newer service, which could tell its balance.
    saldo: () => null,
    ...kind,
    fields: (kind.fields ?? new FormGroup({})) as Own,
    parametri: async () => {
      const [subjects, period] = await Promise.all([kind.subjects(), kind.period?.()]);
      if (period) {
        list.criteria.begin({
          dataIniziale: toDay(period.dataIniziale) ?? today(),
          dataFinale: toDay(period.dataFinale) ?? today(),
        });
      }
      if (!subjects.length) void leave(kind.none ?? 'cartaconto.noRapportiAbilitati');
      return { rapporti: subjects.map((rapporto) => ({ rapporto })) };
    },
    // The days on show stay when another one is chosen.
    usualPeriod: kind.period && (() => ({})),
  });
  return list;
}

/** The bank says what a list begins with: `area` is "NORVEL.RICARICA". Made while the screen is created. */
export function postloginPeriod(area: string): () => Promise<GivenPeriod> {
  const global = inject(GlobalServices);
  return async () => {
    const parameters: ParameterMap = await global.getPostlogin().catch(() => ({}));
    const day = (name: string) => parameters[`POSTLOGIN.${area}.${name}`] as ServerDate;
    return { dataIniziale: day('DATA_INIZIALE'), dataFinale: day('DATA_FINALE') };
  };
}

/** The days of a list as the older services take them. */
export const periodQuery = ({ dataIniziale, dataFinale }: ListPeriod) => ({
  dataIniziale: dataIniziale?.replaceAll('-', '/'),
  dataFinale: dataFinale?.replaceAll('-', '/'),
});

/** The one amount by which they tell what an account or a card holds. */
export function legacySaldo(amount: string | number | null | undefined): Saldo | null {
  const saldo = Number(amount);
  return amount == null || amount === ''
    ? null
    : { divisa: 'EUR', saldoDisponibile: saldo, saldoContabile: saldo };
}
