import { UIManager } from 'com/f1/ui/UIManager';
import { BattleVisionEvent } from 'com/game/battleVision/constant/BattleVisionEvent';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { GameParams } from 'com/game/GameParams';
import { ConvertResourceCfgObj } from 'com/game/miracleManual/model/ConvertResourceCfgObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { type Image, single } from 'engine';
import { SeasonType } from '../constant/ArenaConst';
import { ArenaModel } from '../model/ArenaModel';

const NO_SEASON = 2003349;

export class ArenaControl {
  static get ins() {
    return single(ArenaControl);
  }

  /** Of the season of that type. */
  openArenaPanel(type: number = SeasonType.CHAMPION) {
    if (ArenaModel.ins.IsInValidTime(type)) UIManager.ins.openModuleByName('sub.arena.view.ArenaPanel', '', type);
    else NoticeControl.ins.noticeConfig(NO_SEASON);
  }
  openArenaFightResultPanel() {
    UIManager.ins.openModuleByName('sub.fightResult.ArenaFightResultPanel');
  }

  /** From now on the list of opponents goes away when a fight begins. */
  AddLis() {
    BattleMapControl.ins.on(BattleVisionEvent.MAP_SWITCH_PATTERN, this, this.OnMapSwitchPattern);
  }
  OnMapSwitchPattern() {
    UIManager.ins.closeModuleByName('sub.arena.view.AreanChallengePanel');
  }

  /** Shows the picture of a rebirth level in a view that has a place for it. */
  setRebirthLvInfo({ imgPhase }: { imgPhase?: Image | null }, rebirthLevel: number, scale = 0.7) {
    if (!imgPhase || !ConvertResourceCfgObj.ins.GetInfoById(rebirthLevel)) return;
    imgPhase.skin = GameParams.getGradeImg(rebirthLevel);
    imgPhase.scale(scale, scale);
  }
}
