import type { Rapporto } from '@/core/session/types';
import { ProfiloADV, extractAdeguataVerifica } from './adeguata-verifica';

const account = (id: number, servizio = 1): Rapporto => ({
  id,
  servizio,
  intestazione: `Holder ${id}`,
  numeroConto: '',
});
const adv = (codiceRapporto: unknown, giorniResidui?: number | null, name?: string) =>
  ({
    codiceRapporto,
    giorniResidui,
    abilitato: true,
    iban: 'IT1',
    codiceRapportoFormattatoPerTipo: name,
  }) as never;

/** The listed accounts, as one text each. */
function listed(rapporti: ProfiloADV['rapporti'], rapportiADV: never[]): string[] {
  const { ContiCorrenti, TitoliFondi } = extractAdeguataVerifica({
    rapporti,
    adeguataVerificaRapporti: { rapportiADV },
  });
  const text = ({ conto, intestatario, giorniResidui }: (typeof ContiCorrenti)[number]) =>
    `${conto} ${intestatario} ${giorniResidui}`;
  return [...ContiCorrenti.map(text), ...TitoliFondi.map((row) => `titoli ${text(row)}`)];
}

it.each<[string, Rapporto[], never[], string[]]>([
  [
    'accounts with 0 or null days left, but not with negative or missing days',
    [account(1)],
    [adv(1, 0), adv(1, null), adv(1, -1), adv(1)],
    ['IT1 Holder 1 0', 'IT1 Holder 1 null'],
  ],
  [
    'securities accounts separately, and no deposits',
    [account(1, 12), account(2, 4)],
    [adv(1, 3), adv(2, 3)],
    ['titoli IT1 Holder 1 3'],
  ],
  [
    'accounts in the order of the profile',
    [account(2), account(1)],
    [adv(1, 5), adv(2, 6)],
    ['IT1 Holder 2 6', 'IT1 Holder 1 5'],
  ],
  ['no account whose id matches only as a text', [account(123)], [adv('123', 5)], []],
  [
    'account and holder from the formatted name',
    [account(1)],
    [adv(1, 5, 'C/C 7: ROSSI')],
    ['C/C 7 ROSSI 5'],
  ],
  [
    'IBAN and holder if the formatted name is empty or has more parts',
    [account(1)],
    [adv(1, 5, 'A: B: C'), adv(1, 6, '')],
    ['IT1 Holder 1 5', 'IT1 Holder 1 6'],
  ],
])('lists %s', (_, rapporti, entries, expected) => {
  expect(listed(rapporti, entries)).toEqual(expected);
});

it.each([[undefined], [null]])(
  'lists no account if the profile has %s instead of the list',
  (adeguataVerificaRapporti) => {
    const nothing = { disabilitaRapporti: false, ContiCorrenti: [], TitoliFondi: [] };
    expect(extractAdeguataVerifica({ rapporti: [account(1)], adeguataVerificaRapporti })).toEqual(nothing);
  },
);
