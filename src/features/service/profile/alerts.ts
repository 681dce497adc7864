/** A way to receive an alert, such as e-mail. */
interface AlertChannel {
  /** The customer may switch the channel on and off. */
  readonly enabled: boolean;
  readonly selected: boolean;
}

type AlertCodes = Readonly<Partial<Record<'funzioneQvd' | 'funzioneSmsAlert', string | null>>>;

/** An event that the bank sends alerts about, and the channels for it. */
export interface BankAlert extends AlertCodes {
  readonly codiceArea: string;
  /** Null or missing if the alert isn't available on this channel. */
  readonly sms?: AlertChannel | null;
  readonly email?: AlertChannel | null;
}

export interface AlertSettings {
  readonly email?: string | null;
  readonly cellulare?: string | null;
  readonly mostraCellulare?: boolean;
  readonly notifiche: readonly BankAlert[];
  /** Ids of the accounts that may pay for the service. */
  readonly rapportiAddebito?: readonly number[] | null;
  readonly contoAddebito?: number | null;
  /** Whether alerts are on, by account id. */
  readonly rapporti?: Readonly<Record<string, boolean>> | null;
}

/** The channels that the customer has chosen for an alert. */
export interface AlertChoice {
  readonly alert: BankAlert;
  readonly sms: boolean;
  readonly email: boolean;
}

interface AlertGroup {
  /** Prefix of the text keys: `label`, and one key for each code. */
  readonly texts: string;
  /** If missing, the group takes all alerts that belong to no other group. */
  readonly areas?: readonly string[];
  /** Field with the code that names the alert. */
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

/** Alerts grouped by subject. Groups without alerts are left out. */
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

/** The settings to save: the loaded settings with the customer's changes. */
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
