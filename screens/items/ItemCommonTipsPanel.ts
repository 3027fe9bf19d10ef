/*
 * Adds a strip to the bottom of the item tips: how many the player has, a button that uses one and
 * a button that shows or hides the ways to get more. setData keeps the two options that matter
 * here and leaves the rest to the base class. The overrides whose names start with $ answer the
 * base class, and $fillBottom both fills the strip for an item and returns its height.
 */
import type { ITEMRESOURCE } from 'ResourceSystem/csv';
import type { GameButton } from 'com/common/component/GameButton';
import type { long } from 'com/common/connect/utils/long';
import { BagControl } from 'com/game/bag/control/BagControl';
import { BagModel } from 'com/game/bag/model/BagModel';
import type { ItemTipsParam } from 'com/game/bag/model/ItemTipsParam';
import { ItemTipsPanel } from 'com/game/bag/view/ItemTipsPanel';
import { UserObj } from 'com/game/model/UserObj';
import { type Label, View } from 'engine';
import { say } from '../kit';
import { button, text } from '../kit/parts';

/** Kinds that the player uses from here. */
const usableKinds = ['PANDORA', 'DOUBLE_BOX'];
const bottomHeight = 70;
/** Above every screen that shows a price. */
const TIPS_KIND = 730;

/** The tips of most items, with what can be done with them. */
export class ItemCommonTipsPanel extends ItemTipsPanel {
  declare private heldLabel: Label;
  declare private useButton: GameButton;
  declare private waysButton: GameButton;
  declare private isGainShown: boolean;
  declare private tipsParam: ItemTipsParam | null;

  protected override $initFields() {
    super.$initFields();
    this.layerKind = TIPS_KIND;
  }

  override onFirstLoad() {
    super.onFirstLoad();
    const parts = [
      text({ var: 'heldTitle', x: 24, y: 22, fontSize: 20, color: '#c9d2e6', text: say('拥有', 'Held:') }),
      text({ var: 'heldLabel', x: 80, y: 22, fontSize: 20, color: '#ffe08a' }),
      button({
        var: 'waysButton',
        x: 134,
        y: 8,
        sizeType: 'size_11',
        color: 'c_style1',
        label: say('获取途径', 'Where to get it'),
      }),
      button({ var: 'useButton', x: 262, y: 8, sizeType: 'size_11', label: say('使用', 'Use') }),
    ];
    // The panel goes in as the owner, so each part lands in the field that its var names. The
    // handlers below use those fields and have to come after this loop.
    for (const part of parts) this.bottomBox.addChild(View.createComp(part, null, this));
    this.waysButton.on('click', this, () => this.$showWays(!this.$areWaysShown));
    this.useButton.on('click', this, this.use);
  }

  override setData(
    itemId: number,
    isGainShown = false,
    objectId: long | null = null,
    tipsType = -1,
    tipsParam: ItemTipsParam | null = null,
  ) {
    // Stored before the base call, so that whatever it sets off already reads the options of the
    // new item.
    this.isGainShown = isGainShown;
    this.tipsParam = tipsParam;
    super.setData(itemId, null, objectId, tipsType);
  }

  /** Keeps the lines clear of the frame. */
  protected override get $descriptionWidth(): number {
    return 376;
  }
  protected override get $wantsWays(): boolean {
    return this.isGainShown;
  }
  protected override $fillBottom({ id, type, waybutton }: ITEMRESOURCE): number {
    this.heldLabel.text = String(heldCount(id));
    this.useButton.visible = this.$extraData !== null && usableKinds.includes(type);
    // Only an explicit false hides the button; without tipsParam, or with isShowGain left
    // undefined, it stays as long as the item has ways.
    this.waysButton.visible = waybutton.length > 0 && this.tipsParam?.isShowGain !== false;
    // Without the use button beside it, this one moves from 134 to the free place at 262.
    this.waysButton.x = this.useButton.visible ? 134 : 262;
    return bottomHeight;
  }

  private use() {
    // Uses one item of the stack in $extraData; $fillBottom shows the button only when that is not
    // null.
    BagControl.ins.ReqUseItem(this.itemId, this.$extraData, 1, UserObj.ins.playerInfo.personId!);
    this.close();
  }
}

/** Some kinds lie in a bag of their own; a currency counts the same in each. */
function heldCount(id: number): number {
  const bags = BagModel.ins;
  const all = [
    bags.GetNormalBag(),
    bags.GetSoulSpiritBag(),
    bags.GetTalentMarkBag(),
    bags.GetHunHeBag(),
    bags.GetFightArmorBag(),
  ];
  // The largest count and not the sum: a currency that all five bags report as 500 stays 500
  // instead of becoming 2500.
  return Math.max(...all.map((bag) => bag.GetItemNumById(id)));
}
