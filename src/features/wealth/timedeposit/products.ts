import { stateName } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { Parameter, ParameterMap, bool, readParameters } from '@/core/session/parameters';

/** The customer buys and keeps time deposits of two products, on the same screens. The bank names each its own way. */
const STANDARD = {
  /** Where the texts stand. */
  texts: 'timedeposit',
  path: '/timedeposit',
  states: {
    acquisto: 'logged.timedeposit',
    elenco: 'logged.timedeposit.elenco',
    estinzione: 'logged.timedeposit.estinzione',
  },
  wizards: { acquisto: 'timeDepositWz', estinzione: 'timeDepositEstinzioneWz' },
  /** Function codes. */
  codes: { acquisto: 'TIMEDEPOSITIACQUISTO', estinzione: 'TIMEDEPOSITIACQUISTO_ANNULLO' },
  /** Of its view among the movements. */
  view: 'TIMEDEPOSIT',
  /** The list can be narrowed to a state. */
  hasStateFilter: true,
  /** A price list tells the rate of ending early even where the bank allows none. */
  tellsEarlyRate: false,
  /** Parameters that are on or off. */
  switches: {
    saldoVisible: 'DEFAULT.TIMEDEPOSITACQUISTO_SALDO_DISPONIBILE',
    checkVincolo: 'TIMEDEPOSITIACQUISTO.CHECK_VINCOLO',
    vediLog: 'TIMEDEPOSITINFO.LOG',
    pianoCedole: 'TIMEDEPOSIT.PIANOCEDOLE',
    nascondiPenale: 'TIMEDEPOSITACQUISTO.NASCONDI_PENALE',
    bloccaEstinzioneAnt: 'TIMEDEPOSITACQUISTO.BLOCCA_ESTINZIONE_ANT',
    stampaDettaglio: 'TIMEDEPOSITINFO_STAMPADETTAGLIO',
  },
  /** Begins the parameters of the periods that the list shows at first. */
  periods: 'DEFAULT.TIMEDEPOSITINFO',
  /** Parameter with the states to narrow the list to. */
  stati: 'TIMEDEPOSITINFO_STATI_FILTRO',
} as const;

type SwitchName = keyof (typeof STANDARD)['switches'];

const CAT = {
  texts: 'timedepositcat',
  path: '/timedepositcat',
  states: {
    acquisto: 'logged.timedepositcat',
    elenco: 'logged.timedepositcat.elenco',
    estinzione: 'logged.timedepositcat.estinzione',
  },
  wizards: { acquisto: 'timeDepositcatWz', estinzione: 'timeDepositcatEstinzioneWz' },
  codes: { acquisto: 'TIMEDEPOSITACQUISTOCAT', estinzione: 'TIMEDEPOSITACQUISTOCAT_ANNULLO' },
  view: 'TIMEDEPOSITCAT',
  hasStateFilter: false,
  tellsEarlyRate: true,
  switches: {
    saldoVisible: 'DEFAULT.TIMEDEPOSITACQUISTOCAT_SALDO_DISPONIBILE',
    checkVincolo: 'TIMEDEPOSITIACQUISTOCAT.CHECK_VINCOLO',
    vediLog: 'TIMEDEPOSITINFOCAT.LOG',
    pianoCedole: 'TIMEDEPOSITCAT.PIANOCEDOLE',
    nascondiPenale: 'TIMEDEPOSITACQUISTOCAT.NASCONDI_PENALE',
    bloccaEstinzioneAnt: 'TIMEDEPOSITACQUISTOCAT.BLOCCA_ESTINZIONE_ANT',
    stampaDettaglio: 'TIMEDEPOSITINFOCAT_STAMPADETTAGLIO',
  },
  // The bank spells this one so.
  periods: 'DEFAULT.TIMEDEPOSITINFOCA',
  stati: 'TIMEDEPOSITINFOCAT_STATI_FILTRO',
} as const;

export const PRODUCTS = [STANDARD, CAT] as const;
export type DepositProduct = (typeof PRODUCTS)[number];

/** That of the screen which is being created. */
export function currentProduct(): DepositProduct {
  const ofCat: readonly StateName[] = Object.values(CAT.states);
  return ofCat.includes(stateName()) ? CAT : STANDARD;
}

export type DepositSwitches = Readonly<Record<SwitchName, boolean>>;

export function readSwitches({ switches }: DepositProduct, parametri: ParameterMap = {}): DepositSwitches {
  const table = Object.entries(switches).map(([name, key]) => [name, bool(key)]);
  return readParameters(Object.fromEntries(table) as Record<SwitchName, Parameter<boolean>>, parametri);
}
