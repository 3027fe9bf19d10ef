import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { EquipType } from 'com/game/equip/EquipType';
import { EquipUtil } from 'com/game/equip/EquipUtil';
import { ringEffect } from 'com/game/equip/equipLook';
import { SoulLoopIntimacyModel } from 'com/game/soulLoopIntimacy/SoulLoopIntimacyModel';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Box, Image, View } from 'engine';

const ICON_SIZE = 50;
const GLOW = { path: 'art/res/other/tiejiang/changzhu_', x: 17, y: 10, from: 2, highest: 9 };

/** A piece of equipment that waits in the box, shining by its quality. */
export class MainHunhuanItem extends View {
  declare private hunhuanEff: Box;
  declare private hunhuanItemIcon: Image;
  declare private souLoopEff: Box;
  declare private hheff: Box;

  protected override createChildren() {
    this.hunhuanEff = this.addBox(4, 18);
    this.hunhuanItemIcon = this.addChild(new Image());
    this.hunhuanItemIcon.setSize(ICON_SIZE, ICON_SIZE);
    // The box around it listens to taps on the icons.
    this.hunhuanItemIcon.mouseEnabled = true;
    this.souLoopEff = this.addBox(25, 25, 0.8);
    this.hheff = this.addBox(25, 24, 0.78);
  }

  setData(itemId: number) {
    this.hunhuanItemIcon.skin = EquipUtil.getEquipIconUrl(itemId);
    const slot = EquipType.itemId2EquipType(itemId);
    const { ins } = SoulLoopIntimacyModel;
    const level = ins.getLvByType(slot);
    ZkUtil.playSimpleVmc(this.souLoopEff, level > 0 ? ins.getEffUrlByIndex(slot, level) : '', 0, 0, 1, true);
    const quality = BagCfgObj.ins.getItemById(itemId)?.quality ?? 0;
    const glow = quality < GLOW.from ? '' : `${GLOW.path}${Math.min(quality, GLOW.highest)}.json`;
    ZkUtil.playSimpleVmc(this.hunhuanEff, glow, GLOW.x, GLOW.y, 1, true);
    ZkUtil.playSimpleVmc(this.hheff, ringEffect(quality), 0, 0, 1, true);
  }

  private addBox(x: number, y: number, scale = 1): Box {
    const box = this.addChild(new Box());
    box.pos(x, y).scale(scale, scale);
    return box;
  }
}
