/*
 * Gives the three token requests, two GET and one POST, the same demo entry `hand-off-token`.
 */
import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
GET    WEB_COLLABORATION_TOKEN ~/webcollaboration/token hand-off-token
GET    FIRMA_DOCUMENTI_TOKEN ~/firmadocumenti/token hand-off-token
POST   VENDITA_PRODOTTI_TOKEN ~/venditaprodotti/token hand-off-token
`,
};
