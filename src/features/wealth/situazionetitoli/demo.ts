import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  answers: [{ method: 'GET', url: /\/situazionetitoli\/rapporti\/(\d+)/, mock: 'situazionetitoli-$1' }],
  rules: `
GET    SITUAZIONETITOLI_RAPPORTI hbws/situazionetitoli/rapporti dossier-rapporti
`,
};
