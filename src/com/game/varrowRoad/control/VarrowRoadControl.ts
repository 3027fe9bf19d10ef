/*
 * Opens the panels of the two roads, starts their fights and answers their results.
 * `openMainPanel` sets the difficulty, and the current map, the automatic fights and the win panel
 * all follow it, so it has to match the road being fought.
 */
import { UIManager } from 'com/f1/ui/UIManager';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { AutoFights } from 'com/game/dungeon/control/AutoFights';
import { openFailurePanel, openWinPanel, playWinSound } from 'com/game/fightResult/results';
import { WildProtocol } from 'com/game/wild/protocol/WildProtocol';
import type { ItemInfo } from 'com/zkProtocol/item';
import { single } from 'engine';
import { RoadType } from '../constant/names';
import { VarrowRoadModel } from '../model/VarrowRoadModel';

const DUNGEON_PANEL = 'sub.varrowRoad.VarrowRoadDungeonPanel';
const FAILURE_KIND = 8;
const HARD_WIN_SECONDS = 3;

export class VarrowRoadControl {
  static get ins() {
    return single(VarrowRoadControl);
  }

  /** The difficulty in use. */
  curType: number = RoadType.NORMAL;
  /**
   * The map is passed as a function, so each call sees the difficulty and progress of that moment.
   */
  readonly autoFights = new AutoFights(
    VarrowRoadModel.ins,
    () => this.curMapId,
    (mapId) => WildProtocol.ins.startChallenge(mapId),
  );

  /** Where the player stands on the road in use. */
  get curMapId(): number {
    // It is 0 until the model has received this road's progress.
    return VarrowRoadModel.ins.GetCurMapId(this.curType);
  }

  openMainPanel(type: number = RoadType.NORMAL) {
    // Set before the panel opens, so that whatever reads it on opening sees the new road.
    this.curType = type;
    UIManager.ins.openModuleByName('sub.varrowRoad.VarrowRoadPanel');
  }
  openRewardPanel() {
    UIManager.ins.openModuleByName('sub.varrowRoad.VarrowRoadRewardPanel');
  }
  OpenDungeonPanel() {
    UIManager.ins.openModuleByName(DUNGEON_PANEL);
  }
  CloseDungeonPanel() {
    UIManager.ins.closeModuleByName(DUNGEON_PANEL);
  }

  OnResult(result: number, itemInfos: ItemInfo[]) {
    if (result === FightResult.WIN) {
      playWinSound();
      openWinPanel(this.curType === RoadType.HARD ? { itemInfos, closeTime: HARD_WIN_SECONDS } : { itemInfos });
    } else {
      // Any result but a win ends the automatic fights.
      VarrowRoadModel.ins.isAuto = false;
      openFailurePanel(FAILURE_KIND);
    }
  }
}
