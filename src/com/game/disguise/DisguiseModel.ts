import { EventDispatcher, pending } from 'engine';

/** What the player wears over his figure: ids of a skin, a head picture and a title, 0 for none. */
export class DisguiseModel extends EventDispatcher {
  currSkin = 0;
  currHead = 0;
  currTitle = 0;

  /** Puts one of the three on. */
  setCurId(_id: number): void {
    return pending('DisguiseModel.setCurId');
  }
}
