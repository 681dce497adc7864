import { inject } from '@angular/core';
import { RootContext } from '../root-context';
import { BankParameters } from './bank-parameters';
import { GlobalServices } from './global-services';

/**
 * The returned function resolves once the parameters of the session are known, and rejects when they cannot be read: a
 * session that has begun without them asks again. Called while the screen or service is created.
 */
export function parametersReady(): () => Promise<void> {
  const [bank, global, root] = [inject(BankParameters), inject(GlobalServices), inject(RootContext)];
  return async () => {
    if (Object.keys(bank.postlogin()).length) return;
    const parameters = await global.getPostlogin();
    if (root.loggedIn()) bank.postlogin.set(parameters);
  };
}
