import type { GameButton } from 'com/common/component/GameButton';
import type { UILabelEx } from 'com/common/component/UILabelEx';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BagModel } from 'com/game/bag/model/BagModel';
import type { BaseItem } from 'com/game/bag/view/BaseItem';
import { NewBoxControl } from 'com/game/newBox/control/NewBoxControl';
import { NewBoxModel } from 'com/game/newBox/model/NewBoxModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { timer, type ViewDescription } from 'engine';
import { button, cell, frame, text, well } from '../items/parts';
import { say } from '../say';
import { levelUpClock, levelUpSeconds } from './levelUpClock';

/** Setting: "item_seconds". */
const speedUpItem = 100106;
const small = { width: 70, height: 44, labelSize: 26, skin: 'skins/skins_comp_btn_1.png', color: '', sizeType: '' };

/** Spends items on a running level-up of the box. */
export class NewBoxSpeedPanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonAlert3'),
      well({ x: 42, y: 366, width: 494, height: 190 }),
      cell({ var: 'item', x: 62, y: 384 }),
      text({ var: 'clockLabel', x: 168, y: 386, width: 350, fontSize: 24, color: '#b4632a' }),
      text({ var: 'gainLabel', x: 168, y: 424, width: 350, fontSize: 20 }),
      button({ var: 'lessButton', x: 164, y: 484, ...small, label: '－' }),
      text({ var: 'countLabel', x: 236, y: 492, width: 76, align: 'center', fontSize: 26 }),
      button({ var: 'moreButton', x: 314, y: 484, ...small, label: '＋' }),
      button({ var: 'speedButton', x: 203, y: 580, label: '加速' }),
    ],
  };

  declare item: BaseItem;
  declare clockLabel: UILabelEx;
  declare gainLabel: UILabelEx;
  declare lessButton: GameButton;
  declare countLabel: UILabelEx;
  declare moreButton: GameButton;
  declare speedButton: GameButton;
  declare private count: number;

  protected override initFields() {
    super.initFields();
    this.title = '加速升级';
    this.layerKind = 580;
    this.count = 1;
  }

  override onFirstLoad() {
    this.lessButton.on('click', this, this.change, [-1]);
    this.moreButton.on('click', this, this.change, [1]);
    this.speedButton.on('click', this, this.speedUp);
  }
  override onOpen() {
    NewBoxModel.ins.on('UPDATE_MAIN_MOX_INFO', this, this.update);
    timer.loop(1000, this, this.update);
    this.count = this.most;
    this.update();
  }
  override onClose() {
    NewBoxModel.ins.off('UPDATE_MAIN_MOX_INFO', this, this.update);
    timer.clear(this, this.update);
  }

  private get itemId(): number {
    return ConfigValueHelper.getNumberArray(speedUpItem)[0];
  }
  private get secondsEach(): number {
    return ConfigValueHelper.getNumberArray(speedUpItem)[1];
  }
  /** As many as the player has, and no more than the level-up takes. */
  private get most(): number {
    const needed = Math.ceil(levelUpSeconds() / this.secondsEach);
    return Math.max(1, Math.min(needed, BagModel.ins.getItemNumByModelId(this.itemId)));
  }

  private update() {
    if (!levelUpSeconds()) {
      this.close();
      return;
    }
    this.change(0);
    this.item.setDataById(this.itemId, BagModel.ins.getItemNumByModelId(this.itemId));
    this.clockLabel.text = say('还要 {0}', levelUpClock());
  }
  private change(by: number) {
    this.count = Math.max(1, Math.min(this.count + by, this.most));
    this.countLabel.text = this.count;
    this.gainLabel.text = say('减少 {0}', ToolKit.timerFormat(this.count * this.secondsEach, 5));
  }
  private speedUp() {
    if (BagModel.ins.checkIsEnough(this.itemId, this.count)) NewBoxControl.ins.protocol.reqMainBoxSpeedUp(this.count);
  }
}
