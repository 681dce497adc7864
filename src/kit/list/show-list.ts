import type { ModalService } from '../overlays/modal-service';
import type { ListModalParameters } from './list-modal';

/** Opens a `ListModal`, which is loaded when it is first wanted. */
export async function showList<T, Detail>(
  modals: ModalService,
  parameters: ListModalParameters<T, Detail>,
): Promise<void> {
  await modals.show(() => import('./list-modal').then((m) => m.ListModal), parameters);
}
