/*
 * Answers the archive's requests in the demo. A GET with an id notes that id under OPENED, and
 * later requests merge the notes into the papers, so the unread count and the lists agree on what
 * was read. The two list requests also filter by period, account, read state and kind.
 */
import type { DemoPart } from '@/demo/demo-part';
import type { ArchiveItem } from './documenti-services';

const OPENED = 'documentiAperti';
const COMMUNICATIONS = 'documentale-comunicazioni';

interface Paper extends ArchiveItem {
  readonly dataRiferimento: string;
  readonly codiceRapporto: number;
  readonly tipologia?: string;
}

export const demo: DemoPart = {
  rules: `
GET    DOCUMENTALE_DOCUMENTO ~/documentale/comunicazionipertipologia/(.+) documento.pdf
GET    DOCUMENTALE_DOCUMENTI ~/documentale/documenti documentale-documenti
`,
  /** Documents that were opened during the visit count as read. */
  answer: async ({ method, url, params }, answer, { notes, read }) => {
    // "/documentale/comunicazionipertipologia/COM%2F7" gives the id "COM%2F7", while
    // "/documentale/nuovi" has a resource but no id.
    const [, resource = '', id] = /\/documentale\/(\w+)(?:\/([^/]+))?$/.exec(url) ?? [];
    const opened = (notes.get(OPENED) ?? []) as readonly string[];
    const withOpened = (papers: unknown) =>
      (papers as readonly Paper[]).map((paper) =>
        opened.includes(paper.id) ? { ...paper, letto: true } : paper,
      );
    if (method === 'GET' && id) {
      // The id is decoded because it is compared with paper.id, which isn't encoded for an
      // address.
      notes.set(OPENED, [...opened, decodeURIComponent(id)]);
    } else if (resource === 'nuovi') {
      return withOpened(await read(COMMUNICATIONS)).filter(({ letto }) => !letto).length;
    } else if (resource === 'comunicazioni' || resource === 'documenti') {
      const asked = (name: string) => params.get(name) ?? '';
      const isOn = (name: string) => params.get(name) === 'true';
      // Days compare as text, so the bounds are cut to their first ten characters. A missing
      // codiceRapporto matches every account.
      const found = withOpened(answer).filter(
        ({ dataRiferimento: day, codiceRapporto, letto, tipologia }) =>
          (isOn('ultimeXComunicazioni') ||
            (day >= asked('dataIniziale').slice(0, 10) && day <= asked('dataFinale').slice(0, 10))) &&
          [`${codiceRapporto}`, ''].includes(asked('codiceRapporto')) &&
          (!letto || !isOn('soloNonLette')) &&
          (!tipologia || tipologia === asked('tipologia')),
      );
      // Cutting comes after filtering and keeps the order, so the papers must be stored with the
      // latest first.
      return isOn('ultimeXComunicazioni')
        ? found.slice(0, Number(asked('numeroUltimeXComunicazioni')))
        : found;
    }
    return undefined;
  },
};
