import type { SKILLRESOURCE } from 'ResourceSystem/csv';
import { SkillCfgObj } from 'ResourceSystem/data/SkillCfgObj';
import { RoundFightConst } from 'com/game/RoundFight/constant/RoundFightConst';
import type { SkillResultVO } from 'com/game/RoundFight/vo/SkillResultVO';
import type { BattleReportActionVO } from 'com/zkProtocol/fight';
import { AttackType, SkillType } from '../constant/codes';
import { BattleVisionControl } from '../control/BattleVisionControl';
import {
  RoundFightBuffVisionExistVO as Buff,
  RoundFightBuffVisionEffectVO as Effect,
  type LogicBuff,
  type LogicBuffEffect,
  RoundFightPassiveSkillVO as Passive,
  SkillResultVisionVO,
} from './actionParts';
import { ballFlightTime } from './ballFlight';

/** What the playback reads of a turn record of the local fight rules. */
export interface LogicAction {
  ringIndex: number;
  turnIndex: number;
  isEnd: boolean;
  result: number;
  sourceRoleCamp: number;
  sourceRoleStation: number;
  earlyAddBuff: readonly LogicBuff[] | null;
  earlyRemoveBuff: readonly LogicBuff[] | null;
  earlyEffectBuff: readonly LogicBuffEffect[] | null;
  skillCfg: SKILLRESOURCE | null;
  skillResultList: readonly SkillResultVO[] | null;
  endAddBuff: readonly LogicBuff[] | null;
  endRemoveBuff: readonly LogicBuff[] | null;
  endEffectBuff: readonly LogicBuffEffect[] | null;
}

/** One action of one unit, in three phases: buffs, the skill with its hits, buffs again. Times are in milliseconds. */
export class RoundFightActionVisionVO {
  /** A near attacker's way to its target, and again its way back. */
  static readonly WALK_TIME = 200;
  /** The breath between two actions. */
  static readonly REST_TIME = 150;

  ringIndex = 0;
  turnIndex = 0;
  actionType = 0;
  /** The last action of the fight. */
  isEnd = false;
  result = 0;
  /** 0 until `GetDuration` is asked. */
  duration = 0;
  sourceRoleCamp = 0;
  sourceRoleStation = 0;
  earlyPassiveSkill: Passive[] | null = null;
  earlyAddBuff: Buff[] | null = null;
  earlyRemoveBuff: Buff[] | null = null;
  earlyEffectBuff: Effect[] | null = null;
  skillCfg: SKILLRESOURCE | null = null;
  skillResultList: SkillResultVisionVO[] | null = null;
  endPassiveSkill: Passive[] | null = null;
  endAddBuff: Buff[] = [];
  endRemoveBuff: Buff[] | null = null;
  endEffectBuff: Effect[] | null = null;

  /** An action in which nothing happens. */
  static empty(isEnd: boolean, result: number): RoundFightActionVisionVO {
    const vo = new RoundFightActionVisionVO();
    vo.isEnd = isEnd;
    vo.result = result;
    return vo;
  }

  static GetVOFromBattleReportActionVO(entry: BattleReportActionVO, isEnd: boolean, result: number) {
    const vo = RoundFightActionVisionVO.empty(isEnd, result);
    const { sourceRoleCamp, sourceRoleStation, skillId } = entry;
    vo.ringIndex = entry.ringIndex;
    vo.turnIndex = entry.turnIndex;
    vo.actionType = entry.actionType;
    vo.sourceRoleCamp = sourceRoleCamp;
    vo.sourceRoleStation = sourceRoleStation;
    vo.earlyPassiveSkill = entry.earlyPassiveSkill.map(Passive.GetVOFromBattleReportVO);
    vo.earlyAddBuff = entry.earlyAddBuff.map(Buff.GetVOFromBattleReportVO);
    vo.earlyRemoveBuff = entry.earlyRemoveBuffs.map(Buff.GetVOFromBattleReportVO);
    vo.earlyEffectBuff = entry.earlyTurnEffectList.map(Effect.GetVOFromBattleReportVO);
    vo.skillCfg = SkillCfgObj.ins.GetSkillCfgById(skillId) ?? null;
    vo.skillResultList = entry.skillResultList.map((hit) =>
      SkillResultVisionVO.GetVisionVOFromBattleReportVO(hit, sourceRoleCamp, sourceRoleStation, skillId),
    );
    vo.endPassiveSkill = entry.endPassiveSkill.map(Passive.GetVOFromBattleReportVO);
    vo.endAddBuff = entry.endAddBuff.map(Buff.GetVOFromBattleReportVO);
    vo.endRemoveBuff = entry.endRemoveBuffs.map(Buff.GetVOFromBattleReportVO);
    vo.endEffectBuff = entry.endTurnEffectList.map(Effect.GetVOFromBattleReportVO);
    return vo;
  }

  static GetVOFromLogicVO(turn: LogicAction): RoundFightActionVisionVO {
    const vo = RoundFightActionVisionVO.empty(turn.isEnd, turn.result);
    vo.ringIndex = turn.ringIndex;
    vo.turnIndex = turn.turnIndex;
    vo.sourceRoleCamp = turn.sourceRoleCamp;
    vo.sourceRoleStation = turn.sourceRoleStation;
    vo.earlyAddBuff = turn.earlyAddBuff?.map(Buff.GetVOFromLogicVO) ?? null;
    vo.earlyRemoveBuff = turn.earlyRemoveBuff?.map(Buff.GetVOFromLogicVO) ?? null;
    vo.earlyEffectBuff = turn.earlyEffectBuff?.map(Effect.GetVOFromLogicVO) ?? null;
    vo.skillCfg = turn.skillCfg;
    vo.skillResultList = turn.skillResultList?.map(SkillResultVisionVO.GetVisionVOFromLogicVO) ?? null;
    vo.endAddBuff = turn.endAddBuff?.map(Buff.GetVOFromLogicVO) ?? [];
    vo.endRemoveBuff = turn.endRemoveBuff?.map(Buff.GetVOFromLogicVO) ?? null;
    vo.endEffectBuff = turn.endEffectBuff?.map(Effect.GetVOFromLogicVO) ?? null;
    return vo;
  }

  GetDuration(): number {
    this.duration ||=
      this.earlyTime +
      this.hurtDelay +
      RoundFightConst.ROUND_GAP_MIN +
      this.endTime +
      this.walkTime +
      RoundFightActionVisionVO.REST_TIME;
    return this.duration;
  }

  /** What the buffs before the skill take. */
  get earlyTime(): number {
    return displayTime(this.earlyEffectBuff);
  }
  /** What the buffs after it take. */
  get endTime(): number {
    return displayTime(this.endEffectBuff);
  }
  /** One way; 0 where the actor stays on its station. */
  get walkTime(): number {
    const isNear = this.skillCfg?.type === SkillType.NORMAL_ATTACK && this.actor?.atkType === AttackType.NEAR;
    return isNear ? RoundFightActionVisionVO.WALK_TIME : 0;
  }
  /** 0 where nothing is thrown. */
  get flightTime(): number {
    const type = this.skillCfg?.type;
    const isAttack = type === SkillType.ACTIVE || type === SkillType.NORMAL_ATTACK;
    return isAttack && this.actor ? ballFlightTime(this) : 0;
  }
  /** From the end of the early phase to the hits. */
  get hurtDelay(): number {
    return this.walkTime + (this.skillCfg?.hurtDelay ?? 0) + this.flightTime;
  }

  private get actor() {
    return BattleVisionControl.ins.GetModel().GetRole(this.sourceRoleCamp, this.sourceRoleStation);
  }
}

/** They show at the same time. */
function displayTime(effects: readonly Effect[] | null): number {
  return Math.max(0, ...(effects ?? []).map((effect) => effect.GetDisplayTime()));
}
