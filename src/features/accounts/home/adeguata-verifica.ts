import type { ProfiloUtente, Rapporto } from '@/core/session/types';

interface RapportoADV {
  readonly codiceRapporto: number;
  /** Whether the account still works. */
  readonly abilitato: boolean;
  /** The account and its holder, separated by ": ". */
  readonly codiceRapportoFormattatoPerTipo?: string | null;
  /** Days until the bank blocks the account's orders. */
  readonly giorniResidui?: number | null;
  readonly iban?: string | null;
}

export interface ProfiloADV extends Pick<ProfiloUtente, 'rapporti'> {
  readonly adeguataVerificaRapporti?: {
    readonly rapportiADV: readonly RapportoADV[];
    /** The bank disables accounts when their days have passed, so the list shows which still work. */
    readonly disabilitaRapporti?: boolean;
  } | null;
}

/** An account for which the bank needs more data about the customer. */
export interface ContoADV {
  readonly conto?: string | null;
  readonly intestatario: string;
  readonly abilitato: boolean;
  readonly giorniResidui?: number | null;
}

export interface AdeguataVerifica {
  readonly disabilitaRapporti: boolean;
  readonly ContiCorrenti: readonly ContoADV[];
  readonly TitoliFondi: readonly ContoADV[];
}

/** Accounts for which the customer must complete their data by law, in the order of the profile. */
export function extractAdeguataVerifica({
  rapporti = [],
  adeguataVerificaRapporti,
}: ProfiloADV): AdeguataVerifica {
  const { rapportiADV = [], disabilitaRapporti } = adeguataVerificaRapporti ?? {};
  const rows = (servizio: number) =>
    rapporti
      .filter((rapporto) => rapporto.servizio === servizio)
      .flatMap((rapporto) =>
        rapportiADV
          // `null >= 0` is true, so null counts like 0 days. Accounts with negative or undefined days are left out.
          .filter((adv) => adv.codiceRapporto === rapporto.id && adv.giorniResidui! >= 0)
          .map((adv) => row(adv, rapporto)),
      );
  return { disabilitaRapporti: disabilitaRapporti === true, ContiCorrenti: rows(1), TitoliFondi: rows(12) };
}

function row({ codiceRapportoFormattatoPerTipo, iban, ...adv }: RapportoADV, rapporto: Rapporto): ContoADV {
  const [conto, intestatario, ...more] = codiceRapportoFormattatoPerTipo?.split(': ') ?? [];
  const names =
    intestatario !== undefined && !more.length
      ? { conto, intestatario }
      : { conto: iban, intestatario: rapporto.intestazione };
  return { ...names, abilitato: adv.abilitato, giorniResidui: adv.giorniResidui };
}
