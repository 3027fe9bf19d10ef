import type { SKILLRESOURCE } from 'ResourceSystem/csv';
import { AttackType } from 'com/game/battleVision/constant/codes';
import { SkillType } from '../constant/codes';
import { RoundFightConst } from '../constant/RoundFightConst';
import { fightModel } from '../control/RoundFightControl';
import type { RoundFightBuffLogicEffectVO as Effect } from './RoundFightBuffLogicEffectVO';
import type { RoundFightBuffLogicExistVO as Buff } from './RoundFightBuffLogicExistVO';
import type { SkillResultVO } from './SkillResultVO';

/** A near attacker's way to its target. */
const WALK_TIME = 200;

/** What the rules tell of one action: what buffs did before the cast, the cast, and what they did after it. Times are in ms. */
export class RoundFightActionVO {
  maxRing = 0;
  /** Both are 0 in the record of the fight's beginning. */
  ringIndex = 0;
  turnIndex = 0;
  /** 0 until `GetDuration` is asked. */
  duration = 0;
  isEnd = false;
  result = 0;
  /** The caster; 0 without a cast. */
  sourceRoleCamp = 0;
  sourceRoleStation = 0;
  earlyAddBuff: Buff[] | null = null;
  earlyRemoveBuff: Buff[] | null = null;
  earlyEffectBuff: Effect[] | null = null;
  skillCfg: SKILLRESOURCE | null = null;
  /** The targets' results, then the caster's own. */
  skillResultList: SkillResultVO[] | null = null;
  endAddBuff: Buff[] | null = null;
  endRemoveBuff: Buff[] | null = null;
  endEffectBuff: Effect[] | null = null;

  SetBaseInfo(maxRing: number, ring: number, turn: number, isEnd: boolean, result: number) {
    this.maxRing = maxRing;
    this.ringIndex = ring;
    this.turnIndex = turn;
    this.isEnd = isEnd;
    this.result = result;
  }

  SetMidTurnData(camp: number, station: number, skill: SKILLRESOURCE | undefined, results: SkillResultVO[]) {
    this.sourceRoleCamp = camp;
    this.sourceRoleStation = station;
    this.skillCfg = skill ?? null;
    this.skillResultList = results;
  }

  /** Takes the first that is given. */
  file(phase: 'early' | 'end', added?: Buff, effect?: Effect, removed?: Buff) {
    const isEarly = phase === 'early';
    if (added) (isEarly ? (this.earlyAddBuff ??= []) : (this.endAddBuff ??= [])).push(added);
    else if (effect) (isEarly ? (this.earlyEffectBuff ??= []) : (this.endEffectBuff ??= [])).push(effect);
    else if (removed) (isEarly ? (this.earlyRemoveBuff ??= []) : (this.endRemoveBuff ??= [])).push(removed);
  }

  IsMidTurnNormalAttack(): boolean {
    return this.skillCfg?.type === SkillType.NORMAL_ATTACK;
  }
  IsMidTurnActiveSkill(): boolean {
    return this.skillCfg?.type === SkillType.ACTIVE;
  }

  /** Less than the playback takes, which adds revivals, the way back and a rest. */
  GetDuration(): number {
    this.duration ||= this.GetEarlyTurnDuration() + this.GetMidTurnDuration() + this.GetEndTurnDuration();
    return this.duration;
  }
  GetEarlyTurnDuration(): number {
    return 0;
  }
  GetMidTurnDuration(): number {
    return this.GetMidturnHurtDelay() + RoundFightConst.ROUND_GAP_MIN;
  }
  GetEndTurnDuration(): number {
    return 0;
  }

  /** Without a battle map, a ball has no way to fly. */
  GetMidturnHurtDelay(): number {
    const delay = this.skillCfg?.hurtDelay ?? 0;
    if (!this.IsMidTurnNormalAttack() && !this.IsMidTurnActiveSkill()) return delay;
    const model = fightModel();
    const caster = model.GetRole(this.sourceRoleCamp, this.sourceRoleStation);
    if (!caster) return delay;
    const walks = this.IsMidTurnNormalAttack() && caster.atkType === AttackType.NEAR;
    return delay + (walks ? WALK_TIME : 0) + (model.playback?.flightTime(this) ?? 0);
  }
}
