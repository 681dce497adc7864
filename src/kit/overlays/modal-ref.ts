/** What a component opened by `ModalService` injects: `inject<ModalRef<string>>(ModalRef)`. */
export abstract class ModalRef<R = unknown, P = unknown> {
  abstract readonly parameters: P;
  /** The first result counts. */
  abstract closeModal(result?: R): void;
}
