import { inject } from '@angular/core';
import { BankParameters } from './bank-parameters';
import { GlobalServices } from './global-services';

/**
 * Returns a function that requests the parameters of the session if they are missing, and rejects if that fails. Call
 * `parametersReady` while the screen or service is created.
 */
export function parametersReady(): () => Promise<void> {
  const [bank, global] = [inject(BankParameters), inject(GlobalServices)];
  return async () => {
    if (!Object.keys(bank.postlogin()).length) await global.getPostlogin();
  };
}
