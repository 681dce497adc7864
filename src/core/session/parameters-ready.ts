import { inject } from '@angular/core';
import { BankParameters } from './bank-parameters';
import { GlobalServices } from './global-services';

/**
 * Returns a function that resolves once the parameters of the session are known. If the session has begun without them,
 * it reads them again, and rejects if that fails. Call it while the screen or service is created.
 */
export function parametersReady(): () => Promise<void> {
  const [bank, global] = [inject(BankParameters), inject(GlobalServices)];
  return async () => {
    if (!Object.keys(bank.postlogin()).length) await global.getPostlogin();
  };
}
