import { pending, single } from 'engine';

export class AllianceModel {
  static get ins() {
    return single(AllianceModel);
  }

  get hasAlliance(): boolean {
    return pending('AllianceModel.hasAlliance') ?? false;
  }

  refreshAssistRed(): boolean {
    return pending('AllianceModel.refreshAssistRed') ?? false;
  }

  refreshShopRedPoint(): boolean {
    return pending('AllianceModel.refreshShopRedPoint') ?? false;
  }

  refreshTaskRedPoint(): boolean {
    return pending('AllianceModel.refreshTaskRedPoint') ?? false;
  }

  refreshApplyRedPoint(): boolean {
    return pending('AllianceModel.refreshApplyRedPoint') ?? false;
  }

  refreshTreasureRed(): boolean {
    return pending('AllianceModel.refreshTreasureRed') ?? false;
  }

  checkGvgApplyRed(): boolean {
    return pending('AllianceModel.checkGvgApplyRed') ?? false;
  }
}
