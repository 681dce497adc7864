import { serverResultToArray } from '@/core/utility/lists';

export interface StepItem {
  /** "TEL" is a telephone number to type, all others are texts to read. */
  readonly type: string;
  readonly value?: string | null;
  /** Of a number: what the bank calls it, and what the customer reads. */
  readonly name?: string;
  readonly label?: string;
  readonly required?: boolean | string | null;
  readonly minLength?: number | null;
  readonly maxLength?: number | null;
}

/** What the bank wants read, typed and ticked. */
export interface ServiceStep {
  readonly stepInfo?: {
    readonly items?: StepItem | readonly StepItem[] | null;
    /** "true": there is a box to tick. */
    readonly accettazione?: string | null;
    /** Beside it. */
    readonly accettazioneErrorMsg?: string | null;
  } | null;
}

export const itemsOf = (step: ServiceStep | undefined): readonly StepItem[] =>
  serverResultToArray(step?.stepInfo?.items);

/** All in which the switches of a card's services differ. */
export interface ServiceSwitch {
  readonly servizio: string;
  readonly attivazione: 'true' | 'false';
  readonly wizardName: string;
  /** Text keys: the title, what is switched, the button of the form and what the outcome says besides. */
  readonly label: string;
  readonly switched: string;
  readonly okLabel?: string;
  readonly done?: string;
  /** The form shows parameters, and its button makes the request. Otherwise the request is made first, and shows there. */
  readonly hasParameters?: boolean;
  /** There is nothing to fill in. */
  readonly isPlain?: boolean;
  readonly confirmation: (
    request: ServiceStep,
    idRichiesta: string | number,
    given: { readonly numbers: object; readonly accettazione: boolean },
  ) => object;
}

const TEXTS = 'cartaconto.statoservizi';

const SMS_ALERT = {
  servizio: 'SMSALERT',
  label: `${TEXTS}.alertMovimenti`,
  switched: `${TEXTS}.attivaAlertMovimenti`,
};
const STATEMENT: Omit<ServiceSwitch, 'attivazione' | 'wizardName'> = {
  servizio: 'ESTRATTOCONTO',
  label: `${TEXTS}.gestioneEConline`,
  switched: `${TEXTS}.gestioneEConline`,
  hasParameters: true,
  confirmation: ({ stepInfo }, _, { accettazione }) =>
    stepInfo?.accettazione === 'true' ? { accettazione } : {},
};

/** By the state that shows it. */
export const SWITCHES = {
  'logged.cartaconto.statoservizi.attivasmsalert': {
    ...SMS_ALERT,
    attivazione: 'true',
    wizardName: 'attivaSmsAlertCartaContoWz',
    confirmation: (_request, _id, { numbers }) => numbers,
  },
  'logged.cartaconto.statoservizi.disattivasmsalert': {
    ...SMS_ALERT,
    attivazione: 'false',
    wizardName: 'disattivaSmsAlertCartaContoWz',
    done: `${TEXTS}.servizioAlertSmsDisattivato`,
    isPlain: true,
    confirmation: ({ stepInfo }, idRichiesta) => ({
      attivazione: 'false',
      servizio: 'SMSALERT',
      idRichiesta,
      stepInfo,
    }),
  },
  'logged.cartaconto.statoservizi.attivaestrattoconto': {
    ...STATEMENT,
    attivazione: 'true',
    wizardName: 'attivaEstrattoContoCartaContoWz',
  },
  'logged.cartaconto.statoservizi.disattivaestrattoconto': {
    ...STATEMENT,
    attivazione: 'false',
    wizardName: 'disattivaEstrattoContoCartaContoWz',
    okLabel: 'generic.step1.revoca',
  },
} satisfies Readonly<Record<string, ServiceSwitch>>;

export type SwitchState = keyof typeof SWITCHES;

/** The state that switches a service on or off. Not every service has one. */
export function switchFor(servizio: string, attivazione: 'true' | 'false'): SwitchState | undefined {
  const states = Object.keys(SWITCHES) as SwitchState[];
  return states.find(
    (state) => SWITCHES[state].servizio === servizio && SWITCHES[state].attivazione === attivazione,
  );
}
