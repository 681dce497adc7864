import { inject } from '@angular/core';
import { BankParameters } from './bank-parameters';
import { GlobalServices } from './global-services';

/**
 * The returned function resolves once the parameters of the session are known, and rejects when they cannot be read: a
 * session that has begun without them asks again. Called while the screen or service is created.
 */
export function parametersReady(): () => Promise<void> {
  const [bank, global] = [inject(BankParameters), inject(GlobalServices)];
  return async () => {
    if (!Object.keys(bank.postlogin()).length) await global.getPostlogin();
  };
}
