import { UIManager } from 'com/f1/ui/UIManager';
import { FightResult } from 'com/game/battleVision/constant/codes';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { openFailurePanel, openWinPanel, playWinSound } from 'com/game/fightResult/results';
import { WildProtocol } from 'com/game/wild/protocol/WildProtocol';
import type { ItemInfo } from 'com/zkProtocol/item';
import { single, timer } from 'engine';
import { RoadType } from '../constant/names';
import { VarrowRoadModel } from '../model/VarrowRoadModel';

const DUNGEON_PANEL = 'sub.varrowRoad.VarrowRoadDungeonPanel';
const FAILURE_KIND = 8;
const HARD_WIN_SECONDS = 3;
/** How long the next fight waits for news of the last one. */
const NEWS_WAIT_MS = 5000;

export class VarrowRoadControl {
  static get ins() {
    return single(VarrowRoadControl);
  }

  /** The difficulty in use. */
  curType: number = RoadType.NORMAL;

  openMainPanel(type: number = RoadType.NORMAL) {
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

  /** Where the player stands on the road in use. */
  get curMapId(): number {
    return VarrowRoadModel.ins.GetCurMapId(this.curType);
  }

  /**
   * Asks for the automatic mode's next fight. Who still stands at the place of the last one has not heard yet how it
   * ended, since the link broke; or he has lost it.
   */
  fightOn(lastMapId = 0) {
    const [road, mapId] = [VarrowRoadModel.ins, this.curMapId];
    road.off('MAIN_INFO', this, this.onNews);
    timer.clear(this, this.onNews);
    if (!road.isAuto) return;
    if (mapId === lastMapId) timer.once(NEWS_WAIT_MS, this, this.onNews);
    else WildProtocol.ins.startChallenge(mapId);
    road.on('MAIN_INFO', this, this.onNews, [mapId]);
  }
  /** Without a fight the answer to the last request was lost with the link. */
  private onNews(lastMapId = 0) {
    if (!DungeonControl.ins.curDungeon) this.fightOn(lastMapId);
  }

  OnResult(result: number, itemInfos: ItemInfo[]) {
    if (result === FightResult.WIN) {
      playWinSound();
      openWinPanel(this.curType === RoadType.HARD ? { itemInfos, closeTime: HARD_WIN_SECONDS } : { itemInfos });
    } else {
      VarrowRoadModel.ins.isAuto = false;
      openFailurePanel(FAILURE_KIND);
    }
  }
}
