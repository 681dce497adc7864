import { detailRowFactory } from '@/domain/movement-detail/detail-row-factory';
import type { DetailRow } from '@/kit/elements/rows/detail-rows';
import { Member, labelOf } from './vix';

const row = detailRowFactory('vix.account.riepilogo');
const heading = (label: string) => row(label, null, 'text', { heading: true });

/** `account` is the account that the service credits and debits. */
export function memberRows(member: Member, account = labelOf(member.rapporto)): readonly DetailRow[] {
  const { intestatario, displayName, cellulare, codiceFiscale } = member;
  return [
    heading('intestatarioInternetBanking'),
    row('intestatario', intestatario, 'text', { dash: true }),
    heading('datiP2P'),
    row('nickname', displayName, 'text', { dash: true }),
    row('cellulare', cellulare, 'text', { dash: true }),
    row('codiceFiscale', codiceFiscale, 'text', { dash: true }),
    row('rapporto', account, 'account', { dash: true }),
  ];
}
