import type { ElencoMovimenti } from '@/domain/accounts/movimenti';
import type { DemoPart } from '@/demo/demo-part';
import type { MovimentoGestito, UserCategorizationRule } from '@/domain/filing/gestione-movimenti-service';
import type { Categoria } from '@/domain/spending/pfm-services';

const RULES = 'regole';
/** The file with this account's movements has no account number in its name. */
const MAIN_ACCOUNT = 106000029863;

interface Asked {
  readonly strumenti: readonly { readonly saldoRapporto: { readonly rapporto: { readonly id: number } } }[];
}

export const demo: DemoPart = {
  rules: `
POST   REGOLE_UTENTE_NUOVA ~/categorization-rule/user riscontro
PUT    REGOLE_UTENTE_MODIFICA ~/categorization-rule/user/(.+) riscontro
DELETE REGOLE_UTENTE_ELIMINA ~/categorization-rule/user/(.+) riscontro
`,
  answer: async ({ method, url, params, body }, _, { read, notes }) => {
    if (url.endsWith('/movimenti/gestioneMovimenti')) {
      const accounts = (body as Asked).strumenti.map(({ saldoRapporto }) => saldoRapporto.rapporto.id);
      const movements = new Map<string, MovimentoGestito>();
      for (const strumento of accounts) {
        const file = `movimenti-ricerca${strumento === MAIN_ACCOUNT ? '' : `-${strumento}`}`;
        for (const movement of ((await read(file)) as ElencoMovimenti).movimenti) {
          const comparto = Number(movement.totale) > 0 ? 'ENTRATE' : 'USCITE';
          const { nativeId = '', dataContabile: day } = movement;
          // Payments made during the visit are in every file: list each only once.
          if (
            !movements.has(nativeId) &&
            day >= params.get('dataIniziale')! &&
            day <= params.get('dataFinale')!
          ) {
            movements.set(nativeId, { ...movement, strumento, comparto });
          }
        }
      }
      const newestFirst = (one: MovimentoGestito, other: MovimentoGestito) =>
        other.dataContabile.localeCompare(one.dataContabile);
      return { movimenti: [...movements.values()].sort(newestFirst) };
    }
    if (url.endsWith('/categorization-rule/parametri')) {
      const { data } = (await read('categorie')) as { readonly data: readonly Categoria[] };
      const all = data.flatMap((category) => [category, ...(category.subcategories ?? [])]);
      return { categoryList: all.map(({ value: category, label: name }) => ({ category, name })) };
    }
    const [, isRule, number] = /(\/categorization-rule\/user)(?:\/(\d+))?$/.exec(url) ?? [];
    if (!isRule) {
      return undefined;
    }
    const rules = (notes.get(RULES) ?? (await read('regole-user'))) as readonly UserCategorizationRule[];
    const id = Number(number);
    const others = rules.filter((rule) => rule.id !== id);
    const sent = body as UserCategorizationRule;
    switch (method) {
      case 'POST':
        notes.set(RULES, [
          ...rules,
          { ...sent, id: rules.reduce((last, rule) => Math.max(last, rule.id!), 0) + 1 },
        ]);
        return {};
      case 'PUT':
        notes.set(
          RULES,
          rules.map((rule) => (rule.id === id ? sent : rule)),
        );
        return {};
      case 'DELETE':
        notes.set(RULES, others);
        return {};
      default:
        return number ? (rules.find((rule) => rule.id === id) ?? null) : rules;
    }
  },
};
