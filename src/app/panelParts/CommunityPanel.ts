import { Handler, type Image, type Label, type Sprite } from 'engine';
import { App } from '../App';
import { designSize } from '../BasePanel';
import { CommunityPanelUI } from '../layouts/communityPanels';

export type Reward = [picture: number, quality: number, count: number];

/** Invites to one of the game's communities, with the gift for joining. Enter waits until it is closed. */
export abstract class CommunityPanel extends CommunityPanelUI {
  protected abstract get rewards(): Reward[];

  protected override needAutoResize(): boolean {
    return true;
  }

  protected override onFirstOpen() {
    this.listReward.scrollDir = 'horizontal';
    this.listReward.renderHandler = Handler.create(this, this.OnRewardItem, null, false);
    this.clickbg.on('click', this, this.close);
    this.btnClose.on('click', this, this.close);
  }

  protected override onOpen() {
    this.listReward.array = this.rewards;
  }

  protected override onClose() {
    App.CanEnter = true;
  }

  protected override onResize() {
    this.width = designSize.width;
  }

  private OnRewardItem(cell: Sprite, index: number) {
    const [picture, quality, count] = this.rewards[index];
    (cell.getChildByName('imgIcon') as Image).skin = `img/item_${picture}.png`;
    (cell.getChildByName('imgQuality') as Image).skin = `img/quality-box_${quality}.png`;
    (cell.getChildByName('txtNum') as Label).text = String(count);
  }
}
