import type { BaseItemData } from 'com/game/bag/model/BaseItemData';
import type { RewardDefines } from 'com/game/missionEnd/model/RewardDefines';
import { ClassUtils, type Handler, pending, View } from 'engine';

/** The cell that shows an item wherever one is shown. */
export class BaseItem extends View {
  declare clickHandler: Handler | null;
  declare isCanClick: boolean;
  declare isShowName: boolean;

  protected override initFields() {
    super.initFields();
    this.clickHandler = null;
    this.isCanClick = true;
    this.isShowName = false;
  }

  setDataById(_id: number, _count = 0): void {
    return pending('BaseItem.setDataById');
  }
  setItemData(_data: BaseItemData | null): void {
    return pending('BaseItem.setItemData');
  }
  getItemData(): BaseItemData | null {
    return pending('BaseItem.getItemData') ?? null;
  }
  /** Form 1 shows a cost, form 2 a reward. */
  setRewardDefineData(_entry: RewardDefines | null, _form = 1): void {
    return pending('BaseItem.setRewardDefineData');
  }
  Update(): void {
    return pending('BaseItem.Update');
  }
  HideQualityEffect(_isHidden: boolean): void {
    return pending('BaseItem.HideQualityEffect');
  }
}
ClassUtils.register('com.game.bag.view.BaseItem', BaseItem);
