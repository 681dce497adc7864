import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  ChartDataset,
  DoughnutController,
  Filler,
  Legend,
  LineController,
  LineElement,
  LinearScale,
  PointElement,
  Tooltip,
} from 'chart.js';
import { color } from 'chart.js/helpers';
import { KastrelCoreConsts } from './kastrel-core-consts';
import type { ChartPicture } from './kastrel-chart';

Chart.register(
  ...[ArcElement, BarController, BarElement, CategoryScale, DoughnutController, Filler, Legend],
  ...[LineController, LineElement, LinearScale, PointElement, Tooltip],
);

const TYPES = { column: 'bar', line: 'line', ring: 'doughnut' } as const;
const PLAIN = { grid: { display: false }, border: { display: false } };

const faded = (colour: string, opacity: number) => color(colour).alpha(opacity).rgbString() ?? colour;

export function drawChart(canvas: HTMLCanvasElement, picture: ChartPicture): Chart {
  const { kind, categories, figure } = picture;
  const { COLOR_SETS, PRICE_FILL_OPACITY } = KastrelCoreConsts;
  const theme = getComputedStyle(canvas);
  const token = (name: string) => theme.getPropertyValue(`--kst-${name}`);
  const standard = {
    // The latest column stands out.
    column: categories.map((_, index) => faded(token('brand'), index === categories.length - 1 ? 1 : 0.28)),
    line: COLOR_SETS.price(),
    ring: COLOR_SETS.slices(),
  };

  const datasets = picture.series.map(({ label, values, colors = standard[kind] }) => {
    const [first = ''] = colors;
    const fill =
      kind === 'line'
        ? faded(first, PRICE_FILL_OPACITY)
        : categories.map((_, index) => colors[index % colors.length]);
    return {
      label,
      data: [...values],
      fill: true,
      backgroundColor: fill,
      hoverBackgroundColor: fill,
      borderColor: kind === 'line' ? first : token('surface'),
      borderRadius: kind === 'column' ? { topLeft: 3, topRight: 3 } : 0,
      borderWidth: kind === 'column' ? 0 : 2,
      pointRadius: 0,
    } as ChartDataset;
  });

  // The names of the columns stand at the line that they begin at.
  const isBelowZero = picture.series.every(({ values }) => values.every((value) => value < 0));

  Chart.defaults.font = { family: theme.fontFamily, size: 0.75 * parseFloat(theme.fontSize) };
  Chart.defaults.color = token('ink-soft');
  return new Chart(canvas, {
    type: TYPES[kind],
    data: { labels: [...categories], datasets },
    plugins: [
      {
        id: 'ring-top',
        afterLayout: ({ chartArea }) =>
          canvas.parentElement?.style.setProperty('--ring-top', `${chartArea.top}px`),
      },
    ],
    options: {
      maintainAspectRatio: false,
      animation: !matchMedia('(prefers-reduced-motion: reduce)').matches && { duration: 100 },
      interaction: { mode: kind === 'ring' ? 'nearest' : 'index', intersect: false },
      onClick: (_event, [touched]) => touched && picture.select?.(touched.index),
      ...(kind === 'ring' && { cutout: picture.hole }),
      plugins: {
        legend: { display: picture.legend, align: 'start', onClick: () => undefined },
        tooltip: { enabled: !!figure, callbacks: { label: ({ raw }) => figure?.(Number(raw)) } },
      },
      scales:
        kind === 'ring'
          ? {}
          : {
              x: { ...PLAIN, position: isBelowZero ? 'top' : 'bottom' },
              y: {
                ...PLAIN,
                display: picture.valueAxis && !!figure,
                ticks: { callback: (value) => figure?.(Number(value)) },
              },
            },
    },
  });
}
