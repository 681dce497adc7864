import { stateName } from '@/core/navigation/navigation';
import type { StateName } from '@/core/navigation/states';
import { Parameter, ParameterMap, bool, readParameters } from '@/core/session/parameters';

/** Time deposits come as two products, which share their screens. The bank uses different names for each. */
const STANDARD = {
  /** Text key prefix. */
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
  /** Key of the product's detail view. */
  view: 'TIMEDEPOSIT',
  /** The list can be filtered by state. */
  hasStateFilter: true,
  /** Shows the price list's penalty rate even if the bank doesn't allow ending a deposit early. */
  tellsEarlyRate: false,
  /** Parameters of the bank that switch something on or off. */
  switches: {
    saldoVisible: 'DEFAULT.TIMEDEPOSITACQUISTO_SALDO_DISPONIBILE',
    checkVincolo: 'TIMEDEPOSITIACQUISTO.CHECK_VINCOLO',
    vediLog: 'TIMEDEPOSITINFO.LOG',
    pianoCedole: 'TIMEDEPOSIT.PIANOCEDOLE',
    nascondiPenale: 'TIMEDEPOSITACQUISTO.NASCONDI_PENALE',
    bloccaEstinzioneAnt: 'TIMEDEPOSITACQUISTO.BLOCCA_ESTINZIONE_ANT',
    stampaDettaglio: 'TIMEDEPOSITINFO_STAMPADETTAGLIO',
  },
  /** Prefix of the parameters with the default periods of the list. */
  periods: 'DEFAULT.TIMEDEPOSITINFO',
  /** Parameter with the states that the list can be filtered by. */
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
  // The bank spells it without the last "T".
  periods: 'DEFAULT.TIMEDEPOSITINFOCA',
  stati: 'TIMEDEPOSITINFOCAT_STATI_FILTRO',
} as const;

export const PRODUCTS = [STANDARD, CAT] as const;
export type DepositProduct = (typeof PRODUCTS)[number];

/** Product of the screen that is being created. */
export function currentProduct(): DepositProduct {
  const ofCat: readonly StateName[] = Object.values(CAT.states);
  return ofCat.includes(stateName()) ? CAT : STANDARD;
}

export type DepositSwitches = Readonly<Record<SwitchName, boolean>>;

export function readSwitches({ switches }: DepositProduct, parametri: ParameterMap = {}): DepositSwitches {
  const table = Object.entries(switches).map(([name, key]) => [name, bool(key)]);
  return readParameters(Object.fromEntries(table) as Record<SwitchName, Parameter<boolean>>, parametri);
}
