/** The phone's back button, after open menus, modals and popups have had their turn. */
export abstract class BackButton {
  /** One action for the whole app; it replaces the platform's own step back. */
  abstract onBack(action: () => void): void;
}
