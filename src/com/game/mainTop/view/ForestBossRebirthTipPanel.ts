import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { ForestBossControl } from 'com/game/forestBoss/control/ForestBossControl';
import { ForestBossCfgObj } from 'com/game/forestBoss/model/ForestBossCfgObj';
import { ForestBossModel } from 'com/game/forestBoss/model/ForestBossModel';
import { ForestBossProtocol } from 'com/game/forestBoss/protocol/ForestBossProtocol';
import { MonsterCfgObj } from 'com/game/info/vo/MonsterCfgObj';
import { MainRoleControl } from 'com/game/mainTop/control/MainRoleControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { ForestBossRebirthTipPanelUI } from 'com/ui/ForestBossRebirthTipPanelUI';
import { ClassUtils, Handler } from 'engine';

const FIELD_BOSS = 31110;

/** Offers to walk to a boss of the field that has come back. */
export class ForestBossRebirthTipPanel extends ForestBossRebirthTipPanelUI {
  /** Its room; 0 while there is none. */
  declare private curID: number;

  protected override initialize() {
    super.initialize();
    this.update();
    ForestBossProtocol.ins.getNeutralBossInfos(ForestBossModel.ins.curLineId);
  }

  update() {
    this.curID = ForestBossModel.ins.aliveBoosId;
    const room = this.curID ? ForestBossCfgObj.ins.getForestBossMapById(this.curID) : null;
    const boss = room && MonsterCfgObj.ins.getCfgById(room.objectId);
    if (!boss) return;
    this.bossImg.skin = `art/res/head/${boss.bossIcon}.png`;
    this.nameTxt.text = boss.name;
  }

  addLis() {
    this.funBtn.on('click', this, this.challenge);
    this.hintCloseBtn.on('click', this, this.hide);
    ForestBossControl.ins.on('UPDATE_BOSS_STATE', this, this.onBossState);
  }
  removeLis() {
    this.funBtn.off('click', this, this.challenge);
    this.hintCloseBtn.off('click', this, this.hide);
    ForestBossControl.ins.off('UPDATE_BOSS_STATE', this, this.onBossState);
  }

  private challenge() {
    const npcId = ButtonSortCfgObj.ins.getButtonById(FIELD_BOSS)?.npcId ?? 0;
    if (npcId > 0) MainTopControl.ins.move(MainRoleControl.ins.getNpcPosX(npcId), Handler.create(this, this.openMap));
    else this.openMap();
  }
  private openMap() {
    ForestBossModel.ins.isMoveBs = true;
    ForestBossControl.ins.openMainPanel();
    this.hide();
  }

  private onBossState() {
    if (!ForestBossModel.ins.getBossAlive()) this.hide();
  }
  private hide() {
    this.visible = false;
  }
}

ClassUtils.register('com.game.mainTop.view.ForestBossRebirthTipPanel', ForestBossRebirthTipPanel);
