/*
 * Checks both directions of the alert settings: grouping the loaded alerts for display, and
 * merging the customer's choices back into the settings to save.
 */
import { BankAlert, changedAlerts, groupAlerts } from './alerts';

const alert = (codiceArea: string, code: string, enabled = true, selected = true): BankAlert => ({
  codiceArea,
  funzioneQvd: `hb-${code}`,
  funzioneSmsAlert: `sms-${code}`,
  sms: { enabled, selected },
  email: { enabled: true, selected: false },
});

it('groups alerts by area, and names each by the code that its group uses', () => {
  // The areas are mixed on purpose: groups follow their fixed order, alerts keep theirs within a
  // group, and the unknown "NEW AREA" falls into the last group.
  const alerts = [
    alert('NEW AREA', '1'),
    alert('CD PREL', '2'),
    alert('HB NET', '3'),
    alert('CD PAGAM', '4'),
    alert('HB NET', '5'),
  ];
  // A label ends in the group's name and `.label`, so the second part from the end identifies the
  // group.
  const groups = groupAlerts(alerts).map((group) => [
    group.label.split('.').at(-2),
    ...group.alerts.map(({ code }) => code),
  ]);
  expect(groups).toEqual([
    ['notificheHBNet', 'hb-3', 'hb-5'],
    ['notificheCDPagamCDPrelCDRicar', 'sms-2', 'sms-4'],
    ['notificheGenerici', 'sms-1'],
  ]);
});

it.each([
  ['an alert that the customer has switched off', true, true, false, false],
  ['an alert that the customer has switched on', true, false, true, true],
  ['an alert unchanged if the bank has locked it', false, true, false, true],
])('sends %s', (_, enabled, before, chosen, sent) => {
  const one = alert('HB NET', '1', enabled, before);
  const settings = {
    email: 'livia@example.com',
    soglia: 50,
    notifiche: [one],
    rapportiAddebito: [1, 2],
    contoAddebito: 1,
    rapporti: { 1: true, 9: true },
  };
  // The account map is replaced, not merged, so account 9 disappears. The chosen account 2 becomes
  // the only one in `rapportiAddebito`.
  expect(changedAlerts(settings, [{ alert: one, sms: chosen, email: true }], { 1: false }, 2)).toEqual({
    email: 'livia@example.com',
    soglia: 50,
    notifiche: [{ ...one, sms: { enabled, selected: sent }, email: { enabled: true, selected: true } }],
    rapportiAddebito: [2],
    contoAddebito: 2,
    rapporti: { 1: false },
  });
});
