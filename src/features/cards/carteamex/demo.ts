import type { DemoPart } from '@/demo/demo-part';

export const demo: DemoPart = {
  rules: `
GET    CARTEAMEX_PARAMETRI ~/carteamex/parametri carteamex-parametri
GET    CARTEAMEX_CAMBIORAPPORTO ~/carteamex/cambioRapporto riscontro
POST   CARTEAMEX_PROCEDI ~/carteamex/procedi carteamex-procedi
`,
};
