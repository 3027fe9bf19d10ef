/*
 * Opens the screens of the beast tide, hands its requests to the protocol and decides what follows
 * a fight. The round and the automatic mode live in HellRodeModel, which autoFights is given too.
 * After a win, the path runs from OnFightResult through the win panel's callback to an event on
 * the model; any other result ends the automatic mode.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { AutoFights } from 'com/game/dungeon/control/AutoFights';
import { openFailurePanel, openWinPanel } from 'com/game/fightResult/results';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { ItemInfo } from 'com/zkProtocol/item';
import { Handler, single } from 'engine';
import { HellRodeModel } from '../model/HellRodeModel';
import { HellRodeProtocol } from '../protocol/HellRodeProtocol';

const REWARD_PANEL = 'sub.hellrode.HellRodeRewPanel';
const DUNGEON_PANEL = 'sub.hellrode.HellRodeDungeonPanel';
const FAILURE_KIND = 23;
const WIN_SECONDS = 3;
const AUTO_HAS_ENDED = 1005911;

/** The screens, requests and fight results of the beast tide. */
export class HellRodeControl {
  static get ins() {
    return single(HellRodeControl);
  }

  /**
   * The round is passed as a function, so each call reads the present one. The request must not be
   * sent while AutoFights is being constructed, since protocol is assigned only after this field.
   */
  readonly autoFights = new AutoFights(
    HellRodeModel.ins,
    () => HellRodeModel.ins.curRound,
    () => this.sendBeastTideChallenge(),
  );
  private readonly protocol = new HellRodeProtocol();

  openHellRodePanel() {
    UIManager.ins.openModuleByName('sub.hellrode.HellRodePanel');
  }
  openAchievementsPanel() {
    UIManager.ins.openModuleByName('sub.hellrode.AchievementsPanel');
  }
  openRankPanel() {
    UIManager.ins.openModuleByName('sub.hellrode.HellRodeRankPanel');
  }
  openHellRodeRewPanel() {
    UIManager.ins.openModuleByName(REWARD_PANEL);
  }
  closeHellRodeRewPanel() {
    UIManager.ins.closeModuleByName(REWARD_PANEL);
  }
  openHellRodeRankRewPanel(param: unknown) {
    UIManager.ins.openModuleByName('sub.hellrode.HellRodeRankRewPanel', '', [param]);
  }
  OpenHellRodeDungeonPanel() {
    UIManager.ins.openModuleByName(DUNGEON_PANEL);
  }
  CloseHellRodeDungeonPanel() {
    UIManager.ins.closeModuleByName(DUNGEON_PANEL);
  }

  /**
   * The items are shown for a win only. A win leaves isAuto as it is.
   */
  OnFightResult(result: number, itemInfos: ItemInfo[]) {
    if (result === FightResult.WIN) {
      openWinPanel({ itemInfos, closeTime: WIN_SECONDS, callback: Handler.create(this, this.exitDungeonMap) });
      return;
    }
    // Has to come before the reset below, which would otherwise hide that the automatic mode was
    // on.
    if (HellRodeModel.ins.isAuto) ZkUtil.showMsgI18(AUTO_HAS_ENDED);
    HellRodeModel.ins.isAuto = false;
    openFailurePanel(FAILURE_KIND);
  }

  /** The screen over the fight hears this, and leaves. */
  exitDungeonMap() {
    HellRodeModel.ins.event('FIGHT_WIN_UP');
  }

  sendBeastTideChallenge() {
    this.protocol.sendBeastTideChallenge();
  }
  sendBeastTideRank(layer: number) {
    this.protocol.sendBeastTideRank(layer);
  }
  sendBeastTideRew(rewardType: number, rewardId: number) {
    this.protocol.sendBeastTideRew(rewardType, rewardId);
  }
}
