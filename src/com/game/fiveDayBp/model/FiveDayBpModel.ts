import { pending, single } from 'engine';

export class FiveDayBpModel {
  static get ins() {
    return single(FiveDayBpModel);
  }

  checkBpRedPoint(): boolean {
    return pending('FiveDayBpModel.checkBpRedPoint') ?? false;
  }
}
