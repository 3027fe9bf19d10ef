import { pending, single } from 'engine';

export class GuardModel {
  static get ins() {
    return single(GuardModel);
  }

  isNotRedToday(): boolean {
    return pending('GuardModel.isNotRedToday') ?? false;
  }
}
