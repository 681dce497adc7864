/** Options of `ModalService.show` for a component whose template is a `core-sheet`. */
export const SHEET = { cssClass: 'core-sheet' };
