import { HttpRequest } from '@angular/common/http';
import type { DettagliMovimento, Movimento } from '../accounts/movimenti';
import { ServerDate, toDay, today } from '../../kastrel-core/formats/dates';
import { fromCents, toCents } from '../../kastrel-core/formats/money';
import type { Rapporto } from '../../kastrel-core/session/types';

/** What the book needs to know of an order. */
interface Transfer {
  readonly contoAddebito?: number;
  readonly importo?: number;
  readonly nomeBeneficiario?: string;
  readonly ibanBeneficiario?: string;
  readonly causale?: string;
  readonly dataEsecuzione?: ServerDate;
  readonly datiEsecuzioneBonifico?: { readonly cro?: string };
}

type Fields = Readonly<Record<string, unknown>>;

/** How a statement writes an order, by its function code: transaction code, text and category. */
const KINDS: Readonly<Record<string, readonly [string, string, number]>> = {
  BONIFICOSEPA: ['26', 'Bonifico a', 95],
  BONIFICOGIRO: ['M5', 'Giroconto a', 91],
};

/** What the customer pays during the visit, and how he files his movements: balances and statements tell of it. */
export class AccountBook {
  private readonly payments: { readonly account: number; readonly movement: Movimento }[] = [];
  private readonly orders = new Map<string, Transfer>();
  /** Category and tags by the movement's number. */
  private readonly filed = new Map<string, Partial<Movimento>>();

  /** An authorised order; money that leaves on a later day is still there. */
  pay(functionCode: string, order: Transfer, accounts: readonly Rapporto[]): void {
    const { contoAddebito, importo = 0, nomeBeneficiario, ibanBeneficiario, causale } = order;
    const from = accounts.find(({ id }) => id === contoAddebito);
    const to = accounts.find(({ iban }) => iban === ibanBeneficiario);
    const [code, text, idCategoriaPfm] = KINDS[functionCode] ?? [];
    if (!code || !from || (toDay(order.dataEsecuzione) ?? '') > today()) {
      return;
    }
    const cro = order.datiEsecuzioneBonifico?.cro ?? '';
    const payee = to?.alias ?? nomeBeneficiario ?? '';
    this.orders.set(cro, order);
    this.enter(from.id, -importo, payee, {
      descrizioneAggiuntiva: `${text} ${payee} - ${causale} - CRO ${cro}`,
      causale: code,
      idCategoriaPfm,
      tipologiaMovimento: functionCode,
      nativeId: `Cro:${cro}`,
    });
    if (to) {
      this.enter(to.id, importo, from.intestazione, {
        descrizioneAggiuntiva: `Bonifico da ${from.intestazione} - ${causale}`,
        causale: '48',
        idCategoriaPfm,
        nativeId: `${to.id}-${cro}`,
      });
    }
  }

  private enter(
    account: number,
    totale: number,
    descrizione: string,
    more: Pick<Movimento, 'causale'> & Partial<Movimento>,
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
      servizioProvenienza: '28',
    };
    this.payments.unshift({ account, movement });
  }

  /** Notes how the customer files a movement. */
  file({ method, url, body }: HttpRequest<unknown>): void {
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

  /** All tags, `known` being those of the files. Nothing when the request is about something else. */
  tags({ method, url }: HttpRequest<unknown>, known: unknown): readonly string[] | undefined {
    const added = [...this.filed.values()].flatMap(({ tags }) => tags ?? []);
    return method === 'GET' && url.endsWith('/transaction/tags')
      ? [...new Set([...(known as readonly string[]), ...added])]
      : undefined;
  }

  /** The order behind a movement of the visit. */
  details({ url, body }: HttpRequest<unknown>): DettagliMovimento | undefined {
    const { descrizioneAggiuntiva = '' } = (body ?? {}) as Partial<Movimento>;
    const order = url.endsWith('/dettagli') && this.orders.get(descrizioneAggiuntiva?.split('CRO ')[1] ?? '');
    return order
      ? { disposizione: order, ripetibile: true, operazioneOneClick: true, annullabile: false }
      : undefined;
  }

  /** An answer of the files with all this in it; `account` is the one that it is about. */
  bring(answer: unknown, account?: number): unknown {
    if (Array.isArray(answer)) {
      return answer.map((one: unknown) => this.bring(one, account));
    }
    if (typeof answer !== 'object' || !answer || answer instanceof ArrayBuffer) {
      return answer;
    }
    const { rapporto, nativeId, saldoDisponibile, operazioniNonContabilizzate, movimenti } = answer as Fields;
    const about = (rapporto as Rapporto | undefined)?.id ?? account;
    const own = this.payments.filter((payment) => payment.account === about).map(({ movement }) => movement);
    const paid = own.reduce((sum, { totale }) => sum + toCents(totale), 0);
    const plus = (amount: unknown) => fromCents(toCents(amount as number) + paid);
    return {
      ...Object.fromEntries(Object.entries(answer).map(([name, value]) => [name, this.bring(value, about)])),
      ...this.filed.get(nativeId as string),
      ...(saldoDisponibile !== undefined && {
        saldoDisponibile: plus(saldoDisponibile),
        operazioniNonContabilizzate: plus(operazioniNonContabilizzate),
      }),
      ...(Array.isArray(movimenti) && { movimenti: this.bring([...own, ...movimenti], about) }),
    };
  }
}
