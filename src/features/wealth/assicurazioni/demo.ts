import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
GET    ASSICURAZIONI_PARAMETRI ~/assicurazioni/parametri assicurazioni-parametri
GET    ASSICURAZIONI_DETTAGLIO ~/assicurazioni/dettaglio assicurazioni-dettaglio
`,
};
