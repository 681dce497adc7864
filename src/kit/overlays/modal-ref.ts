/** Lets a component opened by `ModalService` read its parameters and close: `inject<ModalRef<string>>(ModalRef)`. */
export abstract class ModalRef<R = unknown, P = unknown> {
  abstract readonly parameters: P;
  /** Only the result of the first call counts. */
  abstract closeModal(result?: R): void;
}
