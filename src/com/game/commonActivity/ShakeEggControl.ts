/*
 * Opens, refreshes and closes the screens of the egg event and owns its model. The two refer to
 * each other: the model reports a new result through `updateRewardPop`, which refreshes an open
 * pop-up or else raises an event on the model. When the shake is over, `refreshView` resets the
 * model's state, lets the pop-up be closed and redraws the main screen.
 */
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { KeptScreen } from 'com/f1/ui/KeptScreen';
import { NoticeModel } from 'com/game/notice/model/NoticeModel';
import { single } from 'engine';
import { ShakeEggModel } from './ShakeEggModel';

const VIEWS = 'sub.commonActivity.shakeEgg.view';

/** The screens of the egg event. */
export class ShakeEggControl {
  static get ins() {
    return single(ShakeEggControl);
  }

  readonly model: ShakeEggModel = new ShakeEggModel(this);
  // They belong to the screens. The main one enters itself.
  _view: (BaseBox & { updateView(): void }) | null = null;
  JumpFlag = false;
  quanId = 68;

  private readonly exhibition = new KeptScreen(`${VIEWS}.ShakeEggExhibitio`);
  private readonly rewardPop = new KeptScreen<BaseBox & { upView(): void }>(`${VIEWS}.ShakeEggRewardPop`);

  openShakeEggExhibitio() {
    this.exhibition.open();
  }
  openShakeEggRewardPop() {
    this.rewardPop.open();
  }
  closeShakeEggRewardPop() {
    this.rewardPop.close();
  }
  /** A pop-up that is not open yet comes after the main screen's effect. */
  updateRewardPop() {
    if (this.rewardPop.isOpen) this.rewardPop.instance?.upView();
    else this.model.event('UPDATE_SHOW_EFF');
  }

  closeView() {
    if (this._view?.$isWanted) this._view.close();
  }
  updateView() {
    if (this._view?.isOpen) this._view.updateView();
  }
  /** A shake is over. */
  refreshView() {
    // Goes through the setter, so listeners of `UPDATE_IS_LOTTERY` hear of the end before the main
    // screen is redrawn.
    this.model.isLottery = false;
    if (this.rewardPop.instance) this.rewardPop.instance.isCanClose = true;
    this.updateView();
  }

  flyItem(isWanted: boolean) {
    if (isWanted) this.model.onTryFlyItem();
  }
  flyMsg(isWanted: boolean) {
    if (isWanted) for (const text of this.model.addAllMsg) NoticeModel.ins.addToGeneral(text);
  }
  itemSort<T extends { index: number }>(items: T[]): T[] {
    // Sorts the given array in place and returns that same array, not a copy.
    return items.sort((a, b) => a.index - b.index);
  }
}
