import { UIManager } from 'com/f1/ui/UIManager';
import { BagCfgObj } from 'com/game/bag/model/BagCfgObj';
import { EliteMonsterController } from 'com/game/elitemonster/control/EliteMonsterController';
import { EliteMonsterCfgObj } from 'com/game/elitemonster/model/EliteMonsterCfgObj';
import { EliteMonsterModel } from 'com/game/elitemonster/model/EliteMonsterModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { PlayerShowInfo } from 'com/zkProtocol/player';
import { ClassUtils } from 'engine';
import { EquipSpecialSlotView, type SlotContent, type SlotNews } from './EquipSpecialSlotView';

const eliteMonsters = 30068;
const otherHasNone = 1002803;

/** The first monster of the squad. */
export class EquipSlotElitView extends EquipSpecialSlotView {
  protected override get iconSize(): number {
    return 68;
  }
  protected override get redPaths(): readonly string[] {
    return [ReddotConst.ELITE];
  }
  protected override get functionIds(): readonly number[] {
    return [eliteMonsters];
  }
  protected override get news(): SlotNews[] {
    return [[EliteMonsterModel.ins, 'UPDATE_MONSTER']];
  }

  protected override findOwn(): SlotContent | null {
    const { squadId, squadMap, monsterInfoMap } = EliteMonsterModel.ins.eliteMonsterPlayerInfo ?? {};
    const places = [...(squadMap?.get(squadId!)?.squadMap ?? [])].sort(([a], [b]) => a - b);
    const [, id] = places.find(([, monster]) => monster > 0) ?? [];
    return id ? this.describe(id, monsterInfoMap?.get(id)?.level ?? 1) : null;
  }
  protected override findOther({ eliteMonsterVOList: [first] }: PlayerShowInfo): SlotContent | null {
    return first ? this.describe(first.id, first.level) : null;
  }

  protected override openOwn() {
    if (this.isAnnounced(eliteMonsters)) return;
    if (UIOperUtil.checkOpen(eliteMonsters)) EliteMonsterController.ins.openMainView();
    else this.tellClosed();
  }
  protected override openOther({ eliteMonsterVOList }: PlayerShowInfo) {
    if (eliteMonsterVOList.length > 0) {
      UIManager.ins.openModuleByName('sub.otherPlayerInfo.view.LookDeityEquipPanel');
    } else ZkUtil.showMsg(ZkUtil.getMsgI18(otherHasNone));
  }

  private describe(id: number, level: number): SlotContent {
    const quality = BagCfgObj.ins.getItemById(EliteMonsterModel.ins.getPieceItemId(id))?.quality ?? 1;
    const monster = EliteMonsterCfgObj.ins.getRes(id);
    const icon = monster ? `art/res/zk_icon/${monster.icon}.png` : '';
    return { icon, quality, levelText: this.levelText(level) };
  }
}
ClassUtils.register('com.game.equip.view.EquipSlotElitView', EquipSlotElitView);
