import { HttpRequest } from '@angular/common/http';

type Draft = Readonly<Record<string, unknown>>;

/** Fields of a draft by the query that looks for them. */
const LOOKED_FOR = { codiceRapporto: 'contoAddebito', motivazionePagamento: 'motivazionePagamento' };

/**
 * The drafts and one-click operations that the customer saves, changes and deletes during the visit; the files
 * stay as they are.
 */
export class DraftLists {
  /** By list and number; nothing in the place of a deleted one. */
  private readonly changed = new Map<string, Map<string, Draft | null>>();
  private lastId = 731100;

  /** `answer` is what the files say. Nothing when the request is about neither. */
  answer({ method, urlWithParams, body }: HttpRequest<unknown>, answer: unknown): unknown {
    const { pathname, searchParams } = new URL(urlWithParams, 'https://demo.invalid');
    const [, list, number] = /^(.*\/(?:bozze|operazionioneclick))(?:\/([^/]+))?$/.exec(pathname) ?? [];
    if (!list) {
      return undefined;
    }
    const changed = this.changed.get(list) ?? new Map<string, Draft | null>();
    this.changed.set(list, changed);
    if (method === 'GET') {
      const fits = (draft: Draft | null) =>
        draft &&
        Object.entries(LOOKED_FOR).every(([name, field]) => {
          const values = searchParams.getAll(name);
          return !values.length || values.includes(String(draft[field]));
        });
      const known = Array.isArray(answer) ? (answer as Draft[]) : [];
      return [
        ...[...changed.values()].filter(fits).reverse(),
        ...known.filter(({ id }) => !changed.has(String(id))),
      ];
    }
    const id = number ?? String(++this.lastId);
    const draft = method === 'DELETE' ? null : { ...(body as Draft), id: Number(id) };
    changed.delete(id);
    changed.set(id, draft);
    return draft ?? answer;
  }
}
