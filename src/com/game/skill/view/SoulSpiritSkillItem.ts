import { EliteMonsterCfgObj } from 'com/game/elitemonster/model/EliteMonsterCfgObj';
import { SoulSpiritSkillItemUI } from 'com/ui/commonItems';
import type { SoulSpiritSkillVO } from '../vo/SoulSpiritSkillVO';

/** The skill of a soul spirit: its icon in the frame of its quality. */
export class SoulSpiritSkillItem extends SoulSpiritSkillItemUI {
  vo: SoulSpiritSkillVO | null = null;

  override get dataSource(): SoulSpiritSkillVO | null {
    return this.vo;
  }
  override set dataSource(vo: SoulSpiritSkillVO | null) {
    this.SetData(vo);
  }

  /** Without a record the cell stays as it is. */
  SetData(vo: SoulSpiritSkillVO | null | undefined) {
    if (!vo) return;
    this.vo = vo;
    this.Update();
  }

  Update() {
    const row = this.vo && EliteMonsterCfgObj.ins.getRes(this.vo.id);
    if (!row) return;
    this.imgBg.skin = `skins/skins_quality-box_${row.quality}.png`;
    this.imgSkill.skin = `art/res/zk_icon/${row.icon}.png`;
  }
}
