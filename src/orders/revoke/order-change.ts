import { AuthServices } from '../approval/auth-services';
import { ApprovedBy, Operation } from '../approval/operation';

/**
 * An operation that changes what the bank has stored, such as an order, a contact or a limit. `body` is called when the
 * change is sent. `operationId` identifies the change for an approval by phone call or token.
 */
export function orderChange<O>(
  auth: AuthServices,
  funzione: string,
  id: string | number | null | undefined,
  body: (by: ApprovedBy) => object,
  operationId = id,
): Operation<O> {
  return {
    functionName: funzione,
    id: operationId,
    whenUnknown: 'generic.statoOrdineIncerto',
    ask: (call) => auth.getInfoDispositiva(funzione, { idDisposizione: call ? operationId : id, ...call }),
    send: (credenziale, by) => auth.operazioneAutenticata(funzione, { ...body(by), funzione, credenziale }),
  };
}
