import type { DemoPart } from '@/demo/demo-part';

const TYPE = 'kastrel.hb.ws.carte.saldoMovimentiCarta';

interface SaldoMovimenti {
  readonly saldoValuta: { readonly importo: string };
  readonly movimenti: readonly object[];
}

/** A top-up as the lists return it. */
interface TopUp {
  readonly numeroCarta?: string;
  readonly importoOperazione: number;
  readonly dataRicarica: string;
}

export const demo: DemoPart = {
  // Add this visit's top-ups to the card's balance and movements. A card's id ends with the last digits of its number.
  answer: ({ url }, answer, { sent }) => {
    const [, end] = /\/carte\/\d*(\d{4})\/saldoMovimenti$/.exec(url) ?? [];
    if (!end) return undefined;
    const { saldoValuta, movimenti } = (answer as Readonly<Record<string, SaldoMovimenti>>)[TYPE]!;
    const topUps = sent
      .map(({ order }) => order as TopUp)
      .filter(({ numeroCarta }) => numeroCarta?.endsWith(end));
    const cents = [Number(saldoValuta.importo), ...topUps.map(({ importoOperazione }) => importoOperazione)]
      .map((amount) => Math.round(amount * 100))
      .reduce((sum, amount) => sum + amount);
    const added = topUps.map(({ dataRicarica: dataOra, importoOperazione: importo }) => ({
      operazione: { dataOra, importo, divisa: 'EUR' },
      valuta: { dataOra },
      descrizione: 'Ricarica',
    }));
    return {
      [TYPE]: { saldoValuta: { ...saldoValuta, importo: cents / 100 }, movimenti: [...added, ...movimenti] },
    };
  },
  rules: `
GET    CARTARICARICABILE_MOVIMENTI hbws/carte/(.+)/saldoMovimenti cartaricaricabile-movimenti
GET    CARTARICARICABILE_NUOVO hbws/carte cartaricaricabile-nuovo
`,
};
