import { EventDispatcher, single } from 'engine';

/** Tells the screens that a player may be given something ("UPDATE_INFO_CAN"), and that a gift has gone out. */
export class GiveModel extends EventDispatcher<'UPDATE_INFO_CAN' | 'UPDATE_INFO'> {
  static get ins() {
    return single(GiveModel);
  }
}
