import { pending, single } from 'engine';

export class AllianceDuelModel {
  static get ins() {
    return single(AllianceDuelModel);
  }

  checkRedPoint(): boolean {
    return pending('AllianceDuelModel.checkRedPoint') ?? false;
  }
}
