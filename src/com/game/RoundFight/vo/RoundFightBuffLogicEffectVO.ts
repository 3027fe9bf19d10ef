import { RoundFightBuffLogicBaseVO } from './RoundFightBuffLogicBaseVO';
import type { RoundRoleVO } from './RoundRoleVO';

/** What a buff does at one trigger. */
export class RoundFightBuffLogicEffectVO extends RoundFightBuffLogicBaseVO {
  /** Negative hurts, positive heals. */
  hurt = 0;
  /** Damage past shield and defence, negative. */
  realHurt = 0;
  hurtType: number[] | null = null;
  /** Healed along with the damage. */
  subCure = 0;
  anger = 0;
  /** New values; 0 leaves them as they are. */
  hpMax = 0;
  hp = 0;
  addShield = 0;
  cureToSource = 0;
  cureToSourceHurtType?: number[];
  isRebirth = false;
  block = false;
  /** The attributes that it has set. */
  attrContainerObj?: Record<string, number>;
  addSkill = 0;
  replaceSkill?: [oldId: number, newId: number];
  usePassiveSkill?: [skillId: number, level: number];
  tauntTargetStationId = 0;
  dispelControlStateList?: string[];
  addBuff?: [buffId: number, level: number];
  settleBuffType?: string;
  removeBenefitBuffType?: [benefitType: number, count: number];
  resistType = 0;
  transSufferData?: [attackType: number, taker: RoundRoleVO];
  isSign = false;

  /** An effect of this buff that does nothing yet. */
  static of(buff: RoundFightBuffLogicBaseVO): RoundFightBuffLogicEffectVO {
    const effect = new RoundFightBuffLogicEffectVO();
    effect.SetData(buff.sourceRole, buff.originSourceRole, buff.effectRole, buff.buffId, buff.level);
    effect.layer = buff.layer;
    return effect;
  }
}
