import { EventDispatcher, pending, single } from 'engine';

export class BoneTreasureModel extends EventDispatcher {
  static get ins() {
    return single(BoneTreasureModel);
  }

  constructor() {
    super();
    pending('BoneTreasureModel');
  }
}
