import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import type { long } from 'com/common/connect/utils/long';
import { UIManager } from 'com/f1/ui/UIManager';
import { hasClaimableTask, replaceTasks } from 'com/game/activity/model/tasks';
import { gameBus } from 'com/game/common/data/gameBus';
import { MallControl } from 'com/game/mall/control/MallControl';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { MallModel } from 'com/game/mall/model/MallModel';
import { UserObj } from 'com/game/model/UserObj';
import { Lan } from 'com/lan/Lan';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type {
  AllianceApplyVo,
  AllianceAssistVo,
  AllianceDynamicVo,
  AllianceListInfoVo,
  AllianceMemberVo,
  SM_AllianceMainInfo,
} from 'com/zkProtocol/alliance';
import type { AllianceCalenderVO } from 'com/zkProtocol/alliancecalendar';
import type { SM_AllianceTaskMainInfo } from 'com/zkProtocol/alliancetask';
import type { SM_AllianceTreasureInfo, SM_PlayerAllianceTreasureInfo } from 'com/zkProtocol/alliancetreasure';
import type * as Competition from 'com/zkProtocol/competition';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import type { SM_AllianceTaskInfo } from 'com/zkProtocol/newalliancetask';
import type { AllianceRankGVGVO, AllianceRankVO } from 'com/zkProtocol/rank';
import { Handler, single, timer } from 'engine';
import { AllianceControl } from '../control/AllianceControl';
import { AllianceTaskStatusType } from './AllianceTaskStatusType';

const ALLIANCE_FUNCTION = 30010;
const COMPETITION_FUNCTION = 31217;
const SHOP_TAB = 4;
const MANAGING_POSITIONS = [1, 2];
const NO_RIGHT_TEXT = 13500;
const RANKS_ASKED = 100;
const ENROLMENT_PHASE = 1;
const COOL_DOWN_FORMAT = 2;
const SCORE_TASK_PANEL = 'sub.alliance.view.AllianceTaskNewPanel';
const TREASURE_PANEL = 'sub.alliance.view.JewelleryTowerPanel';

const listTypes = { whole: 2, changes: 3 };
const settings = {
  timedTasks: 101405,
  positionNames: 101419,
  scoreTiers: 101422,
  coolDownMinutes: 101427,
  stageNames: 201605,
  competitionLevel: 201609,
};

/**
 * The player's alliance as the server has told it. Its events are raised on `AllianceControl`. Most records outlast
 * leaving, so every red dot asks `hasAlliance` first.
 */
export class AllianceModel {
  static readonly TYPE_ALLIANCE_ASSIST = 1;
  static readonly TYPE_BOX_ASSIST = 2;
  static readonly GVG_MAX_STAGE = 6;

  static get ins() {
    return single(AllianceModel);
  }

  /** 0 in no alliance, -1 until the server has said. */
  allianceId = -1;
  exitNum = 0;
  exitTime: long | null = null;
  allianceMainInfo: SM_AllianceMainInfo | null = null;
  /** The name of each position, by its number as text. */
  readonly alliancePosNameMap = readPositionNames();
  /** How many members hold each position. */
  readonly postNumMap = new Map<number, number>();
  /** Those that can be joined. */
  allianceList: AllianceListInfoVo[] | null = null;
  dynamicInfo: AllianceDynamicVo[] | null = null;
  calenderList: AllianceCalenderVO[] | null = null;
  playerTreasureInfo: SM_PlayerAllianceTreasureInfo | null = null;
  readonly assistId2AssistVo = new Map<number, AllianceAssistVo>();
  readonly freeShopAry = MallCfgObj.ins
    .getAllData(SHOP_TAB)
    .filter((row) => !row.rechargeId && row.consumeDef.length === 0);

  /** A timed task can be taken or claimed. */
  isHasTaskBaseRedPoint = false;
  /** The player has not yet asked for help with a running task. */
  isCanAssist = false;
  /** The tasks that give score. */
  allianceTaskInfo: SM_AllianceTaskInfo | null = null;
  readonly taskRewardNum = 5;

  rankVoArr: AllianceRankVO[] | null = null;
  myAllianceRankNum = 0;
  /** No further ranks follow. */
  isMaxRank = false;

  competitionInfo: Competition.SM_AllianceCompetitionInfo | null = null;
  routeMap: Map<number, Competition.AllianceCompetitionRouteSimpleVO> | null = null;
  detailRouteMap: Map<number, Competition.AllianceCompetitionRouteVO> | null = null;
  myRoute = 0;
  teamList: Competition.AllianceCompetitionTeamSimpleVO[] | null = null;
  roundId = 0;
  attackerTeam: Competition.AllianceCompetitionTeamSimpleVO | null = null;
  defenderTeam: Competition.AllianceCompetitionTeamSimpleVO | null = null;
  fightMyRoute = 0;
  initRouteFightMap: Map<number, Competition.AllianceCompetitionRouteFightVO> | null = null;
  /** By "route_index". */
  readonly routeFightMap = new Map<string, Competition.AllianceCompetitionFightVO>();
  statList: Competition.AllianceCompetitionTeamStatVO[] = [];
  scheduleMap = new Map<number, Competition.AllianceCompetitionScheduleVOList>();
  routeLogs: Competition.AllianceCompetitionLogVO[] | null = null;
  fightResult: Competition.SM_AllianceCompetitionFightResultPanel | null = null;
  gvgRankVOs: AllianceRankGVGVO[] = [];
  gvgRankSelfVO: AllianceRankGVGVO | null = null;

  // What the screens keep here between their openings.
  isNotTipsRefresh = false;
  nowViewAllianceIndex = 0;
  rankBegin = 0;
  rankEnd = 0;
  selMyRoute = 0;
  isOpenGroupP = false;
  isFirstRounds = new Map<number, boolean>();

  private _applyList: AllianceApplyVo[] | null = null;
  private _assistVoList: AllianceAssistVo[] | null = null;
  private _allianceTaskMainInfo: SM_AllianceTaskMainInfo | null = null;
  private _allianceTreasureInfo: SM_AllianceTreasureInfo | null = null;

  constructor() {
    AllianceControl.ins.on('UPDATA_MAIN_INFO', this, this.updateShopRed);
    MallControl.ins.on('on_mall_change', this, this.updateShopRed);
    gameBus.on('BUTTON_SWITCH_SHOW', this, this.updateGvgApplyRed);
  }

  get hasAlliance(): boolean {
    return this.allianceId > 0;
  }

  /** Whether the player may manage the alliance; if not, he is told so unless `isTold` is false. */
  isJurisdiction(isTold = true): boolean {
    if (!this.allianceMainInfo) return false;
    const mayManage = MANAGING_POSITIONS.includes(this.allianceMainInfo.position);
    if (!mayManage && isTold) ZkUtil.showMsg(Lan.getLan(NO_RIGHT_TEXT));
    return mayManage;
  }

  updataPosCount() {
    this.postNumMap.clear();
    for (const { position } of this.allianceMainInfo?.allianceMembers ?? []) {
      this.postNumMap.set(position, (this.postNumMap.get(position) ?? 0) + 1);
    }
  }

  getMemberInfoByPlayerId(id: string): AllianceMemberVo | null {
    return this.allianceMainInfo?.allianceMembers.find(({ playerId }) => playerId.toString() === id) ?? null;
  }

  /** The time until the player may join an alliance again, or false when he may. */
  isEnterCD(): string | false {
    const minutes: number = ConfigCfgObj.ins.getArray(settings.coolDownMinutes)[this.exitNum <= 1 ? 0 : 1];
    const left = minutes * 60_000 - (ToolKit.getServerTimeMS() - (this.exitTime?.toNumber() ?? 0));
    return minutes > 0 && left >= 0 && ToolKit.timerFormat(left / 1000, COOL_DOWN_FORMAT);
  }

  updataApplyInfo(type: number, alliances: AllianceListInfoVo[]) {
    if (type === listTypes.whole) this.allianceList = alliances;
    else if (type === listTypes.changes) {
      const updated = (old: AllianceListInfoVo) =>
        alliances.findLast(({ allianceId }) => allianceId.equal(old.allianceId)) ?? old;
      this.allianceList = this.allianceList?.map(updated) ?? null;
    }
    AllianceControl.ins.event('UPDATA_APPLY_LIST');
  }

  /** The players who ask to join. */
  get applyList(): AllianceApplyVo[] | null {
    return this._applyList;
  }
  set applyList(applications: AllianceApplyVo[] | null) {
    this._applyList = applications;
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceApply);
  }

  parseAllianceAssistInfos(assists: AllianceAssistVo[] | null) {
    this.assistId2AssistVo.clear();
    for (const assist of assists ?? []) this.assistId2AssistVo.set(assist.id, assist);
    this._assistVoList = assists;
    this.refreshTaskAssistRedPoint();
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceHelp);
  }
  /** The player's own call for help with a task or a box. */
  getAllianceAssistVo(type: number, subject: number): AllianceAssistVo | null {
    const isMeant = (assist: AllianceAssistVo) => assist.type === type && Number.parseInt(assist.param, 10) === subject;
    return this._assistVoList?.find((assist) => isOwn(assist) && isMeant(assist)) ?? null;
  }
  getAllianceAssistVoByAssistId(id: number): AllianceAssistVo | undefined {
    return this.assistId2AssistVo.get(id);
  }
  getAssistId2AssistVo(): Map<number, AllianceAssistVo> {
    return this.assistId2AssistVo;
  }
  getBoxAssistList(): AllianceAssistVo[] {
    return this._assistVoList?.filter(({ type }) => type === AllianceModel.TYPE_BOX_ASSIST) ?? [];
  }

  /** The timed tasks. They are asked for again a second after one has ended or all are reset. */
  get allianceTaskMainInfo(): SM_AllianceTaskMainInfo | null {
    return this._allianceTaskMainInfo;
  }
  set allianceTaskMainInfo(info: SM_AllianceTaskMainInfo) {
    this._allianceTaskMainInfo = info;
    const taken = info.taskVos.filter(({ status }) => status !== AllianceTaskStatusType.NOT_TAKEN);
    const canClaim = taken.some(({ status }) => status === AllianceTaskStatusType.DONE);
    const canTake = taken.length < Number(ConfigCfgObj.ins.getString(settings.timedTasks));
    this.isHasTaskBaseRedPoint = (canClaim || canTake) && UIOperUtil.checkOpen(ALLIANCE_FUNCTION, false);
    this.refreshTaskAssistRedPoint();
    const nextChange = Math.min(info.nextResetTime, ...this.runningTasks.map(({ finishTime }) => finishTime));
    timer.once((nextChange - ToolKit.getServerTime() + 1) * 1000, this, this.reqTask);
  }
  reqTask() {
    AllianceControl.ins.protocol.getAllianceTaskMainInfo();
  }
  refreshTaskAssistRedPoint() {
    const type = AllianceModel.TYPE_ALLIANCE_ASSIST;
    this.isCanAssist = this.runningTasks.some(({ taskId }) => !this.getAllianceAssistVo(type, taskId));
  }
  private get runningTasks() {
    return this._allianceTaskMainInfo?.taskVos.filter(({ status }) => status === AllianceTaskStatusType.RUNNING) ?? [];
  }

  updataScore(score: number) {
    if (this.allianceTaskInfo) this.allianceTaskInfo.score = score;
    AllianceControl.ins.event('TASK_SCORE_UPDATE');
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceTask);
  }
  updataScoreReward(claimedTiers: number[]) {
    if (this.allianceTaskInfo) this.allianceTaskInfo.rewardList = claimedTiers;
    AllianceControl.ins.event('TASK_SCORE_REWARD');
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceTask);
  }
  updataTaskInfo(tasks: readonly BaseTaskVO[]) {
    if (this.allianceTaskInfo) replaceTasks(this.allianceTaskInfo.tasks, tasks);
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceTask);
    AllianceControl.ins.event('TASK_LIST');
  }
  getTaskInfoById(taskId: number): BaseTaskVO | undefined {
    return this.allianceTaskInfo?.tasks.find(({ id }) => id === taskId);
  }

  reqTenRankData() {
    AllianceControl.ins.protocol.reqAllianceRank(1, RANKS_ASKED);
  }
  addRankVo(rows: AllianceRankVO[]) {
    this.rankVoArr = rows;
    this.isMaxRank = rows.length < this.rankEnd;
    AllianceControl.ins.event('RANK_LIST');
  }

  /** A treasure that begins while the player looks at the score tasks shows itself, and then leads back to them. */
  get allianceTreasureInfo(): SM_AllianceTreasureInfo | null {
    return this._allianceTreasureInfo;
  }
  set allianceTreasureInfo(treasure: SM_AllianceTreasureInfo | null) {
    const hasBegun = !isRunning(this._allianceTreasureInfo) && isRunning(treasure);
    this._allianceTreasureInfo = treasure;
    if (!hasBegun || !UIManager.ins.getModuleIsOpen(SCORE_TASK_PANEL)) return;
    // The player may have left the alliance meanwhile.
    const goBack = () => this.hasAlliance && UIManager.ins.openModuleByName(SCORE_TASK_PANEL);
    UIManager.ins.openModuleByName(TREASURE_PANEL, '', Handler.create(null, goBack));
  }

  /** Adds a fight of the competition, or replaces it where it stands. */
  setRouteFight(route: number, fight: Competition.AllianceCompetitionFightVO) {
    this.routeFightMap.set(`${route}_${fight.index}`, fight);
  }
  getFightListByRoute(route: number): Competition.AllianceCompetitionFightVO[] {
    return [...this.routeFightMap].filter(([key]) => Number.parseInt(key, 10) === route).map(([, fight]) => fight);
  }
  /** "Silver2". The top stage has no levels. */
  getDanNameByDan({ stage, level }: { stage: number; level: number }): string {
    return this.getDanNameByStage(stage - 1) + (level !== 0 && stage !== AllianceModel.GVG_MAX_STAGE ? level : '');
  }
  /** Counted from 0. */
  getDanNameByStage(index: number): string {
    return ConfigCfgObj.ins.getArray(settings.stageNames)[index]?.replace(/^[^_]*_/, '') ?? '';
  }

  updateShopRed() {
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceShop);
  }

  refreshTaskRedPoint(): boolean {
    if (!this.hasAlliance || !this.allianceTaskInfo) return false;
    const { tasks, score, rewardList } = this.allianceTaskInfo;
    const tiers: string[] = ConfigCfgObj.ins.getArray(settings.scoreTiers).slice(0, this.taskRewardNum);
    return (
      hasClaimableTask(tasks) ||
      tiers.some((tier, index) => Number.parseInt(tier, 10) <= score && !rewardList.includes(index))
    );
  }

  refreshAssistRed(): boolean {
    const canHelp = (assist: AllianceAssistVo) =>
      !isOwn(assist) && !assist.alreadyHelp && assist.helped < assist.maxHelp;
    return this.hasAlliance && (this._assistVoList?.some(canHelp) ?? false);
  }

  refreshShopRedPoint(): boolean {
    if (!this.hasAlliance || !UIOperUtil.checkOpen(ALLIANCE_FUNCTION, false)) return false;
    return this.freeShopAry.some(({ id, buyLimit }) => buyLimit > MallModel.ins.getBuyTimes(id));
  }

  refreshApplyRedPoint(): boolean {
    return this.hasAlliance && this.isJurisdiction(false) && Boolean(this._applyList?.length);
  }

  /** The player can still bargain, or take a treasure that has become free. */
  refreshTreasureRed(): boolean {
    const { allianceTreasureInfo: treasure, playerTreasureInfo: own } = this;
    if (!this.hasAlliance || !treasure || !own || !isRunning(treasure)) return false;
    const bargainedIn = own.bargainAllianceId.toNumber();
    if (bargainedIn === 0 && isRunning(own)) return false;
    return bargainedIn <= 0 || (treasure.nowPrice <= 0 && bargainedIn === this.allianceId && !own.alreadyBuy);
  }

  /** Its function opens and closes without a word about the competition itself. */
  private updateGvgApplyRed() {
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.AllianceGvgApply);
  }
  checkGvgApplyRed(): boolean {
    const { competitionInfo: competition, allianceMainInfo: alliance } = this;
    if (!this.hasAlliance || !competition || !alliance || !UIOperUtil.checkOpen(COMPETITION_FUNCTION, false))
      return false;
    const isHighEnough = alliance.level >= ConfigCfgObj.ins.getInteger(settings.competitionLevel);
    return isHighEnough && competition.phase === ENROLMENT_PHASE && competition.enrollMark === 0;
  }
  checkGvgAllRed(): boolean {
    return this.checkGvgApplyRed();
  }
}

/** From "1_Leader,2_Deputy". */
function readPositionNames(): ReadonlyMap<string, string> {
  const entries = ConfigValueHelper.getString(settings.positionNames).split(',');
  return new Map(entries.map((entry) => entry.split('_') as [position: string, name: string]));
}

function isOwn({ playerId }: AllianceAssistVo): boolean {
  return UserObj.ins.checkIsMyPlayer(playerId);
}

function isRunning(record: { endTime: long } | null): boolean {
  return record !== null && record.endTime.toNumber() > ToolKit.getServerTimeMS();
}
