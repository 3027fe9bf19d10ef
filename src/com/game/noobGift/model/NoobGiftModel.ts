import { pending, single } from 'engine';

export class NoobGiftModel {
  static get ins() {
    return single(NoobGiftModel);
  }

  /** Offers the gift after a lost fight. */
  reqInfo(): void {
    return pending('NoobGiftModel.reqInfo');
  }
}
