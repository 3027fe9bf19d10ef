/*
 * Lists the stacks of the normal bag, sorted by quality, and shows a sentence when there are none.
 * While the panel is open, changes of the bag are gathered by the timer into one rebuild of the
 * list, and the list passes its cells to a render handler that may mark them as new. Opening
 * resets the red dot of the bag, and closing clears the marks.
 */
import type { GameButton } from 'com/common/component/GameButton';
import { BaseBox } from 'com/f1/ui/BaseBox';
import { BagModel } from 'com/game/bag/model/BagModel';
import { BaseItemData } from 'com/game/bag/model/BaseItemData';
import type { BaseItem } from 'com/game/bag/view/BaseItem';
import { EquipControl } from 'com/game/equip/control/EquipControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { Handler, type Label, type List, timer, type ViewDescription } from 'engine';
import { say } from '../kit';
import { button, cell, frame, text, well } from '../kit/parts';

const newMark = 'skins/itemCornor_1.png';

/** Everything in the player's bag, the best first. */
export class BagPanel extends BaseBox {
  static override uiView: ViewDescription = {
    type: 'BaseBox',
    props: { width: 576, height: 1024 },
    child: [
      frame('CommonWindow10'),
      well({ x: 38, y: 200, width: 502, height: 530 }),
      {
        type: 'List',
        props: { var: 'items', x: 52, y: 216, width: 474, height: 498, spaceX: 12, spaceY: 14, scrollDir: 'vertical' },
        child: [cell({ renderType: 'render' })],
      },
      button({
        var: 'enhanceButton',
        x: 181,
        y: 738,
        sizeType: 'size_1',
        color: 'c_style1',
        label: say('强化装备', 'Enhance'),
      }),
      text({
        var: 'emptyLabel',
        x: 38,
        y: 470,
        width: 502,
        align: 'center',
        text: say('背包是空的，去开个宝箱吧', 'Your bag is empty. Go and open a chest'),
      }),
    ],
  };

  declare enhanceButton: GameButton;
  declare items: List;
  declare emptyLabel: Label;

  protected override $initFields() {
    super.$initFields();
    this.title = say('背包', 'Bag');
  }

  override onFirstLoad() {
    // The final false keeps the handler after its first call, since the list runs it for many
    // cells.
    this.items.renderHandler = Handler.create(this, this.markNew, null, false);
    this.enhanceButton.on('click', null, () => EquipControl.ins.openEquipEnhancePanel());
  }
  override onOpen() {
    // Caller and method must be the same pair that onClose gives to off; an inline function could
    // not be removed there.
    BagModel.ins.on('BAG_UPDATE', this, this.updateSoon);
    ReddotControl.ins.SetValue(ReddotConst.BAG, 0);
    this.update();
  }
  override onClose() {
    BagModel.ins.off('BAG_UPDATE', this, this.updateSoon);
    // A rebuild may still be waiting for the end of the frame and would otherwise run on a closed
    // panel.
    timer.clear(this, this.update);
    BagModel.ins.ClearNewMarks();
  }

  /** Many changes may come in one frame. */
  private updateSoon() {
    timer.callLater(this, this.update);
  }
  private update() {
    const stacks = BagModel.ins.GetNormalBag().GetItemList();
    // Stacks that have run down to 0 are dropped, so the empty sentence depends on what is left
    // and not on the raw list.
    const held = stacks.filter(({ num }) => num > 0).map(BaseItemData.CreateByAbstract);
    // Qualities 5 and 3 compare as -2, which puts the 5 first; equal qualities go by the lower
    // modelId.
    this.items.array = held.sort((a, b) => qualityOf(b) - qualityOf(a) || a.modelId - b.modelId);
    this.emptyLabel.visible = held.length === 0;
  }

  private markNew(item: BaseItem) {
    const data = item.getItemData();
    if (data && data.present <= 0 && BagModel.ins.NeedShowNew(data.modelId)) item.setLeftUpSign(newMark);
  }
}

function qualityOf({ itemCfg }: BaseItemData): number {
  // An item without a configuration row counts as quality 0.
  return itemCfg?.quality ?? 0;
}
