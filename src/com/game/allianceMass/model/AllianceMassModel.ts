import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { sortRows } from 'ResourceSystem/data/rows';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import type { long } from 'com/common/connect/utils/long';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { CommonQipaoModel } from 'com/game/common/CommonQipaoModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { writePage } from 'com/game/common/pages';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type {
  AssembleCountRecordVO,
  AssembleMemberVO,
  AssembleRecordVO,
  AssembleVO,
  SM_AssembleCountRecord,
  SM_AssembleInfo,
  SM_AssembleRecord,
  SM_LoadAssemble,
} from 'com/zkProtocol/allianceassemble';
import { EventDispatcher, single, timer } from 'engine';
import { AllianceMassControl } from '../control/AllianceMassControl';
import { AllianceMassProtocol } from '../protocol/AllianceMassProtocol';
import { AllianceMassCfgObj } from './AllianceMassCfgObj';
import { HuntValue, MASS_HUNT_FUNCTION, TeamStatus } from './codes';

const ALLIANCE_FUNCTION = 30010;
/** Waited on top of a time, so that it has surely passed on the server too. */
const MARGIN_MS = 1000;

/** A team as its own members see it: null stands for a free place. */
export type OwnTeam = Omit<AssembleVO, 'members'> & { members: (AssembleMemberVO | null)[] };

/** The teams that members of an alliance form to hunt together. */
export class AllianceMassModel extends EventDispatcher<'ASSEMBBLE_RECORD' | 'ASSEMBBLE_COUNT_RECORD'> {
  static get ins() {
    return single(AllianceMassModel);
  }

  /** Whether a list of teams has come since the login. */
  static get isInit(): boolean {
    return AllianceMassModel.ins.hasTeamList;
  }
  static set isInit(isInit: boolean) {
    AllianceMassModel.ins.hasTeamList = isInit;
  }

  allInfo: SM_AssembleInfo | null = null;
  curTeamState = 0;
  /** Teams that can be joined, as the server has announced. */
  mainTeamNum = 0;
  /** Both lists have gaps where a page has not been loaded. */
  readonly recordList: AssembleRecordVO[] = [];
  readonly countRecordList: AssembleCountRecordVO[] = [];
  recordEnd = 0;
  countRecordEnd = 0;

  private teams: AssembleVO[] = [];
  private hasTeamList = false;
  private ownTeam: OwnTeam | null = null;
  private isDayRed = false;
  /** The record whose refill has been asked about. */
  private reloadedFor: SM_AssembleInfo | null = null;

  constructor() {
    super();
    gameBus.on('UP_FUNCTION_OPEN', this, this.updateRed);
  }

  set dayRed(isRed: boolean) {
    this.isDayRed = isRed;
  }

  /** Those that gather: first the ones with room, then the ones that leave sooner, then the harder ones. */
  get allTeamList(): AssembleVO[] {
    return sortRows(
      this.teams.filter(({ status }) => status === TeamStatus.GATHERING),
      ({ members }) => Number(members.length >= memberPlaces()),
      ({ endTime }) => endTime.toNumber(),
      ({ targetId }) => -(AllianceMassCfgObj.ins.getCfgBySoulLevel(targetId)?.monsterLevel ?? 0),
    );
  }
  getTargeBoosTeamListById(targetId: number): AssembleVO[] {
    return this.allTeamList.filter((team) => team.targetId === targetId);
  }
  getIsInList(assembleId: long): boolean {
    return this.teams.some((team) => team.assembleId.equal(assembleId));
  }

  /** Reading it adds the free places to its members. */
  get myTeamVo(): OwnTeam | null {
    const team = this.ownTeam;
    while (team && team.members.length < memberPlaces()) team.members.push(null);
    return team;
  }
  /** With the leader. */
  get myTeamNum(): number {
    return this.ownTeam ? 1 + this.ownTeam.members.filter(Boolean).length : 0;
  }

  getBoxSkin(n: number): string {
    return `_allianceMass/box_${n}.png`;
  }

  updateAllMsg(info: SM_AssembleInfo) {
    this.allInfo = info;
  }
  updateTeamMsg({ list, selfVO }: SM_LoadAssemble) {
    this.teams = list;
    this.setOwnTeam(selfVO);
  }
  /** A team whose time is over counts as none. */
  updateMyTeamVo(team: AssembleVO | null) {
    this.setOwnTeam(team && team.endTime.toNumber() >= ToolKit.getServerTimeMS() ? team : null);
  }

  updateRecords(page: SM_AssembleRecord) {
    this.recordEnd = storePage(this.recordList, page);
    this.event('ASSEMBBLE_RECORD');
  }
  updateCountRecords(page: SM_AssembleCountRecord) {
    this.countRecordEnd = storePage(this.countRecordList, page);
    this.event('ASSEMBBLE_COUNT_RECORD');
  }

  updateRed() {
    if (!UIOperUtil.checkOpen(MASS_HUNT_FUNCTION)) return;
    gameBus.off('UP_FUNCTION_OPEN', this, this.updateRed);
    this.updateAutoRed();
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceMassFitness);
    CommonQipaoModel.ins.event('UPDATE_SHOW');
    CommonQipaoModel.ins.event('ALLIANCE_MASS_Fitness');
  }
  updateAutoRed() {
    BadgeMgr.ins.updateBadgeState(BadgeEnum.AllianceMassAuto);
  }

  checkDayRed(): boolean {
    return UIOperUtil.checkOpen(ALLIANCE_FUNCTION) && UIOperUtil.checkOpen(MASS_HUNT_FUNCTION) && this.isDayRed;
  }

  /** Lit while hunts still pay and the player does not join them by himself. */
  checkAutoRed(): boolean {
    timer.clear(this, this.updateAutoRed);
    const info = this.infoOfMember;
    if (!info || info.rewardLimit >= ConfigCfgObj.ins.getInteger(HuntValue.REWARDED_HUNTS)) return false;
    const left = info.autoJoinTimeOut.toNumber() - ToolKit.getServerTimeMS();
    if (left > 0) timer.once(left + MARGIN_MS, this, this.updateAutoRed);
    return left <= 0;
  }

  /** Lit while the player is rested and in no team. */
  checkFitnessRed(): boolean {
    timer.clear(this, this.reloadTeams);
    const info = this.infoOfMember;
    if (!info || this.ownTeam) return false;
    if (info.fitness >= ConfigCfgObj.ins.getInteger(HuntValue.FULL_FITNESS)) return true;
    const refillMs = ConfigCfgObj.ins.getContenIntById(HuntValue.REFILL_SECONDS) * 1000;
    const left = info.fitnessUpdateTime.toNumber() + refillMs - ToolKit.getServerTimeMS();
    // The answer leads here again, so an overdue refill is asked about only once.
    if (left > 0 || this.reloadedFor !== info) timer.once(left + MARGIN_MS, this, this.reloadTeams);
    return false;
  }

  private get infoOfMember(): SM_AssembleInfo | null {
    return AllianceModel.ins.hasAlliance && UIOperUtil.checkOpen(MASS_HUNT_FUNCTION) ? this.allInfo : null;
  }

  private reloadTeams() {
    this.reloadedFor = this.allInfo;
    AllianceMassProtocol.ins.reqLoadAssemble();
  }

  private setOwnTeam(team: AssembleVO | null) {
    this.ownTeam = team;
    AllianceMassControl.ins.event('MYTEAM');
    this.updateRed();
  }
}

/** Besides the leader's. */
function memberPlaces(): number {
  return ConfigCfgObj.ins.getInteger(HuntValue.TEAM_SIZE) - 1;
}

/** Gives the page's end. */
function storePage<T>(records: T[], { begin, end, list }: { begin: number; end: number; list: T[] }): number {
  writePage(records, begin, list);
  return end;
}
