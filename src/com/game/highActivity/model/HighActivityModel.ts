import { EventDispatcher, pending, single } from 'engine';

export class HighActivityModel extends EventDispatcher {
  static get ins() {
    return single(HighActivityModel);
  }

  constructor() {
    super();
    pending('HighActivityModel');
  }
}
