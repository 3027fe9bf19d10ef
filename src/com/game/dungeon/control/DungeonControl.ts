import { AccessCfgObj } from 'ResourceSystem/data/AccessCfgObj';
import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { UIManager } from 'com/f1/ui/UIManager';
import { BattleReportControl } from 'com/game/battleReport/control/BattleReportControl';
import { BattleVisionEvent } from 'com/game/battleVision/constant/BattleVisionEvent';
import { BattleMapControl } from 'com/game/battleVision/control/BattleMapControl';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { GSoundManager } from 'com/game/sound/control/GSoundManager';
import { TipControl } from 'com/game/tip/TipControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { EventDispatcher, faults, guard, type Handler, single } from 'engine';
import { DungeonConst } from '../constant/DungeonConst';
import { DungeonModel } from '../DungeonModel';
import { DungeonProtocol } from '../protocol/DungeonProtocol';
import { type DungeonBase, DungeonNormal, dungeonsByType } from '../vo/dungeons';

const REPLAY_RESULT_PANEL = 'sub.fightResult.BattleReplayResultPanel';
const FAILURE_SOUND = 36;
/** The configured value that lists the ways to get stronger. */
const WAYS_TO_GROW = 104600;

/** Enters the dungeon in which a fight is shown, decides what follows the fight, and leaves. */
export class DungeonControl extends EventDispatcher<'ENTER_DUNGEON' | 'EXIT_DUNGEON'> {
  static get ins() {
    return single(DungeonControl);
  }

  readonly model = new DungeonModel();
  curDungeonBase: DungeonBase | null = null;
  /** The failure screen runs it when it closes. */
  CommonFailedCloseHandle: Handler | null = null;
  private readonly protocol = new DungeonProtocol();
  private isLeaving = false;

  constructor() {
    super();
    BattleVisionControl.ins.on(BattleVisionEvent.PLAY_FINISH, this, this.OnPlayerFinish);
  }

  get curDungeon(): DungeonBase | null {
    return this.curDungeonBase;
  }
  /** 0 outside. */
  get curDungeonType(): number {
    return this.curDungeonBase?.dungeonType ?? 0;
  }
  IsCurDungeonIsReplay(): boolean {
    return this.curDungeonBase?.isReplay ?? false;
  }

  /**
   * Inside a dungeon, only a fight of the same type may bring another map. A fight of the player's own does not wait
   * until he has watched a replay to its end, and no replay that comes late takes its place.
   */
  EnterDungeonMap(
    dungeonType: number,
    mapId: number,
    isRecord = false,
    isReplay = false,
    entered: Handler | null = null,
  ) {
    if (this.curDungeonBase?.isReplay && !isReplay) this.breakOffReplay(this.curDungeonBase);
    const current = this.curDungeonBase;
    if (current && mapId !== 0) {
      const isTooLate = isReplay && !current.isReplay && BattleReportControl.ins.model.isInPlay;
      if (current.dungeonType === dungeonType && !isTooLate) current.ReEnter(mapId, entered);
      else console.error(`警告！处于${nameOf(current.dungeonType)}副本中时又进入了${nameOf(dungeonType)}副本`);
      return;
    }
    const dungeon = this.GetDungeonBaseByType(dungeonType);
    dungeon.isRecordType = isRecord;
    dungeon.isReplay = isReplay;
    this.curDungeonBase = dungeon;
    guard(() => dungeon.Enter(mapId, entered));
    this.event('ENTER_DUNGEON');
  }

  ExitDungeonMap() {
    const dungeon = this.curDungeonBase;
    if (!dungeon) {
      console.error('离开副本时，副本实体不存在');
      return;
    }
    this.leave(() => dungeon.Exit());
  }

  ReqExitDungeon() {
    this.protocol.ReqExitDungeon();
  }

  OnPlayerFinish() {
    if (BattleMapControl.ins.IsPatternDungeon()) this.JumpDungeonProcess();
  }

  /**
   * Ends the playback and goes on as the kind of report asks. Where a step fails, no result screen may come to lead the
   * player out, so he leaves at once.
   */
  JumpDungeonProcess() {
    const dungeon = this.curDungeonBase;
    if (!dungeon) return;
    BattleReportControl.ins.model.isInPlay = false;
    TipControl.ins.CloseTip();
    const hasFinished = succeeds(() => dungeon.PlayFinish());
    const isRouted = succeeds(() => this.route(dungeon));
    BattleReportControl.ins.StopAnalyse();
    BattleVisionControl.ins.event(BattleVisionEvent.SKIPTOSTOPACTION);
    if (!(hasFinished && isRouted) && this.curDungeonBase === dungeon) this.ExitDungeonMap();
  }

  GetDungeonBaseByType(dungeonType: number): DungeonBase {
    const Dungeon = dungeonsByType[dungeonType];
    if (!Dungeon) console.log(`副本类型${dungeonType}使用通用副本生命周期对象`);
    const dungeon = new (Dungeon ?? DungeonNormal)();
    dungeon.dungeonType = dungeonType;
    return dungeon;
  }

  OpenBattleReplayResultPanel() {
    UIManager.ins.openModuleByName(REPLAY_RESULT_PANEL);
  }

  OpenCommonFailedPanel(failureKind: number, closed: Handler | null = null) {
    this.CommonFailedCloseHandle = closed;
    GSoundManager.ins.playSound(FAILURE_SOUND);
    UIManager.ins.openModuleByName('sub.common.view.CommonFailedPanel', '', [failureKind]);
  }

  /** The ways to get stronger that are open to the player; the same after every kind of defeat. */
  GetAccessByDungeonType(_dungeonType: number): number[] {
    const ids: number[] = ConfigCfgObj.ins.getArray(WAYS_TO_GROW);
    return ids.filter((id) => {
      const way = AccessCfgObj.ins.GetCfg(id);
      return way && UIOperUtil.checkOpen(way.buttonId);
    });
  }

  /** The server has already entered the next dungeon, and would take a word about this one for that. */
  private breakOffReplay(replay: DungeonBase) {
    BattleReportControl.ins.ClearReplayList();
    this.leave(() => {
      UIManager.ins.closeModuleByName(REPLAY_RESULT_PANEL);
      replay.Exit(false);
    });
  }

  /** Leaving closes screens, and a result screen leaves when it is closed. */
  private leave(exit: () => void) {
    if (this.isLeaving) return;
    this.isLeaving = true;
    guard(() => this.event('EXIT_DUNGEON'));
    guard(exit);
    this.curDungeonBase = null;
    this.isLeaving = false;
  }

  private route({ isRecordType, isReplay }: DungeonBase) {
    const reports = BattleReportControl.ins;
    if (!isRecordType) {
      console.log('通知后端，战报播完了');
      reports.ReqBattleReportFinish();
    } else if (isReplay) {
      if (reports.HasNextReport()) this.ExitDungeonMap();
      else this.OpenBattleReplayResultPanel();
    } else if (reports.model.resultMsgHandler) {
      reports.ClearBundleReport();
      reports.TryBattleReportRecordResultHandler();
    } else {
      // Only a fight that is broken off takes its bundle along.
      const bundle = [reports.bundleDungoenType, reports.bundleId] as const;
      this.ExitDungeonMap();
      [reports.bundleDungoenType, reports.bundleId] = bundle;
      reports.ReqBundleReport();
    }
  }
}

function nameOf(dungeonType: number): string {
  return DungeonConst.GetDungeonName(dungeonType) ?? String(dungeonType);
}

function succeeds(step: () => void): boolean {
  try {
    step();
    return true;
  } catch (error) {
    faults.report(error);
    return false;
  }
}
