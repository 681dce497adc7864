import { accountLabel, isSameId, serverResultToArray } from '@/core/utility/lists';

type Flag = boolean | 'true' | 'false';
type Id = string | number;

interface Rapporto {
  readonly idRapporto: Id;
  readonly codiceIban: string;
  readonly alias?: string | null;
  readonly intestazione?: string;
}

/** An account as the pickers show it. */
export interface VixAccount {
  readonly id: Id;
  readonly label: string;
}

interface Offer {
  readonly rapporti?: readonly Rapporto[] | Rapporto | null;
  /** Id of the account selected at the start. */
  readonly selectedIdRapporto?: Id | null;
  readonly rapportiReadOnly?: Flag | null;
}

export const TRANSFERS = '/p2pvix/transaction';
export const TRANSFER = 'kastrel.hb.ws.p2pvix.transaction.p2PTransaction';

export interface TransferParameters extends Offer {
  readonly massimale?: string | number | null;
  readonly minLengthMessaggio?: string | number | null;
  readonly maxLengthMessaggio?: string | number | null;
}

export interface TransferRequest {
  /** Name of the contact to whom the phone number belongs. */
  readonly nome?: string;
  readonly cellulareDest?: string | null;
  readonly importo?: string | number | null;
  readonly messaggio?: string | null;
  readonly selectedIdRapporto?: Id;
  readonly commissioni?: string | number | null;
}

/** A transfer that the customer has made or received. */
export interface Transfer {
  readonly p2PTransId?: Id | null;
  readonly timestamp?: string | null;
  readonly state?: string | null;
  /** Negative if the money has left the account. */
  readonly amount?: string | number | null;
  readonly currency?: string | null;
  readonly senderAlias?: string | null;
  readonly senderNickname?: string | null;
  readonly recipientAlias?: string | null;
  readonly recipientNickname?: string | null;
  readonly rapporto?: Partial<Rapporto> | null;
}

export const MEMBERSHIP = '/p2pvix/account';
export const MEMBER = 'kastrel.hb.ws.p2pvix.account.p2PAccount';

export interface MemberParameters extends Offer {
  /** "Modifica" for a member, "Nuovo" for a customer who can join. */
  readonly stato?: string | null;
  readonly intestatario?: string | null;
  readonly cellulare?: string | null;
  readonly codiceFiscale?: string | null;
  readonly displayName?: string | null;
  readonly cellulareReadOnly?: Flag | null;
  readonly minLengthDisplayname?: string | number | null;
  readonly maxLengthDisplayname?: string | number | null;
}

/** The data with which a member is registered. */
export interface Member extends Pick<
  MemberParameters,
  'intestatario' | 'cellulare' | 'codiceFiscale' | 'displayName'
> {
  readonly rapporto?: Partial<Rapporto> | null;
}

export const labelOf = (account?: Partial<Rapporto> | null): string =>
  accountLabel({ ...account, numeroConto: account?.codiceIban });

export function accountsOf({ rapporti, selectedIdRapporto }: Offer) {
  const accounts = serverResultToArray<Rapporto>(rapporti).map((account): VixAccount => ({
    id: account.idRapporto,
    label: labelOf(account),
  }));
  const selected = accounts.findLast(({ id }) => isSameId(id, selectedIdRapporto)) ?? accounts[0] ?? null;
  return { accounts, selected };
}
