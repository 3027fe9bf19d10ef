import { pending, single } from 'engine';

export class MapControl {
  static get ins() {
    return single(MapControl);
  }

  /** Plays it in place of the map's music, until it is taken off again. */
  addMusicSound(_id: number): void {
    return pending('MapControl.addMusicSound');
  }
  subMusicSound(_id: number): void {
    return pending('MapControl.subMusicSound');
  }
}
