import { inject } from '@angular/core';
import type { SessionTask } from '@/domain/feature/session-task';
import { FUNCTION_TABLE } from '@/orders/functions/function-table';
import { MessaggiBloccantiServices } from './messaggi-bloccanti-services';

/** Shows the blocking messages. The function of a message that stays unread leaves the menu for this session. */
export const showBlockingMessages: SessionTask = async ({ parameters, menu, end }) => {
  const services = inject(MessaggiBloccantiServices);
  const withoutFunctions = String(parameters['POSTLOGIN.BLOCCANTI_ELIMINA'] ?? '').split(',');
  const messages = await services.getBloccanti(withoutFunctions);
  if (end.aborted) return;
  const { read, blocked } = await services.show(messages);
  menu.hide(blocked.flatMap((code) => FUNCTION_TABLE[code]?.menu ?? []));
  if (read) await menu.reload();
};
