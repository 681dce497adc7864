/*
 * Plays the end of a consent in two steps: the check notes the organization under ASKED, and the
 * approval adds it to ENDED. The list then leaves out the organizations that have ended.
 */
import type { DemoPart } from '@/demo/demo-part';
import type { Consenso } from './maschera-consensi-services';

const ASKED = 'consensi.daDisabilitare';
const ENDED = 'consensi.disabilitati';

export const demo: DemoPart = {
  answer: ({ url, body }, answer, { notes }) => {
    const ended = (notes.get(ENDED) ?? []) as readonly string[];
    if (url.endsWith('/gestioneconsensipsd2/controllo')) {
      notes.set(ASKED, (body as Consenso).organizationName);
    } else if (url.includes('/GESTIONECONSENSIPSD2/autorizza/')) {
      notes.set(ENDED, [...ended, notes.get(ASKED)]);
    } else if (url.endsWith('/gestioneconsensipsd2/consensi')) {
      const { consensi } = answer as { readonly consensi: readonly Consenso[] };
      // Compares names, so all consents of one organization disappear together.
      return { consensi: consensi.filter(({ organizationName }) => !ended.includes(organizationName)) };
    }
    return undefined;
  },
};
