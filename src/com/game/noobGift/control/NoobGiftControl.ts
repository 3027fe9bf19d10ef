import { pending, single } from 'engine';

export class NoobGiftControl {
  static get ins() {
    return single(NoobGiftControl);
  }

  /** Opens the gift if somebody asked for it while the launcher was still up. */
  reOpen(): void {
    return pending('NoobGiftControl.reOpen');
  }
  open(): void {
    return pending('NoobGiftControl.open');
  }
}
