import { Type } from '@angular/core';
import {
  analyticsOutline,
  barChartOutline,
  briefcaseOutline,
  gitCompareOutline,
  globeOutline,
  listOutline,
  pieChartOutline,
  walletOutline,
} from 'ionicons/icons';
import type { Applicazione } from '@/domain/spending/applicazioni-services';
import { BilancioWidget } from './bilancio-widget';
import { BudgetWidget } from './budget-widget';
import { ChartWidget } from './chart-widget';
import { GestioneMovimentiWidget } from './gestione-movimenti-widget';
import {
  WidgetKind,
  confrontoTransazioniWidget,
  entrateUsciteInvestimentiWidget,
  mioPatrimonioWidget,
  posizioneGlobaleWidget,
  riepilogoSaldiWidget,
} from './widget-charts';

interface Application {
  readonly icon: string;
  readonly component: Type<unknown>;
  readonly inputs?: Readonly<Record<string, unknown>>;
}

const chart = (icon: string, kind: WidgetKind, name: string): Application => ({
  icon,
  component: ChartWidget,
  inputs: { kind, label: labelOf(name) },
});

/** Applications by the server's names for them. */
const APPLICATIONS: Readonly<Record<string, Application>> = {
  'vrta-bilancio-widget': { icon: barChartOutline, component: BilancioWidget },
  'vrta-gestione-movimenti-widget': { icon: listOutline, component: GestioneMovimentiWidget },
  'vrta-budget-widget': { icon: walletOutline, component: BudgetWidget },
  ...Object.fromEntries(
    (
      [
        ['vrta-mio-patrimonio-widget', briefcaseOutline, mioPatrimonioWidget],
        ['vrta-riepilogo-saldi-widget', pieChartOutline, riepilogoSaldiWidget],
        ['vrta-entrate-uscite-investimenti-widget', analyticsOutline, entrateUsciteInvestimentiWidget],
        ['entrate-uscite-investimenti-widget', analyticsOutline, entrateUsciteInvestimentiWidget],
        ['vrta-confronto-transazioni-widget', gitCompareOutline, confrontoTransazioniWidget],
        ['vrta-posizione-globale-widget', globeOutline, posizioneGlobaleWidget],
      ] as const
    ).map(([name, icon, kind]) => [name, chart(icon, kind, name)]),
  ),
};

export interface KnownApplication extends Application {
  readonly id: number;
  readonly box: number;
  /** Text key. */
  readonly label: string;
}

/** The applications of the server's list that the app can show. */
export function knownApplications(list: readonly Applicazione[]): readonly KnownApplication[] {
  return list.flatMap(({ id, box, widgetName }) => {
    const application = APPLICATIONS[widgetName];
    return application ? [{ ...application, id, box, label: labelOf(widgetName) }] : [];
  });
}

function labelOf(name: string): string {
  return `applicazioni.${name}`;
}
