import { AuthServices } from '../approval/auth-services';
import { ApprovedBy, Operation } from '../approval/operation';

/**
 * A change of an order that the bank has already, as something to approve. `body` is read when it is sent; a call that
 * approves it goes by `operationId`.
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
