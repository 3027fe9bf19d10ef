import { single } from 'engine';

/** Empty: `WarorderController` holds the state of the battle pass. */
export class WarorderModel {
  static get ins() {
    return single(WarorderModel);
  }
}
