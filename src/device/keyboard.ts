export type KeyboardMoment = 'willShow' | 'didShow' | 'didHide';

export abstract class Keyboard {
  abstract on(moment: KeyboardMoment, handler: () => void): void;
  abstract hide(): Promise<void>;
  abstract showAccessoryBar(visible: boolean): Promise<void>;
}
