import { pending, single } from 'engine';

/** Red dots that come once with every opening of a function. */
export class FunctionOpenRedModel {
  static get ins() {
    return single(FunctionOpenRedModel);
  }

  constructor() {
    pending('FunctionOpenRedModel');
  }
}
