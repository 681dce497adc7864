import { HttpRequest } from '@angular/common/http';
import { DraftLists } from './draft-lists';
import { fillDates } from './fill-dates';
import { movementAnswer } from './movement-answers';
import { STUB_RESPONSES } from './stub-responses';
import { RULES, Rule } from './url-path';

type Fields = Readonly<Record<string, unknown>>;

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Answers requests as a server with one customer would. */
export class MockService {
  /** What was sent for a check, by the number it got: an authorisation is answered with it. */
  private readonly orders = new Map<string, Fields>();
  private readonly drafts = new DraftLists();

  /** Nothing when no rule fits. */
  async answer(request: HttpRequest<unknown>): Promise<{ status: number; body: unknown } | undefined> {
    const rule = findRule(request);
    if (!rule) return undefined;
    const body = await this.bodyFor(rule, request);
    const made = this.drafts.answer(request, body) ?? (await movementAnswer(request, body, readStub));
    return { status: rule.status, body: made ?? body };
  }

  private async bodyFor({ mock, sent, later }: Rule, { url, body }: HttpRequest<unknown>): Promise<unknown> {
    if (later) {
      return null;
    }
    if (!sent || !isFields(body)) {
      const stub = await readStub(mock);
      const order = this.orders.get(/\/autorizza\/([^/?]+)/.exec(url)?.[1] ?? '');
      return order && isFields(stub) ? { ...stub, disposizione: merge(order, stub['disposizione']) } : stub;
    }
    const stub = await readStub(mock, body);
    // The number is always the server's; some checks answer with that alone.
    const id = isFields(stub) ? (stub['id'] ?? body['id']) : stub;
    const order = { ...(merge(stub, body) as Fields), id };
    this.orders.set(String(id), order);
    return isFields(stub) ? order : stub;
  }
}

function findRule({ method, urlWithParams, body }: HttpRequest<unknown>): Rule | undefined {
  const asked = `${urlWithParams} ${JSON.stringify(body)}`;
  for (const stub of STUB_RESPONSES) {
    const match = stub.method === method && stub.url.exec(asked);
    if (match) {
      return {
        status: 200,
        sent: false,
        later: false,
        ...stub,
        mock: stub.mock.replace('$1', match[1] ?? ''),
      };
    }
  }
  return RULES.find((rule) => rule.method === method && rule.url.test(urlWithParams));
}

/** A file that cannot be read leaves the answer without a body. */
async function readStub(name: string, order: Fields = {}): Promise<unknown> {
  const isDocument = name.endsWith('.pdf');
  const path = `assets/main/stubs/${name}${isDocument ? '' : '.json'}`;
  try {
    const file = await fetch(path);
    // "{importo}" stands for that field of the order sent.
    const fill = (_: string, value: unknown) =>
      typeof value === 'string' && /^\{\w+\}$/.test(value) ? order[value.slice(1, -1)] : value;
    return isDocument ? await file.arrayBuffer() : JSON.parse(fillDates(await file.text()), fill);
  } catch (error) {
    console.error(`${path} cannot be read`, error);
    return null;
  }
}

/** The second says more than the first, field by field, wherever it says something. */
function merge(base: unknown, over: unknown): unknown {
  if (!isFields(base) || !isFields(over)) {
    return over ?? base;
  }
  const fields = Object.entries(over).map(([name, value]) => [name, merge(base[name], value)]);
  return { ...base, ...Object.fromEntries(fields) };
}
