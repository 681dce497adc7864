/** A canvas takes no CSS variables: the theme's colours are read as a chart is drawn. */
const colours = (token: string) => (): string[] =>
  getComputedStyle(document.documentElement)
    .getPropertyValue(`--kst-${token}`)
    .split(',')
    .map((colour) => colour.trim());

export const KastrelCoreConsts = {
  /** Colours of the charts, by what they tell apart. */
  COLOR_SETS: {
    brand: colours('brand'),
    positive: colours('positive'),
    negative: colours('negative'),
    /** Money that went out, and money that was put to work. */
    out: colours('chart-out'),
    invested: colours('chart-invested'),
    /** January first. */
    months: colours('chart-months'),
    slices: colours('chart-slices'),
    items: colours('chart-items'),
    price: colours('chart-price'),
  },
  /** Opacity of the area below a price line. */
  PRICE_FILL_OPACITY: 0.4,
};
