import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
GET    DEPOSITI_RISPARMIO_REPORT hbws/depositirisparmio/rapporti/(.+)/report documento.pdf
GET    DEPOSITI_RISPARMIO_MOVIMENTI hbws/depositirisparmio/rapporti/(.+)/movimenti depositi-risparmio-movimenti
GET    DEPOSITI_RISPARMIO_RAPPORTI hbws/depositirisparmio/rapporti depositi-risparmio-rapporti
`,
};
