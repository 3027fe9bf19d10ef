/*
 * Sends requests for recorded fights and keeps what is to be played next. A shared list is used up
 * from the front: an exit from a replay asks for the following id, until none is left. A bundle is
 * only remembered by its type and id, and `ReqBundleReport` can ask for a fight of it again and
 * again while they are set. Leaving a dungeon that is no replay drops both.
 */
import type { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { Camp } from 'com/game/battleVision/constant/codes';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { EventDispatcher, single } from 'engine';
import { BattleReportModel } from '../model/BattleReportModel';
import { BattleReportProtocol } from '../protocol/BattleReportProtocol';
import { BattleReportReplayListVO } from '../vo/BattleReportReplayListVO';

const FIRST_SHARE_CHANNEL = 1;

/** Asks for reports: one, a shared list of them, or the fights of a bundle. */
export class BattleReportControl extends EventDispatcher<'FIGHT_BEGIN' | 'SELECT_SHARE_CHANNEL'> {
  static get ins() {
    return single(BattleReportControl);
  }

  readonly model = new BattleReportModel();
  readonly protocol = new BattleReportProtocol();
  replayListVO: BattleReportReplayListVO | null = null;
  /** 0 while no bundle waits. */
  bundleDungoenType = 0;
  bundleId: long | null = null;

  constructor() {
    super();
    DungeonControl.ins.on('EXIT_DUNGEON', this, this.OnExitDungeon);
  }

  ReqBattleReportFinish() {
    const id = this.model.curReportId;
    if (id) this.protocol.ReqBattleReportFinish(id);
    else console.error('找不到战报ID');
  }

  /** Shows the result that came with a recorded report; false when none came. */
  TryBattleReportRecordResultHandler(): boolean {
    const handler = this.model.resultMsgHandler;
    // Taken out before it runs, so the same result cannot be shown twice, even if the action leads
    // back here.
    this.model.resultMsgHandler = null;
    handler?.action();
    return handler !== null;
  }

  StopAnalyse() {
    this.model.StopAnalyse();
  }

  ReqPlayBattleReport(dungeonType: number, id: long) {
    console.log(`请求播战报，副本类型：${dungeonType}，战报id:${id}`);
    this.protocol.Req(dungeonType, id);
  }
  ReqPlaySingleBattleReport(dungeonType: number, id: long) {
    // Dropped first, or leaving this replay would go on with the rest of an older list.
    this.ClearReplayList();
    this.ReqPlayBattleReport(dungeonType, id);
  }
  RewatchCurDungeonReport() {
    const id = this.model.curReportId;
    // Goes through the single request, so watching again also gives up a running list.
    if (id) this.ReqPlaySingleBattleReport(DungeonControl.ins.curDungeonType, id);
  }

  ReplaySharedBattleReport(
    dungeonType: number,
    reportIds: readonly (long | null)[],
    senderId: long,
    attackerIds: readonly long[],
    defenderIds: readonly long[],
  ) {
    this.replayListVO = new BattleReportReplayListVO(dungeonType, reportIds, senderId, attackerIds, defenderIds);
    this.TryPlayNextBattleReport();
  }
  TryPlayNextBattleReport() {
    const list = this.replayListVO;
    // From ids a and b the first call plays a, the second b, and the third finds nothing and drops
    // the list. A null id ends the list too, even with others behind it.
    const id = list?.reportIds.shift();
    if (list && id) this.ReqPlayBattleReport(list.dungeonType, id);
    else this.ClearReplayList();
  }
  HasNextReport(): boolean {
    // The fight being played has already left the list, so this is false during the last one.
    return Boolean(this.replayListVO?.reportIds.length);
  }
  ClearReplayList() {
    this.replayListVO = null;
  }
  GetCamp(playerId: long): number {
    return this.replayListVO?.GetCamp(playerId) ?? Camp.OWN;
  }

  /** The rest of a list or a bundle must not start after some later fight. */
  OnExitDungeon() {
    // Done for every exit, before the next report is asked for.
    this.StopAnalyse();
    this.model.isInPlay = false;
    if (DungeonControl.ins.IsCurDungeonIsReplay()) return this.TryPlayNextBattleReport();
    this.ClearReplayList();
    this.ClearBundleReport();
  }

  GetBattleReportBundle(dungeonType: number, bundleId: long) {
    console.log(`收到捆绑战报可播放的信号，副本类型：${dungeonType},bundleId:${bundleId}`);
    // Both are set before the request, which does nothing while either is missing.
    this.bundleDungoenType = dungeonType;
    this.bundleId = bundleId;
    this.ReqBundleReport();
  }
  /** Asks for the next fight of the bundle, if one waits. */
  ReqBundleReport() {
    if (this.bundleDungoenType !== 0 && this.bundleId)
      this.protocol.ReqBattleReportBundle(this.bundleDungoenType, this.bundleId);
  }
  ClearBundleReport() {
    this.bundleDungoenType = 0;
    this.bundleId = null;
  }

  OpenBattleSharePanel(dungeonType: number, reportIds: long[]) {
    // Forgets the channel picked for an earlier report.
    this.model.shareChannelId = FIRST_SHARE_CHANNEL;
    UIManager.ins.openModuleByName('sub.battleVision.BattleReportSharePanel', '', [dungeonType, reportIds]);
  }
  ReqShareBattleReport(dungeonType: number, reportIds: long[], channelId: number) {
    this.protocol.ReqShareBattleReport(dungeonType, reportIds, channelId);
  }
}
