import { pending, single } from 'engine';

export class BlessedLandModel {
  static get ins() {
    return single(BlessedLandModel);
  }

  get blessedLandInfo(): { totalWorker: number } | undefined {
    return pending('BlessedLandModel.blessedLandInfo');
  }
}
