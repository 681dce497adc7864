import { HttpRequest } from '@angular/common/http';
import type { Contatto } from '@/domain/rubrica/contatto';

interface Answer {
  readonly disposizione?: unknown;
}

/** A change that goes out together with its credential. */
interface Operation {
  readonly idContatto?: number;
  /** Only an exemption has it. */
  readonly dispensato?: boolean;
}

/** The address book of the visit: a change counts once it is authorised. */
export class DemoContacts {
  /** By id; nothing in the place of a deleted one. */
  private readonly changed = new Map<number, Contatto | null>();
  /** By the number under which they are authorised. */
  private readonly waiting = new Map<string, Contatto>();
  private readonly exempted = new Map<number, boolean>();

  /** `answer` is what the files say. Nothing when the request is about something else. */
  answer({ method, urlWithParams, body }: HttpRequest<unknown>, answer: unknown): unknown {
    const [address = '', query] = urlWithParams.split('?');
    if (method === 'GET' && address.endsWith('/contatti')) {
      return this.list(answer as readonly Contatto[], new URLSearchParams(query).get('alias'));
    }
    if (method !== 'POST') return undefined;
    if (/\/contatti(\/controllo)?$/.test(address)) {
      const contact = body as Contatto;
      this.waiting.set(`${answer}`, { ...contact, id: contact.id ?? Number(answer) });
      return undefined;
    }
    const waiting = this.waiting.get(/\/autorizza\/(\d+)$/.exec(address)?.[1] ?? '');
    if (waiting) {
      this.changed.set(waiting.id!, waiting);
      return { ...(answer as Answer), disposizione: waiting };
    }
    const { idContatto, dispensato } = (body ?? {}) as Operation;
    if (idContatto && address.endsWith('/operazioneAutenticata')) {
      if (dispensato === undefined) this.changed.set(idContatto, null);
      else this.exempted.set(idContatto, dispensato);
    }
    return undefined;
  }

  private list(known: readonly Contatto[], alias: string | null): readonly Contatto[] {
    const all = [...known.filter(({ id }) => !this.changed.has(id!)), ...this.changed.values()];
    return all
      .filter((contact) => !!contact)
      .filter((contact) => !alias || contact.alias === alias)
      .map((contact) => ({
        ...contact,
        dispensaCredenziale: this.exempted.get(contact.id!) ?? contact.dispensaCredenziale,
      }));
  }
}
