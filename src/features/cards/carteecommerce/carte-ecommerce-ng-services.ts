import { Injectable, inject } from '@angular/core';
import { BaseApi } from '@/core/http/base-api';
import { KDM_CONSTS } from '@/core/http/kdm-consts';
import { GlobalServices } from '@/core/session/global-services';
import { serverResultToArray } from '@/core/utility/lists';
import { inFours } from '@/kit/fields/iban/in-fours';
import { AuthServices } from '@/orders/approval/auth-services';
import { DirectRequest } from '@/orders/order/direct-request';
import { orderChange } from '@/orders/revoke/order-change';
import {
  CardCheck,
  CardForm,
  CodeFields,
  Contact,
  ProtectedCard,
  Protection,
  WISHES,
  Wish,
  requestRows,
} from './protection';

const PATH = `${KDM_CONSTS.ABI_USER_URL_PREFIX}/ecommerce`;
/** Six to ten characters, with at least one letter and one digit. */
const CODE = {
  minlength: 6,
  maxlength: 10,
  pattern: '(?=.*[A-Za-z])(?=.*\\d).*',
  hint: 'carte.ecommerce.lbl.SecureCodeHint',
};

interface Carta {
  readonly codiceRapporto: string;
  readonly panMascherato: string;
}

/** The contacts registered with a card. */
interface StatoECommerce {
  readonly email?: string | null;
  readonly cellulare?: string | null;
}

const STATE = 'kastrel.hb.ws.carteecommerce.carteEcommerceVerificaStato';

/** The newer service. It creates no request to approve later: the data is sent together with the credential. */
@Injectable({ providedIn: 'root' })
export class CarteECommerceNGServices implements Protection {
  private readonly auth = inject(AuthServices);
  private readonly global = inject(GlobalServices);
  private readonly rest = inject(BaseApi);

  async getCarte(): Promise<readonly ProtectedCard[]> {
    const answer = await this.rest.doGet<{ readonly rapporti?: Carta | readonly Carta[] } | null>(
      `${PATH}/parametri`,
    );
    return serverResultToArray<Carta>(answer?.rapporti).map(({ codiceRapporto, panMascherato }) => ({
      id: codiceRapporto,
      label: inFours(panMascherato),
    }));
  }

  async verificaStato({ id }: ProtectedCard): Promise<CodeFields> {
    const answer = await this.rest.doGet<(StatoECommerce & { readonly [STATE]?: StatoECommerce }) | null>(
      `${PATH}/verificastato/${encodeURIComponent(id)}`,
    );
    const { email, cellulare } = answer?.[STATE] ?? answer ?? {};
    const own = this.global.profiloUtente()?.datiUtente.datiPersonali;
    return {
      code: CODE,
      needsContacts: true,
      email: contact(email, own?.email),
      cellulare: contact(cellulare, own?.cellulare),
    };
  }

  change(form: CardForm): DirectRequest {
    return this.request('attivazione', form, async () => {
      const { carta, secureCode, email, cellulare } = form.getRawValue();
      return { secureCode, carte: { cellulare, email, codiceRapporto: carta!.id } };
    });
  }

  /** The bank also expects contacts: the ones registered with the card or, if there are none, the customer's own. */
  unblock(form: CardForm, check: CardCheck): DirectRequest {
    return this.request('sblocco', form, async () => {
      const carta = form.value.carta!;
      await check.begin(carta);
      const known = check.value();
      const text = ({ current, own }: Contact) => current || own || undefined;
      return (
        known && {
          carte: { cellulare: text(known.cellulare), email: text(known.email), codiceRapporto: carta.id },
        }
      );
    });
  }

  private request(wish: Wish, form: CardForm, toBody: () => Promise<object | undefined>): DirectRequest {
    const { functionName, ...kind } = WISHES[wish];
    return new DirectRequest({
      ...kind,
      form,
      about: () => form.value.carta?.label,
      rows: () => requestRows(wish, form.value.carta ?? null),
      operation: async () => {
        const body = await toBody();
        return (
          body && {
            ...orderChange<never>(this.auth, functionName, null, () => body),
            whenUnknown: 'generic.esitoNonNoto',
          }
        );
      },
    });
  }
}

/** Uses the customer's own contact, unless the card has another one. A phone number may arrive as a number. */
const contact = (current?: string | null, own?: string | null): Contact => ({
  current,
  own,
  usesOwn: !!own && (!current || `${current}` === `${own}`),
  open: true,
});
