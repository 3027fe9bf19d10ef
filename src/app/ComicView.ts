import { pending, single } from 'engine';
import { BasePanel } from './BasePanel';

/** The comic that opens the intro. */
export class ComicView extends BasePanel {
  /** Runs when the comic has ended and closed. */
  declare completeFun: (() => void) | null;

  static ins(): ComicView {
    return single(ComicView);
  }

  override open(): void {
    return pending('ComicView.open');
  }
}
