/*
 * Gives access to one shared control, whose panel opening goes to the engine's `pending`.
 */
import { pending, single } from 'engine';

export class ThumbsControl {
  static get ins() {
    return single(ThumbsControl);
  }

  openThumbsMainPanel(): void {
    return pending('ThumbsControl.openThumbsMainPanel');
  }
}
