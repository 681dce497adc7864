import { HttpRequest } from '@angular/common/http';
import type { MovementDetails, Movimento } from '@/domain/accounts/movimenti';
import { toDay, today } from '@/core/formats/dates';
import { fromCents, toCents } from '@/core/formats/money';
import type { Rapporto } from '@/core/session/types';
import type { Booking, SentOrder } from './demo-part';

type Fields = Readonly<Record<string, unknown>>;

const idOf = (order: object) => String((order as Fields)['id']);

/** Id of the account that a record belongs to. Orders have an `id`, too, so only ids that begin with 106 count. */
const accountIn = ({ rapporto, idRapporto, id }: Fields): number | undefined =>
  [(rapporto as Fields | undefined)?.['id'], idRapporto, id]
    .map(Number)
    .find((number) => Math.floor(number / 1e9) === 106);

/** Payments, revocations, categories and tags of this demo visit. Balances and statements are updated with them. */
export class AccountBook {
  private readonly payments: { readonly account: number; readonly movement: Movimento }[] = [];
  /** Orders behind `payments`, by the description of their movement. */
  private readonly orders = new Map<string, object>();
  /** Authorised orders of the function codes in `bookings`, newest first, including those due on a later day. */
  readonly sent: SentOrder[] = [];
  /** Orders that can be refunded when the customer revokes them, by order id. */
  private readonly known = new Map<string, { readonly code: string; readonly order: object }>();
  private readonly revoked = new Set<string>();
  /** Category and tags set by the customer, by the movement's `nativeId`. */
  private readonly filed = new Map<string, Partial<Movimento>>();
  /** Tags deleted from all movements. Only movements that were given the tag again afterwards show it. */
  private readonly deletedTags = new Set<string>();

  constructor(private readonly bookings: Readonly<Record<string, Booking>>) {}

  /** Records an authorised order. If it is due on a later day, the balance doesn't change. */
  pay(functionCode: string, order: object, accounts: readonly Rapporto[]): void {
    this.know(functionCode, order);
    const toldAs = this.codeOf(functionCode, order);
    const read = this.bookings[toldAs]?.read;
    if (read) this.sent.unshift({ ...read(order as never), code: toldAs, order });
    const payment = this.paymentOf(functionCode, order, accounts);
    if (!payment) return;
    const { code, booking, from, to, amount, received, payee, text, reference } = payment;
    const descrizioneAggiuntiva = [`${booking.verb} ${payee}`.trim(), text, reference && `CRO ${reference}`]
      .filter(Boolean)
      .join(' - ');
    this.orders.set(descrizioneAggiuntiva, order);
    this.enter(from.id, -amount, payee || booking.verb, {
      descrizioneAggiuntiva,
      causale: booking.causale,
      servizioProvenienza: booking.origin,
      idCategoriaPfm: booking.category,
      tipologiaMovimento: code,
      nativeId: `Cro:${reference}`,
    });
    if (to) {
      this.enter(to.id, received, from.intestazione, {
        descrizioneAggiuntiva: [`Bonifico da ${from.intestazione}`, text].filter(Boolean).join(' - '),
        causale: '48',
        servizioProvenienza: '10',
        idCategoriaPfm: booking.category,
        nativeId: `${to.id}-${reference}`,
      });
    }
  }

  /** Marks an order as revoked, and refunds it if it was paid. */
  revoke(id: string, accounts: readonly Rapporto[]): void {
    const { code = '', order = {} } = this.known.get(id) ?? {};
    const payment = this.paymentOf(code, order, accounts);
    if (payment && !this.revoked.has(id)) {
      const { booking, from, to, amount, received, payee } = payment;
      const back = {
        descrizioneAggiuntiva: `Revoca ${booking.verb} ${payee}`.trim(),
        causale: '48',
        servizioProvenienza: '10',
        idCategoriaPfm: booking.category,
        nativeId: `Revoca:${id}`,
      };
      this.enter(from.id, amount, payee || booking.verb, back);
      if (to) this.enter(to.id, -received, from.intestazione, { ...back, nativeId: `${to.id}-${id}` });
    }
    this.revoked.add(id);
  }

  isRevoked(id: string | number): boolean {
    return this.revoked.has(String(id));
  }

  private codeOf(functionCode: string, order: object): string {
    return this.bookings[functionCode]?.toldAs?.(order as never) ?? functionCode;
  }

  /** Undefined if the order moves no money, or is due on a later day. */
  private paymentOf(functionCode: string, order: object, accounts: readonly Rapporto[]) {
    const code = this.codeOf(functionCode, order);
    const booking = this.bookings[code];
    if (!booking) return undefined;
    const paid = booking.read(order as never);
    const { account, amount, iban, day } = paid;
    const from = accounts.find(({ id }) => id === account);
    const to = iban ? accounts.find((one) => one.iban === iban) : undefined;
    if (!from || !amount || (toDay(day) ?? '') > today()) return undefined;
    const payee = to?.alias ?? paid.party ?? '';
    return { ...paid, code, booking, from, to, amount, received: paid.received ?? amount, payee };
  }

  private enter(
    account: number,
    totale: number,
    descrizione: string,
    more: Pick<Movimento, 'causale' | 'servizioProvenienza'> & Partial<Movimento>,
  ): void {
    const movement: Movimento = {
      ...more,
      dataContabile: today(),
      dataValuta: today(),
      descrizione,
      totale,
      segno: totale < 0 ? 'D' : 'A',
      flagMovimentoGiorno: 'S',
      tipo: more.causale,
    };
    this.payments.unshift({ account, movement });
  }

  /** Remembers the categories and tags that the customer sets, and the tags that they delete. */
  file({ method, url, body }: HttpRequest<unknown>): void {
    if (method === 'DELETE' && url.endsWith('/transaction/tags')) {
      (body as { readonly tags: readonly string[] }).tags.forEach((tag) => this.deletedTags.add(tag));
      this.filed.forEach((filed, id) => this.filed.set(id, { ...filed, ...this.keptTags(filed) }));
    }
    if (method === 'POST' && /\/transaction(\/\w+)?$/.test(url)) {
      const { nativeId, category, tags } = body as {
        readonly nativeId: string;
        readonly category?: number | null;
        readonly tags?: readonly string[];
      };
      this.filed.set(nativeId, {
        ...this.filed.get(nativeId),
        ...(category && { idCategoriaPfm: category }),
        ...(tags && { tags }),
      });
    }
  }

  /** Tags added in this visit, and the undeleted ones of the demo files, `known`. Undefined for other requests. */
  tags({ method, url }: HttpRequest<unknown>, known: unknown): readonly string[] | undefined {
    if (method !== 'GET' || !url.endsWith('/transaction/tags')) return undefined;
    const added = [...this.filed.values()].flatMap(({ tags }) => tags ?? []);
    const { tags = [] } = this.keptTags({ tags: known as readonly string[] });
    return [...new Set([...tags, ...added])];
  }

  private keptTags({ tags }: Pick<Movimento, 'tags'>): { readonly tags?: readonly string[] } {
    return tags ? { tags: tags.filter((tag) => !this.deletedTags.has(tag)) } : {};
  }

  /** Details of a payment made in this visit. Undefined for other movements and requests. */
  details({ url, body }: HttpRequest<unknown>): MovementDetails | undefined {
    const { descrizioneAggiuntiva } = (body ?? {}) as Partial<Movimento>;
    const order: { readonly revocabile?: boolean } | false | undefined =
      url.endsWith('/movimenti/dettagli') && this.orders.get(descrizioneAggiuntiva ?? '');
    return order
      ? {
          disposizione: order,
          ripetibile: true,
          operazioneOneClick: true,
          annullabile: order.revocabile !== false && !this.revoked.has(idOf(order)),
        }
      : undefined;
  }

  /** Like `details`, for movements of the demo files: once revoked, their order can't be revoked again. */
  shown({ url, body }: HttpRequest<unknown>, answer: unknown): unknown {
    const details = answer as MovementDetails | null;
    if (!url.endsWith('/movimenti/dettagli') || !details?.disposizione) return answer;
    const { causale, servizioProvenienza } = body as Partial<Movimento>;
    const [code] =
      Object.entries(this.bookings).find(
        ([, booking]) => booking.causale === causale && booking.origin === servizioProvenienza,
      ) ?? [];
    if (code) this.know(code, details.disposizione);
    return {
      ...details,
      annullabile: details.annullabile && !this.revoked.has(idOf(details.disposizione)),
    };
  }

  /** Remembers an order, so that it can be refunded when it is revoked. */
  know(code: string, order: object): void {
    this.known.set(idOf(order), { code, order });
  }

  /**
   * Adds this visit's movements, balances, categories and tags to a response of the demo files. `account` is the
   * account that the response belongs to, unless it contains an account id itself.
   */
  bring(answer: unknown, account?: number): unknown {
    if (Array.isArray(answer)) {
      return answer.map((one: unknown) => this.bring(one, account));
    }
    if (typeof answer !== 'object' || !answer || answer instanceof ArrayBuffer) {
      return answer;
    }
    const { nativeId, saldo, saldoDisponibile, operazioniNonContabilizzate, movimenti } = answer as Fields;
    const own = accountIn(answer as Fields);
    const about = own ?? account;
    const made = this.payments.filter((payment) => payment.account === about).map(({ movement }) => movement);
    const paid = made.reduce((sum, { totale }) => sum + toCents(totale), 0);
    const plus = (amount: unknown): unknown => {
      const { importo, segno } = (typeof amount === 'object' && amount ? amount : {}) as Fields;
      if (importo === undefined) return fromCents(toCents(amount as number) + paid);
      const sum = toCents(importo as number) * (segno === 'D' ? -1 : 1) + paid;
      return { importo: fromCents(Math.abs(sum)), segno: sum < 0 ? 'D' : 'A' };
    };
    return {
      ...Object.fromEntries(Object.entries(answer).map(([name, value]) => [name, this.bring(value, about)])),
      ...(nativeId ? this.keptTags(answer) : {}),
      ...this.filed.get(nativeId as string),
      ...(own && typeof saldo === 'number' && { saldo: plus(saldo) }),
      ...(saldoDisponibile !== undefined && {
        saldoDisponibile: plus(saldoDisponibile),
        operazioniNonContabilizzate: plus(operazioniNonContabilizzate),
      }),
      ...(Array.isArray(movimenti) && { movimenti: this.bring([...made, ...movimenti], about) }),
    };
  }
}
