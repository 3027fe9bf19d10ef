import type { BoneVo } from 'com/zkProtocol/bone';
import { pending, single } from 'engine';

export class BoneEquipModel {
  static get ins() {
    return single(BoneEquipModel);
  }

  checkTotalRed(): boolean {
    return pending('BoneEquipModel.checkTotalRed') ?? false;
  }

  /** The extra bone at a battle position, among the player's or those given. */
  getExtraBoneVo(_battlePos: number, _isGiven = false, _bones: unknown = null): BoneVo | undefined {
    return pending('BoneEquipModel.getExtraBoneVo');
  }
}
