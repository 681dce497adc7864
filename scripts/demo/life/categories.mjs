/** Categories of income and spending: id, icon, name. Indented ones are subcategories. Movements refer to the icon. */
const TREE = `
10 entrate Entrate
  11 stipendio Stipendio
  12 rimborsi Rimborsi e regali
20 casa Casa
  21 utenze Utenze
  22 manutenzione Manutenzione
30 alimentari Alimentari
40 trasporti Trasporti
  41 carburante Carburante
  42 viaggi Treni e viaggi
50 tempo_libero Tempo libero
  51 ristoranti Bar e ristoranti
  52 abbonamenti Abbonamenti
  53 sport Sport
60 shopping Acquisti
70 salute Salute
80 famiglia Famiglia e scuola
90 banca Banca, tasse e prelievi
  91 trasferimenti Trasferimenti tra i miei conti
95 spese_non_categorizzate Spese non categorizzate
`;

export const categories = [];
const byIcon = new Map();
for (const line of TREE.trim().split('\n')) {
  const [, indent, value, cssId, label] = /^(\s*)(\d+) (\S+) (.+)$/.exec(line);
  // The first digit decides the type: 11 gives 1, while 21 and 95 give 2. A spending category must
  // therefore not get a number that begins with 1.
  const category = {
    value: Number(value),
    label,
    cssId,
    type: value.startsWith('1') ? 1 : 2,
    subcategories: [],
  };
  byIcon.set(cssId, category);
  // An indented line goes to the last top-level category read so far, so subcategories have to
  // stand directly below their parent.
  (indent ? categories.at(-1).subcategories : categories).push(category);
}

/**
 * Finds subcategories too. An unknown icon throws, so that a misspelt one stops the script instead
 * of leaving a gap in the data.
 */
export function category(icon) {
  const found = byIcon.get(icon);
  if (!found) throw new Error(`There is no category "${icon}"`);
  return found;
}
