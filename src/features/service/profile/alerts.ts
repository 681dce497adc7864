/** How an alert may come. */
interface AlertChannel {
  /** The customer may switch it. */
  readonly enabled: boolean;
  readonly selected: boolean;
}

type AlertCodes = Readonly<Partial<Record<'funzioneQvd' | 'funzioneSmsAlert', string | null>>>;

/** What the bank writes about, and how. */
export interface BankAlert extends AlertCodes {
  readonly codiceArea: string;
  /** None when the alert cannot come in this way. */
  readonly sms?: AlertChannel | null;
  readonly email?: AlertChannel | null;
}

export interface AlertSettings {
  readonly email?: string | null;
  readonly cellulare?: string | null;
  readonly mostraCellulare?: boolean;
  readonly notifiche: readonly BankAlert[];
  /** Those that may pay for the service. */
  readonly rapportiAddebito?: readonly number[] | null;
  readonly contoAddebito?: number | null;
  /** Whether the alerts of an account are on, by its id. */
  readonly rapporti?: Readonly<Record<string, boolean>> | null;
}

/** As the customer wants it. */
export interface AlertChoice {
  readonly alert: BankAlert;
  readonly sms: boolean;
  readonly email: boolean;
}

interface AlertGroup {
  /** Where its texts stand: `label` and one for each code. */
  readonly texts: string;
  /** None for all that have no other group. */
  readonly areas?: readonly string[];
  /** Holds the code that the alert is named by. */
  readonly code: keyof AlertCodes;
}

const TEXTS = 'profilo.notifiche.form';
const GROUPS: readonly AlertGroup[] = [
  { texts: `${TEXTS}.notificheHBNet`, areas: ['HB NET'], code: 'funzioneQvd' },
  { texts: `${TEXTS}.notificheCCSaldo`, areas: ['C/C SALD'], code: 'funzioneSmsAlert' },
  {
    texts: `${TEXTS}.notificheCDPagamCDPrelCDRicar`,
    areas: ['CD PAGAM', 'CD PREL', 'CD RICAR'],
    code: 'funzioneSmsAlert',
  },
  { texts: `${TEXTS}.notificheGenerici`, code: 'funzioneSmsAlert' },
];

/** The alerts by what they are about; groups without any are left out. */
export function groupAlerts(alerts: readonly BankAlert[] | null | undefined) {
  const groupOf = ({ codiceArea }: BankAlert) =>
    GROUPS.find(({ areas }) => !areas || areas.includes(codiceArea));
  return GROUPS.map((group) => ({
    label: `${group.texts}.label`,
    alerts: (alerts ?? [])
      .filter((alert) => groupOf(alert) === group)
      .map((alert) => ({ alert, code: alert[group.code] ?? '', texts: group.texts })),
  })).filter((group) => group.alerts.length);
}

const switched = (channel: AlertChannel | null | undefined, selected: boolean) =>
  channel?.enabled ? { ...channel, selected } : channel;

/** The settings to send back: what was read, under what the customer has chosen. */
export function changedAlerts(
  settings: AlertSettings,
  choices: readonly AlertChoice[],
  rapporti: Readonly<Record<string, boolean>>,
  contoAddebito: number,
): AlertSettings {
  return {
    ...settings,
    notifiche: choices.map(({ alert, sms, email }) => ({
      ...alert,
      sms: switched(alert.sms, sms),
      email: switched(alert.email, email),
    })),
    rapporti,
    rapportiAddebito: [contoAddebito],
    contoAddebito,
  };
}
