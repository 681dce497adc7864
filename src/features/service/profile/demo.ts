import type { DemoPart } from '@/demo/demo-part';

/** Name of the visit's note with the customer's changes to their accounts, by account id. */
export const ACCOUNTS = 'rapporti';

/** The response, with the customer's changes to each account in it. */
function rename(answer: unknown, accounts: ReadonlyMap<unknown, object>): unknown {
  if (Array.isArray(answer)) return answer.map((one) => rename(one, accounts));
  if (typeof answer !== 'object' || !answer || answer instanceof ArrayBuffer) return answer;
  const fields = Object.entries(answer).map(([name, value]) => [name, rename(value, accounts)]);
  const isAccount = 'numeroConto' in answer && 'id' in answer;
  return { ...Object.fromEntries(fields), ...(isAccount && accounts.get(answer.id)) };
}

export const demo: DemoPart = {
  rules: `
GET    PROFILI_DATI_COMPLETI ~/profili/daticompleti profili-daticompleti
GET    PROFILI_DATI_PERSONALI_PARAMETRI ~/profili/datipersonali/parametri profili-datipersonali-parametri
GET    PROFILI_ELENCO_CREDENZIALI ~/profili/elencocredenziali profili-elencocredenziali
GET    PROFILI_INFO_AUTENTICAZIONE ~/profili/(.+)/infoAutenticazione bonifico-sepa-auth
POST   PROFILI_CAMBIO_CREDENZIALE ~/profili/(.+)/cambioCredenziale autorizza
GET    PROFILI_LIMITI_PARAMETRI ~/limiti/parametri profili-limiti-parametri
GET    PROFILI_LIMITI ~/limiti profili-limiti
POST   PROFILI_LIMITI_AUTORIZZA ~/autenticazione/dispo/LIMITIOPERATIVIDISPO/operazioneAutenticata profili-limiti-autorizza
GET    PROFILI_NOTIFICHE ~/notifiche profili-notifiche
GET    PROFILO_RAPPORTI_PREDEFINITI ~/rapporti/predefiniti profilo-rapporti-predefiniti
`,
  answers: [{ method: 'GET', url: /\/autenticazione-parziale\/policies\/.*\/(\w+) /, mock: 'policies-$1' }],
  answer: async (request, answer, visit) => {
    const { profileAnswer } = await import('./demo-profile');
    return profileAnswer(request, answer, visit);
  },
  retell: (answer, notes) => {
    const accounts = notes.get(ACCOUNTS) as ReadonlyMap<unknown, object> | undefined;
    return accounts && rename(answer, accounts);
  },
};
