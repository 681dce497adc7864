import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  answers: [{ method: 'GET', url: /\/titoliscadenza\/rapporti\/(\d+)/, mock: 'titoli-in-scadenza-$1' }],
  rules: `
GET    TITOLI_IN_SCADENZA_RAPPORTI hbws/titoliscadenza/rapporti dossier-rapporti
`,
};
