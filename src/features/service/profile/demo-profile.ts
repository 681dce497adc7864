import type { HttpRequest } from '@angular/common/http';
import { fromCents, toCents } from '@/core/formats/money';
import type { ProfileChange, RapportiPredefiniti } from '@/core/session/profile';
import type { ProfiloUtente, Rapporto } from '@/core/session/types';
import type { Visit } from '@/demo/demo-part';
import type { AlertSettings } from './alerts';
import { ACCOUNTS } from './demo';
import type { Limiti } from './limits';
import type { DatiCompleti } from './personal-data';

/** Notes of the visit: the change to the personal data that awaits approval, and the approved data. */
const WAITING = 'datiPersonali.inAttesa';
const DATA = 'datiPersonali';
const PICTURE = 'immaginePersonale';
const LIMITS = 'limiti';
const ALERTS = 'notifiche';

const noted = <T extends object>({ notes }: Visit, name: string) => (notes.get(name) ?? {}) as Partial<T>;

/** Adds changes to the visit's notes about the accounts. */
function changeAccounts({ notes }: Visit, changes: readonly (readonly [id: number, change: object])[]): void {
  const known = new Map(notes.get(ACCOUNTS) as ReadonlyMap<number, object> | undefined);
  changes.forEach(([id, change]) => known.set(id, { ...known.get(id), ...change }));
  notes.set(ACCOUNTS, known);
}

function withLimits(limits: Limiti, changed: Partial<Limiti>): Limiti {
  const now = { ...limits, ...changed };
  const left = (max: number, used: number) => fromCents(Math.max(0, toCents(max) - toCents(used)));
  return {
    ...now,
    residuoMaxGiornaliero: left(now.maxGiornaliero, now.utilizzatoGiornaliero),
    residuoMaxMensile: left(now.maxMensile ?? 0, now.utilizzatoMensile),
  };
}

type Answer = (sent: never, answer: never, visit: Visit) => unknown;

/** Responses by the method and the end of the address. */
const ANSWERS: readonly (readonly [request: RegExp, make: Answer])[] = [
  [
    /^GET .*\/profili$/,
    (_, profile: ProfiloUtente, visit) => {
      const { codiceAlias, ...data } = noted<ProfileChange>(visit, DATA);
      const { datiUtente } = profile;
      const datiPersonali = { ...datiUtente.datiPersonali, ...data, ...noted(visit, PICTURE) };
      return {
        ...profile,
        datiUtente: { ...datiUtente, ...(codiceAlias && { codiceAlias }), datiPersonali },
      };
    },
  ],
  [
    /^PUT .*\/profili\/immagine$/,
    ({ immagine }: { readonly immagine: string }, _, { notes }) => {
      notes.set(PICTURE, { immaginePersonale: { immagine } });
      return {};
    },
  ],
  [
    /^PUT .*\/profili$/,
    (change, _, { notes }) => {
      notes.set(WAITING, change);
      return { id: { codiceDisposizione: '731900' } };
    },
  ],
  [
    /^POST .*\/DATIPERSONALI\/autorizza\/\w+$/,
    (_, answer, visit) => {
      visit.notes.set(DATA, { ...noted(visit, DATA), ...noted(visit, WAITING) });
      return answer;
    },
  ],
  [/^GET .*\/daticompleti$/, (_, data: DatiCompleti, visit) => ({ ...data, ...noted(visit, DATA) })],
  [/^GET .*\/limiti$/, (_, limits: Limiti, visit) => withLimits(limits, noted(visit, LIMITS))],
  [
    /^POST .*\/LIMITIOPERATIVIDISPO\/operazioneAutenticata$/,
    ({ maxGiornaliero, maxMensile }: Limiti, answer, { notes }) => {
      notes.set(LIMITS, { maxGiornaliero, maxMensile });
      return answer;
    },
  ],
  [
    /^GET .*\/notifiche$/,
    (_, settings: AlertSettings, visit) => ({
      ...settings,
      ...noted(visit, ALERTS),
      // The saved settings name only one account, but the others can still pay for the service.
      rapportiAddebito: settings.rapportiAddebito,
    }),
  ],
  [
    /^POST .*\/SMSACQUISTO\/operazioneAutenticata$/,
    ({ smsAlert }: { readonly smsAlert: AlertSettings }, answer, { notes }) => {
      notes.set(ALERTS, smsAlert);
      return answer;
    },
  ],
  [
    /^PUT .*\/rapporti$/,
    (account: Rapporto, _, visit) => {
      changeAccounts(visit, [[account.id, { alias: account.alias }]]);
      return account;
    },
  ],
  [
    /^PUT .*\/rapporti\/predefiniti$/,
    ({ rapportiPredefiniti }: RapportiPredefiniti, _, visit) => {
      visit.notes.set('predefiniti', { rapportiPredefiniti });
      changeAccounts(
        visit,
        rapportiPredefiniti.flatMap(({ rapportiAbilitati, codiceRapportoPredefinito }) =>
          rapportiAbilitati.map((id) => [id, { predefinito: id === codiceRapportoPredefinito }] as const),
        ),
      );
      return {};
    },
  ],
  [/^GET .*\/rapporti\/predefiniti$/, (_, groups, { notes }) => notes.get('predefiniti') ?? groups],
];

/** The response, with the changes that the customer has made during the visit. */
export function profileAnswer(
  { method, url, body }: HttpRequest<unknown>,
  answer: unknown,
  visit: Visit,
): unknown {
  const [, make] = ANSWERS.find(([request]) => request.test(`${method} ${url}`)) ?? [];
  return make?.(body as never, answer as never, visit);
}
