import { EventDispatcher, pending, single } from 'engine';

export class GlazedPagodaModel extends EventDispatcher {
  static get ins() {
    return single(GlazedPagodaModel);
  }

  constructor() {
    super();
    pending('GlazedPagodaModel');
  }
}
