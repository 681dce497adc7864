import type { ModalService } from '../overlays/modal-service';
import type { ListModalParameters } from './list-modal';

/** Opens a `ListModal`, whose code is loaded on first use. */
export async function showList<T, Detail>(
  modals: ModalService,
  parameters: ListModalParameters<T, Detail>,
): Promise<void> {
  await modals.show(() => import('./list-modal').then((m) => m.ListModal), parameters);
}
