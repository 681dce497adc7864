import { serverResultToArray } from '@/core/utility/lists';

export interface StepItem {
  /** "TEL" is a phone number to enter. All other types are texts to read. */
  readonly type: string;
  readonly value?: string | null;
  /** For a phone number: the name of the field in the request, and its label. */
  readonly name?: string;
  readonly label?: string;
  readonly required?: boolean | string | null;
  readonly minLength?: number | null;
  readonly maxLength?: number | null;
}

/** What the customer must read, enter and accept. */
export interface ServiceStep {
  readonly stepInfo?: {
    readonly items?: StepItem | readonly StepItem[] | null;
    /** "true" if the customer must tick a checkbox. */
    readonly accettazione?: string | null;
    /** Label of the checkbox. */
    readonly accettazioneErrorMsg?: string | null;
  } | null;
}

export const itemsOf = (step: ServiceStep | undefined): readonly StepItem[] =>
  serverResultToArray(step?.stepInfo?.items);

/** Differences between the switches of a card's services. */
export interface ServiceSwitch {
  readonly servizio: string;
  readonly attivazione: 'true' | 'false';
  readonly wizardName: string;
  /** Text keys of the title, the row on the summary, the form's button and an additional text on the outcome page. */
  readonly label: string;
  readonly switched: string;
  readonly okLabel?: string;
  readonly done?: string;
  /**
   * The form shows the service's parameters, and its button creates the request. Otherwise the request is created when
   * the screen opens, and the form shows the texts and fields in the response.
   */
  readonly hasParameters?: boolean;
  /** There is nothing to fill in, so the screen opens with the summary. */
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

/** The switches of all services, each by the name of its screen. */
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

/** State of the screen that switches a service on or off. Undefined if the service has none. */
export function switchFor(servizio: string, attivazione: 'true' | 'false'): SwitchState | undefined {
  const states = Object.keys(SWITCHES) as SwitchState[];
  return states.find(
    (state) => SWITCHES[state].servizio === servizio && SWITCHES[state].attivazione === attivazione,
  );
}
