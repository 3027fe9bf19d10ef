import { pending, single } from 'engine';

export class MapControl {
  static get ins() {
    return single(MapControl);
  }

  /** Plays the map's music once the player's settings allow it. */
  checkAndPlaySound(): void {
    return pending('MapControl.checkAndPlaySound');
  }
  /** Plays it in place of the map's music, until it is taken off again. */
  addMusicSound(_id: number): void {
    return pending('MapControl.addMusicSound');
  }
  subMusicSound(_id: number): void {
    return pending('MapControl.subMusicSound');
  }
}
