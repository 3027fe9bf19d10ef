import { pending, single } from 'engine';

/** Opens the small screens that many features share. */
export class CommonControl {
  static get ins() {
    return single(CommonControl);
  }

  /** The player has seen the comic of a function. */
  saveComic(_functionId: number): void {
    return pending('CommonControl.saveComic');
  }
}
