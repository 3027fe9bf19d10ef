/*
 * Opens the screens around the alliance's boss by their module names and keeps no state of its
 * own. The result panel is fed from `AllianceBossModel`, so a result has to be stored there before
 * the panel is asked for.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { itemInfosOf, openWinPanel, playWinSound } from 'com/game/fightResult/results';
import { RankType } from 'com/game/rank/constant/RankType';
import { RankControl } from 'com/game/rank/control/RankControl';
import { Lan } from 'com/lan/Lan';
import { ZkUtil } from 'com/utils/ZkUtil';
import { Handler, single } from 'engine';
import { AllianceBossModel } from '../model/AllianceBossModel';

const DAMAGE_TEXT = 13501;

export class AllianceBossControl {
  static get ins() {
    return single(AllianceBossControl);
  }

  OpenAllianceBossPanel() {
    UIManager.ins.openModuleByName('sub.alliance.view.AllianceBossPanel');
  }
  OpenAllianceBossScenePanel() {
    UIManager.ins.openModuleByName('sub.alliance.view.AllianceBossScenePanel');
  }
  /**
   * The panel belongs to another boss's module and is shared, so a change to it shows here too.
   */
  OpenRankRewardPanel() {
    UIManager.ins.openModuleByName('sub.anotherWorldBoss.view.AnotherWorldBossRankRewardPanel');
  }
  OpenAnotherWorldBossRankView() {
    RankControl.ins.OpenRank(RankType.DEZAR_HALL_INVADE);
  }

  /** Shows the last result, and then leads back to the boss. */
  OpenAllianceBossResultPanel() {
    const result = AllianceBossModel.ins.allianceBossBattleResult;
    // Without a stored result neither the sound nor the panel comes up.
    if (!result) return;
    playWinSound();
    // The callback reopens the boss panel. The damage is a `long` and becomes a plain number for
    // the text.
    openWinPanel({
      itemInfos: itemInfosOf(result.rewardItemMap),
      tips: Lan.getLan(DAMAGE_TEXT, [result.damage.toNumber()]),
      callback: Handler.create(this, this.OpenAllianceBossPanel),
    });
  }

  damageToShowStr(damage: number): string {
    return ZkUtil.formatNum(damage);
  }
}
