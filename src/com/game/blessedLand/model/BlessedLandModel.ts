import { pending, single } from 'engine';

export class BlessedLandModel {
  static get ins() {
    return single(BlessedLandModel);
  }

  get blessedLandInfo(): { totalWorker: number; useWorker: number } | undefined {
    return pending('BlessedLandModel.blessedLandInfo');
  }

  checkRed(): boolean {
    return pending('BlessedLandModel.checkRed') ?? false;
  }

  checkHireRed(): boolean {
    return pending('BlessedLandModel.checkHireRed') ?? false;
  }

  checkVideoRed(): boolean {
    return pending('BlessedLandModel.checkVideoRed') ?? false;
  }
}
