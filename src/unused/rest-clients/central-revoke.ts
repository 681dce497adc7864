import { Injectable, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { logError } from '@/core/utility/log-error';
import { RestClients } from './rest-clients';

type Revoke = (clients: RestClients, id: string | number) => Promise<unknown>;

const transfer: Revoke = (clients, id) => clients.of('TransferSepa').revoke({ id });
const postal: Revoke = (clients, id) => clients.of('PostalBulletin').revoke({ id });
const bank: Revoke = (clients, id) => clients.of('FrecciaBulletin').revoke({ id });
const f24: Revoke = (clients, id) => clients.of('SimplifiedF24Services').revoke({ id });

/** By function code. */
const REVOKES: Readonly<Record<string, Revoke>> = {
  BONIFICOORDINARIO: transfer,
  BONIFICOSEPA: transfer,
  BONIFICOGIRO: transfer,
  BONIFICOFISCALE: transfer,
  MANDATISDDDISPO: (clients, id) => clients.of('SddService').remove({ id }),
  BONIFICOESTERO: (clients, id) => clients.of('TransferAbroad').revoke({ id }),
  BONIFICOPERIODICO: (clients, id) => clients.of('PeriodicalPaymentSrv').revoke({ id }),
  PAYPAL: (clients, id) => clients.of('Paypal').revoke({ id }),
  BOLLETTINOPOSTALE: postal,
  BOLLETTINOPOSTALESSB: postal,
  BOLLETTINOFRECCIA: bank,
  BOLLETTINOBANCARIO: bank,
  F24SEMPLIFICATO: f24,
  F24ACCISE: f24,
  F24STANDARD: f24,
  F24IDENTIFICATIVI: f24,
};

/** Revokes an order through the client for its function code. */
@Injectable({ providedIn: 'root' })
export class CentralRevoke {
  private readonly clients = inject(RestClients);
  private readonly translate = inject(TranslateService);

  /** Never rejects. If the function code has no client, resolves with a text that says so. */
  async callRevoke(functionName: string, id: string | number) {
    const revoke = REVOKES[functionName];
    if (!revoke) return this.text('NO_FUNCTION_FOR_REVOKE');
    try {
      await revoke(this.clients, id);
      return { status: true, message: this.text('SUCCESS_REVOKE') };
    } catch (error) {
      logError('The order could not be revoked', error);
      return { status: false, message: this.text('ERROR_REVOKE') };
    }
  }

  private text(name: string): string {
    return this.translate.instant(`GENERIC.${name}`);
  }
}
