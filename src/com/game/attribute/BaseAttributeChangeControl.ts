import { single } from 'engine';

/** Which rises of the player's attributes are reported, and the place to show a new level. */
export class BaseAttributeChangeControl {
  static readonly ATTRIBUTE_TYPES = ['30', '20', '10', '40', '25'];

  static get ins() {
    return single(BaseAttributeChangeControl);
  }

  /** Called before the new level is stored. Screens show the rise themselves, so there is nothing to do. */
  showPlayerLevelChange(_level: number, _oldLevel: number) {}
}
