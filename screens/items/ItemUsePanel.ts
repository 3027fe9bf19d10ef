/*
 * Lets the player set a number from 1 up to what the bag holds and sends it as a request to use
 * the item. The item comes from an earlier setData or from itemModelId in the opening parameter,
 * which takes precedence. The count buttons all go through setCount, which keeps the number in
 * range and writes the label. The number held is not stored but asked of the bag each time.
 */
import type { GameButton } from 'com/common/component/GameButton';
import type { long } from 'com/common/connect/utils/long';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BagControl } from 'com/game/bag/control/BagControl';
import { ItemTipsControl } from 'com/game/bag/control/ItemTipsControl';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import type { BaseItem } from 'com/game/bag/view/BaseItem';
import { UserObj } from 'com/game/model/UserObj';
import type { Label, ViewDescription } from 'engine';
import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import { button, cell, frame, text, well } from '../kit/parts';

const small = { width: 70, height: 44, labelSize: 26 };

/** Asks how many of an item to use. */
export class ItemUsePanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonAlert3'),
      well({ x: 42, y: 366, width: 494, height: 190 }),
      cell({ var: 'item', x: 62, y: 384 }),
      text({ var: 'nameLabel', x: 164, y: 384, width: 350, fontSize: 24, color: '#b4632a' }),
      text({ var: 'descLabel', x: 164, y: 418, width: 350, height: 54, fontSize: 18, wordWrap: true }),
      button({ var: 'lessButton', x: 164, y: 494, ...small, skin: 'skins/skins_comp_btn_1.png', label: '－' }),
      text({ var: 'countLabel', x: 236, y: 502, width: 76, align: 'center', fontSize: 26 }),
      button({ var: 'moreButton', x: 314, y: 494, ...small, skin: 'skins/skins_comp_btn_1.png', label: '＋' }),
      button({ var: 'allButton', x: 396, y: 496, sizeType: 'size_11', color: 'c_style1', label: '全部' }),
      button({ var: 'useButton', x: 203, y: 580, label: '使用' }),
    ],
  };

  declare item: BaseItem;
  declare nameLabel: Label;
  declare descLabel: Label;
  declare countLabel: Label;
  declare lessButton: GameButton;
  declare moreButton: GameButton;
  declare allButton: GameButton;
  declare useButton: GameButton;
  declare private row: ITEMRESOURCE | null;
  declare private objectId: long | null;
  declare private count: number;

  protected override initFields() {
    super.initFields();
    this.title = '使用';
    this.layerKind = 580;
    this.row = null;
    this.objectId = null;
    this.count = 1;
  }

  /** Without the stack any of that item serves. */
  setData(row: ITEMRESOURCE, objectId: long | null = null) {
    this.row = row;
    this.objectId = objectId;
  }

  override onFirstLoad() {
    this.lessButton.on('click', this, () => this.setCount(this.count - 1));
    this.moreButton.on('click', this, () => this.setCount(this.count + 1));
    this.allButton.on('click', this, () => this.setCount(this.held));
    this.useButton.on('click', this, this.use);
  }
  override onOpen() {
    // The panel may be opened without a parameter when setData has already named the item.
    const { itemModelId, isAutoOpenGainView } = this.openParam ?? {};
    // Calling setData without a stack also resets objectId, so a stack from an earlier opening is
    // not carried over to this item.
    if (itemModelId) this.setData(BagCfgObj.ins.getItemById(itemModelId)!);
    const { id, chinaname, itemDescribe } = this.row!;
    this.item.setDataById(id, this.held);
    this.item.canClick = false;
    this.nameLabel.text = chinaname;
    this.descLabel.text = itemDescribe;
    // The count does not go below 1 even when nothing is held, so the lack of items has to show in
    // the button.
    this.useButton.disabled = this.held === 0;
    this.setCount(1);
    // Comes last, when the panel is already filled, and only if the opener asked for it and the
    // player has none.
    if (isAutoOpenGainView && this.held === 0) ItemTipsControl.ins.openItemTips(id, true);
  }

  private get held(): number {
    return BagModel.ins.getItemNumByModelId(this.row?.id ?? 0);
  }
  private setCount(count: number) {
    // The upper limit is applied first and the 1 afterwards. With 5 held, 0 becomes 1 and 9
    // becomes 5; with none held, 1 is cut to 0 and raised to 1 again.
    this.count = Math.max(1, Math.min(count, this.held));
    this.countLabel.text = String(this.count);
  }
  private use() {
    const { id } = this.row!;
    // A stack given to setData wins; otherwise one with this id is looked up in the normal bag.
    const objectId = this.objectId ?? BagModel.ins.GetNormalBag().GetItemByID(id)?.objectId;
    // When no stack is found nothing is sent, yet the panel still closes.
    if (objectId) BagControl.ins.ReqUseItem(id, objectId, this.count, UserObj.ins.playerInfo.personId!);
    this.close();
  }
}
