import { pending, single } from 'engine';

export class ChatControl {
  static get ins() {
    return single(ChatControl);
  }

  /** Adds a line to the in-game log panel. */
  addForceGameLog(_text: string): void {
    return pending('ChatControl.addForceGameLog');
  }
}
