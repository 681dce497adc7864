/** A canvas can't use CSS variables, so the theme's colours are read whenever a chart is drawn. */
const colours = (token: string) => (): string[] =>
  getComputedStyle(document.documentElement)
    .getPropertyValue(`--kst-${token}`)
    .split(',')
    .map((colour) => colour.trim());

export const KastrelCoreConsts = {
  /** Colours of the charts, by meaning. */
  COLOR_SETS: {
    brand: colours('brand'),
    positive: colours('positive'),
    negative: colours('negative'),
    /** Money spent and money invested. */
    out: colours('chart-out'),
    invested: colours('chart-invested'),
    /** One colour per month, January first. */
    months: colours('chart-months'),
    slices: colours('chart-slices'),
    items: colours('chart-items'),
    price: colours('chart-price'),
  },
  /** Opacity of the area below a price line. */
  PRICE_FILL_OPACITY: 0.4,
};
