/*
 * Names the demo answers for reading and posting to bloccoUtenza.
 */
import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
GET    BLOCCO_UTENZA_AUTH ~/profili/bloccoUtenza auth-info
POST   BLOCCO_UTENZA ~/profili/bloccoUtenza autorizza
`,
};
