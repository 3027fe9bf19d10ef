import { EventDispatcher, pending, single } from 'engine';
import { DisguiseModel } from './DisguiseModel';

export class DisguiseControl extends EventDispatcher {
  static get ins() {
    return single(DisguiseControl);
  }

  readonly model = new DisguiseModel();

  setRed(): boolean {
    return pending('DisguiseControl.setRed') ?? false;
  }
}
