import { inject } from '@angular/core';
import { Navigation } from '@/core/navigation/navigation';
import { AuthServices } from '@/orders/approval/auth-services';
import { DirectKind, DirectRequest } from '@/orders/order/direct-request';
import type { DaAutorizzare } from './jiffy';

interface MembershipKind extends Omit<DirectKind, 'operation'> {
  readonly check: () => Promise<DaAutorizzare>;
  /** Function code. By default, the server's check returns it. */
  readonly functionName?: string;
}

/** A request about the membership, which moves no money. Must be created in an injection context. */
export function membershipRequest({ check, functionName, ...kind }: MembershipKind): DirectRequest {
  const [auth, navigation] = [inject(AuthServices), inject(Navigation)];
  return new DirectRequest({
    goBack: () => navigation.navigateTo('logged.jiffy.profilo.info'),
    ...kind,
    operation: async () => {
      const { codiceDisposizione: id, funzione = 'JIFFYACCOUNT' } = (await check()).id;
      if (id == null) throw new TypeError('The response contains no id to approve');
      return { ...auth.ordine<never>(functionName ?? funzione, id), whenUnknown: 'generic.esitoNonNoto' };
    },
  });
}
