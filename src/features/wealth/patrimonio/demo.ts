import type { DemoPart } from '@/demo/demo-part';
import type { PosizioneGlobale } from './posizione-globale';

export const demo: DemoPart = {
  // Payments of this visit change the balances, so their total must be calculated again.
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
