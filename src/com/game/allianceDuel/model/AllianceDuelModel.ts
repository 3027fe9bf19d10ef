import { ConfigCfgObj } from 'ResourceSystem/data/ConfigCfgObj';
import { BadgeEnum } from 'com/badge/BadgeEnum';
import { BadgeMgr } from 'com/badge/BadgeMgr';
import type { long } from 'com/common/connect/utils/long';
import { AllianceModel } from 'com/game/alliance/model/AllianceModel';
import { UserObj } from 'com/game/model/UserObj';
import { ToolKit } from 'com/utils/ToolKit';
import type { BrawlingRank, SM_BrawlingTime, SM_BrawlingView } from 'com/zkProtocol/alliancebrawling';
import type { BrawlingAllianceVO, BrawlingMemberVO } from 'com/zkProtocol/model';
import { single, timer } from 'engine';
import { AllianceDuelControl } from '../control/AllianceDuelControl';
import { AllianceDuelConst as Const } from './AllianceDuelConst';

const STARS = 204801;
const FIGHTS = 204804;
const LIVES = 204805;
const STATUS_BYE = 1;
const NO_BOUNDARY = -1;
/** A phase is looked at again this long after its end. */
const MARGIN_SECONDS = 3;

/** The phases from the sign-up on, each with the time of the schedule up to which it lasts. */
const phases = [
  [Const.STATE_SIGN_UP, 'signUpEnd'],
  [Const.STATE_MATCH, 'fightFirst'],
  [Const.STATE_FIGHT, 'fightEndFirst'],
  [Const.STATE_END_SHOW, 'upLoadSecond'],
  [Const.STATE_MATCH, 'fightSecond'],
  [Const.STATE_FIGHT, 'fightEndSecond'],
  [Const.STATE_END_SHOW, 'end'],
] as const;

export interface StarRange {
  min: number;
  max: number;
  starNum: number;
}

/** Alliances sign up, are paired, and their members challenge each other in two windows of time. */
export class AllianceDuelModel {
  static get ins() {
    return single(AllianceDuelModel);
  }

  readonly fightMaxTimes = ConfigCfgObj.ins.getInteger(FIGHTS);
  readonly lifeMaxTimes = ConfigCfgObj.ins.getInteger(LIVES);
  readonly starArr: StarRange[] = ConfigCfgObj.ins.getArray(STARS).map(parseStarRange);

  smBrawlingTime: SM_BrawlingTime | null = null;
  /** The end of the phase, in the server's seconds. */
  nextTimeSec = NO_BOUNDARY;
  isAlreadySignUp = false;

  smBrawlingView: SM_BrawlingView | null = null;
  selfDuelInfo: BrawlingAllianceVO | null = null;
  otherDuelInfo: BrawlingAllianceVO | null = null;
  /** Of the own alliance. */
  personId2Score: Map<string, BrawlingRank> | null = null;
  /** Of both alliances, and of earlier pairings. */
  readonly playerId2Info = new Map<string, BrawlingMemberVO>();
  signUpTimes = 0;
  selfRemainFightTimes = 0;
  /** The own alliance has no opponent. */
  isBye = false;

  private _isCanSignUp = false;
  private _isCanFight = false;
  private state: number = Const.STATE_NONE;

  get curState(): number {
    return this.state;
  }
  set curState(state: number) {
    const before = this.state;
    this.state = state;
    this.updateRed();
    if (before !== Const.STATE_NONE && state === Const.STATE_FIGHT && !this.smBrawlingView) {
      AllianceDuelControl.ins.protocol.cmBrawlingView();
    }
    timer.clear(this, this.updateTime);
    const secondsLeft = this.nextTimeSec - ToolKit.getServerTime();
    // A schedule may come at the very boundary, when the phase before it is not over yet.
    if (secondsLeft >= 0) timer.once((secondsLeft + MARGIN_SECONDS) * 1000, this, this.updateTime);
  }

  /** Takes the phase from a new schedule, or from the one that is held. */
  updateTime(schedule: SM_BrawlingTime | null = null) {
    this.smBrawlingTime = schedule ?? this.smBrawlingTime;
    const phase = this.smBrawlingTime && phaseAt(this.smBrawlingTime, ToolKit.getServerTimeMS());
    this.nextTimeSec = phase ? phase.end.toNumber() / 1000 : NO_BOUNDARY;
    this.curState = phase?.state ?? Const.STATE_NONE;
  }

  updateInfo(view: SM_BrawlingView) {
    const { allianceLeft: left, allianceRight: right } = view;
    const [own, other] = left?.allianceId.toNumber() === AllianceModel.ins.allianceId ? [left, right] : [right, left];
    this.smBrawlingView = view;
    this.selfDuelInfo = own;
    this.otherDuelInfo = other;

    this.personId2Score = new Map(own?.rank.map((entry) => [entry.playerId.toString(), entry]));
    own?.members.sort((a, b) => a.rank - b.rank);
    const self = own?.members.find(({ playerId }) => playerId.equal(UserObj.ins.playerInfo.personId));
    this.selfRemainFightTimes = self ? this.fightMaxTimes - self.fightCount : 0;
    for (const member of [own, other].flatMap((side) => side?.members ?? [])) {
      this.playerId2Info.set(member.playerId.toString(), member);
    }

    this.signUpTimes = view.joinTimes;
    this.isBye = !other && own?.status === STATUS_BYE;
    this.updateRed();
  }

  updateCanSignUp(canSignUp: boolean) {
    this._isCanSignUp = canSignUp;
    this.updateRed();
  }
  updateCanFight(canFight: boolean) {
    this._isCanFight = canFight;
    this.updateRed();
  }

  getPlayerInfo(playerId: long | string): BrawlingMemberVO | undefined {
    return this.playerId2Info.get(playerId.toString());
  }
  getScore(playerId: long | string): number {
    return this.personId2Score?.get(playerId.toString())?.score ?? 0;
  }

  checkSignUpRed(): boolean {
    return this._isCanSignUp && this.state === Const.STATE_SIGN_UP && !this.isAlreadySignUp;
  }
  /** Until the pairing has come, the server's word on whether the player can fight has to do. */
  checkRedPoint(): boolean {
    const canFight = this.selfDuelInfo ? !this.isBye && this.selfRemainFightTimes > 0 : this._isCanFight;
    return this.checkSignUpRed() || (this.state === Const.STATE_FIGHT && this.isAlreadySignUp && canFight);
  }
  updateRed() {
    BadgeMgr.ins.updateRedByEnum(BadgeEnum.ALLIANCE_DUEL);
    AllianceDuelControl.ins.event(Const.ON_INFO_UPDATE);
  }
}

function phaseAt(schedule: SM_BrawlingTime, now: number): { state: number; end: long } {
  if (now < schedule.signUpBegin.toNumber()) return { state: Const.STATE_BEGIN_SIGN_UP, end: schedule.signUpBegin };
  const running = phases.find(([, end]) => now <= schedule[end].toNumber());
  const [state, end] = running ?? ([Const.STATE_NEXT_SIGN_UP, 'nextSignUpBegin'] as const);
  return { state, end: schedule[end] };
}

/** "1_3:2" */
function parseStarRange(text: string): StarRange {
  const [min, max, starNum] = text.split(/[_:]/).map(Number);
  return { min, max, starNum };
}
