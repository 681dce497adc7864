import { TranslateService } from '@ngx-translate/core';
import { readItalianAmount } from '@/core/formats/money';
import { today } from '@/core/formats/dates';
import { codeText } from '@/core/texts/code-text';
import { ApplicazioniServices } from '@/domain/spending/applicazioni-services';
import type { ChartSeries } from '@/kit/elements/chart/kastrel-chart';
import { KastrelCoreConsts } from '@/kit/elements/chart/kastrel-core-consts';

/** One chart of an application; each has a slide of its own. */
export interface WidgetChart {
  readonly kind: 'ring' | 'column';
  readonly categories: readonly string[];
  readonly series: readonly ChartSeries[];
  /** Percentage of each slice. */
  readonly shares?: readonly number[];
  /** Shown in the middle of the ring. */
  readonly total?: number;
}

/** How a chart application loads its figures. */
export interface WidgetKind {
  /** The chart shows what the customer owns: hide its figures when balances are hidden. */
  readonly secret?: true;
  readonly read: (
    services: ApplicazioniServices,
    translate: TranslateService,
  ) => Promise<readonly WidgetChart[]>;
}

const ring = <T>(
  items: readonly T[],
  name: (item: T) => string,
  value: (item: T) => number,
): WidgetChart => ({ kind: 'ring', categories: items.map(name), series: [{ values: items.map(value) }] });

interface Posizione {
  readonly descrizione: string;
  readonly controvaloreEuro: number;
}

export const riepilogoSaldiWidget: WidgetKind = {
  secret: true,
  read: async (services) => {
    const kinds = await services.getDatiRiepilogoSaldi<Record<string, readonly Posizione[] | null>>();
    return Object.values(kinds)
      .filter((positions) => !!positions?.length)
      .map((positions) =>
        ring(
          positions!,
          ({ descrizione }) => descrizione,
          ({ controvaloreEuro }) => controvaloreEuro,
        ),
      );
  },
};

interface Voci {
  readonly data?: readonly { readonly label: string; readonly _value: number }[] | null;
}

export const mioPatrimonioWidget: WidgetKind = {
  secret: true,
  read: async (services) => {
    const { beni, debiti } = await services.getDatiMioPatrimonio<{
      readonly beni?: Voci | null;
      readonly debiti?: Voci | null;
    }>({ isWidget: true });
    return [beni, debiti].flatMap((voci) =>
      voci?.data
        ? [
            ring(
              voci.data,
              ({ label }) => label,
              ({ _value }) => _value,
            ),
          ]
        : [],
    );
  },
};

interface PosizioneGlobale {
  readonly dettaglioTotali?:
    | readonly {
        readonly tipologia: string;
        readonly totaleSaldoDispElemento: number;
        readonly valorePercentuale: number;
      }[]
    | null;
  readonly totaleComplessivo: number;
}

export const posizioneGlobaleWidget: WidgetKind = {
  secret: true,
  read: async (services, translate) => {
    const { dettaglioTotali, totaleComplessivo } = await services.getDatiPosizioneGlobale<PosizioneGlobale>({
      isWidget: true,
    });
    return dettaglioTotali
      ? [
          {
            ...ring(
              dettaglioTotali,
              ({ tipologia }) => codeText(translate, `posizioneGlobale.${tipologia}`),
              ({ totaleSaldoDispElemento }) => totaleSaldoDispElemento,
            ),
            shares: dettaglioTotali.map(({ valorePercentuale }) => valorePercentuale),
            total: totaleComplessivo,
          },
        ]
      : [];
  },
};

interface EntrateUsciteInvestimenti {
  readonly chartLegend?: readonly string[] | null;
  readonly chartData: readonly {
    readonly date: string;
    /** Italian text, such as "1.234,50". */
    readonly inc: string;
    readonly exp: string;
    readonly inv: string;
  }[];
}

export const entrateUsciteInvestimentiWidget: WidgetKind = {
  read: async (services) => {
    const year = Number(today().slice(0, 4));
    const { chartData, chartLegend } =
      await services.getDatiEntrateUsciteInvestimenti<EntrateUsciteInvestimenti>({
        set_p1: [year - 2, year],
        isWidget: true,
        type: 0,
      });
    const { positive, out, invested } = KastrelCoreConsts.COLOR_SETS;
    const colours = { inc: positive, exp: out, inv: invested };
    return [
      {
        kind: 'column',
        categories: chartData.map(({ date }) => date),
        series: (['inc', 'exp', 'inv'] as const).map((field, index) => ({
          label: chartLegend?.[index],
          values: chartData.map((entry) => readItalianAmount(entry[field])),
          colors: colours[field](),
        })),
      },
    ];
  },
};

interface ConfrontoTransazioni {
  readonly chartXLabels: readonly string[];
  /** The second number of each entry is the amount. */
  readonly chartData: readonly (readonly number[])[];
}

export const confrontoTransazioniWidget: WidgetKind = {
  read: async (services) => {
    const { chartXLabels, chartData } = await services.getDatiConfrontoTransazioni<ConfrontoTransazioni>();
    return [
      {
        kind: 'column',
        categories: chartXLabels,
        series: [{ values: chartXLabels.map((_, index) => Math.abs(chartData[index]?.[1] ?? 0)) }],
      },
    ];
  },
};
