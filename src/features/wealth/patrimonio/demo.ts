import type { DemoPart } from '@/demo/demo-part';
import type { PosizioneGlobale } from './posizione-globale';

/** Figures of the home page's chart "Situazione patrimoniale". */
interface ChartData {
  readonly beni: { readonly data: readonly { readonly label: string }[] };
}

export const demo: DemoPart = {
  // Payments of this visit change the balances, so their total must be calculated again.
  answer: async ({ url }, answer, { read }) => {
    const isChart = url.endsWith('/beniDebiti/getChartData');
    if (!isChart && !url.endsWith('/posizioneGlobale')) return undefined;
    const position = (await read('posizione-globale')) as PosizioneGlobale;
    const rapporti = position['liquidita']?.rapporti ?? [];
    const saldoTotale = rapporti.reduce((sum, { saldo }) => sum + Math.round((saldo ?? 0) * 100), 0) / 100;
    if (!isChart) return { ...position, liquidita: { ...position['liquidita'], saldoTotale } };
    const { beni, ...others } = answer as ChartData;
    const data = beni.data.map((item) => (item.label === 'Conti' ? { ...item, _value: saldoTotale } : item));
    return { ...others, beni: { data } };
  },
  rules: `
GET    POSIZIONE_GLOBALE ~/posizioneGlobale posizione-globale
`,
};
