import { EventDispatcher, pending, single } from 'engine';

/** The music of the game. Raises "STAGE_SHOW" and "STAGE_HIDE". */
export class MapControl extends EventDispatcher {
  static get ins() {
    return single(MapControl);
  }

  /** Sound event of the stretch that the player is in; 0 none. */
  mapsound = 0;

  /** Plays the map's music once the player's settings allow it. */
  checkAndPlaySound(): void {
    return pending('MapControl.checkAndPlaySound');
  }
  /** Plays it in place of the map's music, until it is taken off again. */
  addMusicSound(_id: number): void {
    return pending('MapControl.addMusicSound');
  }
  /** The client is seen again, or the stretch has changed. */
  onShowMusic(): void {
    return pending('MapControl.onShowMusic');
  }
  onHideMusic(): void {
    return pending('MapControl.onHideMusic');
  }
  subMusicSound(_id: number): void {
    return pending('MapControl.subMusicSound');
  }
}
