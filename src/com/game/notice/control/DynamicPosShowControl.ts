import { pending, single } from 'engine';

/** Shows notices where the player has last tapped. */
export class DynamicPosShowControl {
  static get ins() {
    return single(DynamicPosShowControl);
  }

  constructor() {
    pending('DynamicPosShowControl');
  }
}
