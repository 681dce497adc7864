import type { TranslateService } from '@ngx-translate/core';
import { toDay, today } from '@/core/formats/dates';
import { translate } from '@/core/utility/utility';
import type { SelectOption } from '@/kit/fields/select/core-select';
import type { ListPeriod } from '@/kit/list/list-criteria';
import type { ParametriDocumenti } from './documenti-services';
import { LinkedAccount, filterRapportiPerLegame, getCategorieDaiRapportiAbilitati } from './linked-accounts';

const TEXTS = 'documenti.form';
const CURRENT_ACCOUNTS = 1;
const CARDS = 16;

export const COMUNICAZIONI = 'COMUNICAZIONI';
/** Deposits in the night safe: they belong to no account. */
const BUSTA_DI_CASSA = 'BDC';

export type SearchType = 'RAPPORTO' | 'NDG';

export interface ArchiveAccount extends SelectOption, LinkedAccount {
  readonly id: number;
}

/** Accounts of one kind. */
export interface AccountCategory extends SelectOption {
  readonly accounts: readonly ArchiveAccount[];
}

/** A kind of documents in the archive, and how to search it. */
export interface ArchiveKind extends SelectOption {
  readonly id: string;
  readonly period: ListPeriod;
  /** If empty, the search always covers all accounts of the customer. */
  readonly searchTypes: readonly SearchType[];
  readonly categories: readonly AccountCategory[];
}

/** Text of a category. The server sends its code with one digit or two. */
export function categoryText(code: number | string, language: TranslateService): string {
  const key = `${code}`.padStart(2, '0');
  return translate(language, `${TEXTS}.categoria.values.${key}`, `${code}`);
}

/** The kinds of documents that the bank offers to the customer, in the bank's order. */
export function archiveKinds(
  parameters: ParametriDocumenti,
  accounts: readonly ArchiveAccount[],
  language: TranslateService,
): readonly ArchiveKind[] {
  const { comunicazioniInfoTipoEstrazioni, rapportiCartaContoDaEscludere } = parameters;

  const categories = (patterns: readonly string[] | null | undefined) =>
    getCategorieDaiRapportiAbilitati(accounts, [CARDS])
      .map((code): AccountCategory => ({
        id: code,
        label: categoryText(code, language),
        accounts: filterRapportiPerLegame(
          accounts.filter(({ servizio }) => servizio === code),
          patterns,
          (code === CURRENT_ACCOUNTS && rapportiCartaContoDaEscludere) || [],
        ),
      }))
      .filter((category) => category.accounts.length);

  const kind = (id: string, name: 'comunicazioniInfo' | 'firmaBio'): ArchiveKind => ({
    id,
    label: translate(language, `${TEXTS}.tipologia.values.${id}`, id),
    period: {
      dataIniziale: toDay(parameters[`${name}DataIniziale`]) ?? today(),
      dataFinale: toDay(parameters[`${name}DataFinale`]) ?? today(),
    },
    searchTypes: id === BUSTA_DI_CASSA ? [] : ((comunicazioniInfoTipoEstrazioni ?? []) as SearchType[]),
    categories: categories(parameters[`${name}LegamiCollRapporti`]),
  });

  const documents = (parameters.flagAbilitazioneDocumenti && parameters.tabVisibili) || [];
  return [
    ...(parameters.flagAbilitazioneComunicazioni ? [kind(COMUNICAZIONI, 'comunicazioniInfo')] : []),
    ...documents.map((code) => kind(code === 'CONTABILI' ? BUSTA_DI_CASSA : code, 'firmaBio')),
  ];
}
