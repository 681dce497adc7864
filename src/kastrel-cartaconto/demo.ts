import type { DemoPart } from '../kastrel-domain-model/demo/demo-part';

export const demo: DemoPart = {
  rules: `
GET    CARTACONTOMODIFICAEMAIL_CARTE hbws/cartacontomodificaemail/carte cartacontomodificaemail-carte
GET    CARTACONTOMODIFICAEMAIL_GET_RICHIESTA hbws/cartacontomodificaemail/richieste/(.+) cartacontomodificaemail-get-richiesta
GET    SSO_GET_AUTH hbws/auth sso-get-auth
`,
};
