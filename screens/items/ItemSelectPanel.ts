/*
 * Shows the contents of a box as a row of cells and sends the place of the chosen one with the
 * request to use the box. setData has to come before the opening, because onOpen builds the cells
 * from the row. The choice links cells and button: choose stores it, dims the other cells and
 * unlocks the button, and take sends it. Closing destroys the cells, so each opening starts with
 * an empty row.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { long } from 'com/common/connect/utils/long';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BagControl } from 'com/game/bag/control/BagControl';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import { BaseItem } from 'com/game/bag/view/BaseItem';
import { UserObj } from 'com/game/model/UserObj';
import { ZkUtil } from 'com/utils/ZkUtil';
import { type Box, Handler, type ViewDescription } from 'engine';
import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import { button, frame, text, well } from '../kit/parts';

const pitch = 104;
const middle = 288;

/** Offers what a gift box holds, of which the player takes one. */
export class ItemSelectPanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonAlert3'),
      well({ x: 42, y: 366, width: 494, height: 190 }),
      text({ x: 42, y: 378, width: 494, align: 'center', fontSize: 20, text: '选一件你最喜欢的' }),
      { type: 'Box', props: { var: 'choices', y: 426 } },
      button({ var: 'takeButton', x: 203, y: 580, label: '领取' }),
    ],
  };

  declare choices: Box;
  declare takeButton: GameButton;
  declare private row: ITEMRESOURCE | null;
  declare private objectId: long | null;
  /** Counts from 0; -1 for none. */
  declare private chosen: number;

  protected override initFields() {
    super.initFields();
    this.layerKind = 580;
    this.row = null;
    this.objectId = null;
    this.chosen = -1;
  }

  /** Without the stack the contents are only shown. */
  setData(row: ITEMRESOURCE, objectId: long | null = null) {
    this.row = row;
    this.objectId = objectId;
  }

  override onFirstLoad() {
    this.takeButton.on('click', this, this.take);
  }
  override onOpen() {
    const row = this.row!;
    this.title = row.chinaname;
    const rewards = ZkUtil.parseRewardByItemCfg(row);
    rewards.forEach((reward, i) => {
      const item = this.choices.addChild(new BaseItem());
      item.isShowName = true;
      item.SetNameTextStyle('#5b4636');
      item.setItemData(BaseItemData.CreateDataByRewardDefine(reward));
      // The place in the row is bound as the argument, and false keeps the handler for later taps,
      // so the player can change the choice.
      item.clickHandler = Handler.create(this, this.choose, [i], false);
      // Centres the row on 288: three rewards have their middles at 184, 288 and 392, two at 236
      // and 340. Half the width comes off because x is the left edge.
      item.x = middle + pitch * (i - (rewards.length - 1) / 2) - item.width / 2;
    });
    this.takeButton.visible = this.objectId !== null;
    // Runs after the cells exist, so that it resets them and the button together.
    this.choose(-1);
  }
  override onClose() {
    // Walks a copy, since destroying a cell takes it out of the list of children.
    for (const item of [...this.choices._children]) item.destroy();
  }

  private choose(index: number) {
    this.chosen = index;
    this.takeButton.disabled = index < 0;
    (this.choices._children as BaseItem[]).forEach((item, i) => {
      item.alpha = index < 0 || i === index ? 1 : 0.5;
    });
  }
  private take() {
    // The place goes out as text, in the order of the parsed rewards: the second one is sent as
    // "1".
    const params = new Map([['index', String(this.chosen)]]);
    BagControl.ins.ReqUseItem(this.row!.id, this.objectId!, 1, UserObj.ins.playerInfo.personId!, params);
    this.close();
  }
}
