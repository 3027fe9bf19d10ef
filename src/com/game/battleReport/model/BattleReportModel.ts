import type { BaseHandler } from 'com/common/connect/structure/BaseHandler';
import type { long } from 'com/common/connect/utils/long';
import { BattleVisionControl } from 'com/game/battleVision/control/BattleVisionControl';
import { BattleVisionBeginInfoVO } from 'com/game/battleVision/vo/BattleVisionBeginInfoVO';
import { RoundFightActionVisionVO } from 'com/game/battleVision/vo/RoundFightActionVisionVO';
import { DungeonControl } from 'com/game/dungeon/control/DungeonControl';
import { UserObj } from 'com/game/model/UserObj';
import type { BattleBrief, BattleReportActionVO, BattleReportVO, SM_BattleReportBrief } from 'com/zkProtocol/fight';
import { type ByteBuffer, guard, Handler, timer } from 'engine';
import { BattleReportControl } from '../control/BattleReportControl';
import { embeddedHandler } from '../message/embedded';

const FEED_MS = 100;

/** Takes reports in and feeds their entries to the playback, one at a time so that no frame converts a whole fight. */
export class BattleReportModel {
  /** No more entries will come for the report that is being fed. */
  gotEndSection = false;
  /** The playback has not come to the end of the report. */
  isInPlay = false;
  battleResult = 0;
  /** Entries still to feed; none while no report is being fed. */
  logList: BattleReportActionVO[] | null = null;
  brief: BattleBrief | null = null;
  briefMaxDamage = Number.NaN;
  briefMaxCure = Number.NaN;
  briefMaxInjure = Number.NaN;
  /** Shows the result of a recorded report once it has been played. */
  resultMsgHandler: BaseHandler | null = null;
  /** The last one that was asked for. */
  battleReportBrief: SM_BattleReportBrief | null = null;
  shareChannelId = 0;
  private _curReportId: long | null = null;

  get curReportId(): long | null {
    return this._curReportId;
  }

  /** One section of a live report. */
  OnBattleReport(report: BattleReportVO) {
    console.log('收到实时战报');
    const isFirst = report.section === 1;
    if (isFirst) this.begin(report, null);
    if (report.isEnd === 1) this.takeEnd(report);
    this.logList &&= this.logList.concat(report.logList);
    if (isFirst) this.play(report);
  }

  /** A whole report, which brings its dungeon along. If that is refused, the fight that is shown goes on. */
  OnBattleReportRecord(
    report: BattleReportVO,
    isReplay: boolean,
    dungeonType: number,
    mapId: number,
    resultBytes: ByteBuffer | null,
    extraBytes: ByteBuffer | null,
  ) {
    console.log(`收到战报录像，长度：${report.logList.length}`);
    const resultHandler = embeddedHandler(resultBytes, '副本结算协议');
    const extraHandler = embeddedHandler(extraBytes, '副本参数协议');
    guard(() => extraHandler?.action());
    const entered = () => {
      this.begin(report, resultHandler);
      this.takeEnd(report);
      this.logList = [...report.logList];
      this.play(report);
    };
    DungeonControl.ins.EnterDungeonMap(dungeonType, mapId, true, isReplay, Handler.create(null, entered));
  }

  /** One step of the feed. The playback always gets a last action, also where the report has none to give. */
  AnalyseSingleBattleReport() {
    if (!this.logList) return;
    const entry = this.logList.shift();
    const isLast = this.gotEndSection && this.logList.length === 0;
    if (!entry && !isLast) return;
    if (isLast) this.StopAnalyse();
    BattleVisionControl.ins.AddActionVO(toAction(entry, isLast, this.battleResult));
  }

  StopAnalyse() {
    timer.clear(this, this.AnalyseSingleBattleReport);
    this.logList = null;
    this.gotEndSection = false;
  }

  /** One of `FightResult`. */
  GetBattleReportResult(): number {
    return this.battleResult;
  }

  SetBrief(brief: BattleBrief | null) {
    this.brief = brief;
    const units = brief ? [...brief.attackerReports, ...brief.defenderReports] : [];
    const largest = (key: 'damage' | 'cure' | 'injure') => Math.max(0, ...units.map((unit) => unit[key].toNumber()));
    this.briefMaxDamage = largest('damage');
    this.briefMaxCure = largest('cure');
    this.briefMaxInjure = largest('injure');
  }
  GetBrief(): BattleBrief | null {
    return this.brief;
  }
  GetBriefMaxDamage(): number {
    return this.briefMaxDamage;
  }
  GetBriefMaxCure(): number {
    return this.briefMaxCure;
  }
  GetBriefMaxInjure(): number {
    return this.briefMaxInjure;
  }
  /** Sets nothing: it tells whether the player is the attacker of the brief. */
  SetSelfTheAttacker(): boolean {
    return UserObj.ins.checkIsMyPlayer(this.brief?.attackerInfo?.playerId);
  }

  initBattleReportBrief(message: SM_BattleReportBrief) {
    this.battleReportBrief = message;
  }
  GetBattleReportBriefById(id: long): BattleBrief | null {
    return this.battleReportBrief?.id.equal(id) ? this.battleReportBrief.brief : null;
  }

  SetShareChanenl(channelId: number) {
    this.shareChannelId = channelId;
    BattleReportControl.ins.event('SELECT_SHARE_CHANNEL');
  }

  private begin(report: BattleReportVO, resultHandler: BaseHandler | null) {
    this.StopAnalyse();
    this.isInPlay = true;
    this._curReportId = report.reportId;
    this.resultMsgHandler = resultHandler;
    this.logList = [];
  }

  private takeEnd(report: BattleReportVO) {
    this.gotEndSection = true;
    this.battleResult = report.result;
    this.SetBrief(report.brief);
  }

  private play(report: BattleReportVO) {
    // A screen that fails to show the units must not keep the fight from its end.
    guard(() => BattleReportControl.ins.event('FIGHT_BEGIN', BattleVisionBeginInfoVO.TransFromBattleReport(report)));
    timer.loop(FEED_MS, this, this.AnalyseSingleBattleReport);
    this.AnalyseSingleBattleReport();
  }
}

function toAction(entry: BattleReportActionVO | undefined, isLast: boolean, result: number): RoundFightActionVisionVO {
  try {
    if (entry) return RoundFightActionVisionVO.GetVOFromBattleReportActionVO(entry, isLast, result);
  } catch (error) {
    console.error('An entry of the battle report cannot be played:', error);
  }
  return RoundFightActionVisionVO.empty(isLast, result);
}
