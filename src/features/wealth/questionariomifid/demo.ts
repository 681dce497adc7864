import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
GET    QUESTIONARIOMIFID hbws/questionariomifid/rapporti/(.+)/questionario questionariomifid
GET    QUESTIONARIOMIFID_RAPPORTI hbws/questionariomifid/rapporti dossier-rapporti
`,
};
