import type { DemoPart } from '@/demo/demo-part';
import type { PosizioneGlobale } from './posizione-globale';

export const demo: DemoPart = {
  // The balances follow what is paid during the visit, and their sum follows them.
  answer: ({ url }, answer) => {
    if (!url.endsWith('/posizioneGlobale')) return undefined;
    const position = answer as PosizioneGlobale;
    const rapporti = position['liquidita']?.rapporti ?? [];
    const cents = rapporti.reduce((sum, { saldo }) => sum + Math.round((saldo ?? 0) * 100), 0);
    return { ...position, liquidita: { ...position['liquidita'], saldoTotale: cents / 100 } };
  },
  rules: `
GET    POSIZIONE_GLOBALE ~/posizioneGlobale posizione-globale
`,
};
