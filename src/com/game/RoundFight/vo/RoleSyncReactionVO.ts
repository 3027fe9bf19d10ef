import { Pool } from 'engine';
import { triggerModel } from '../control/RoundFightControl';
import type { RoundRoleVO } from './RoundRoleVO';

const POOL = 'com.game.RoundFight.vo.RoleSyncReactionVO';

/** What one change did to one fighter, kept until it is time to raise the trigger points for it. */
export class RoleSyncReactionVO {
  owner?: RoundRoleVO;
  /** For the fight log. */
  desc?: string;
  hpChange = false;
  hpLose = false;
  getCure = false;
  cureValue = 0;
  sheildGet = false;
  sheildLost = false;
  beCritical = false;
  doCritical = false;
  counter = false;
  block = false;
  dotHurt = false;
  getState = false;
  loseState = false;
  stateType = '';
  /** Skill types: of an attack made, about to be suffered, and suffered. */
  attackType = 0;
  beforBeAttackType = 0;
  beAttackType = 0;
  /** Whom the owner taunts has changed. */
  tauntChange = false;
  /** Who taunts the owner has changed. */
  beTauntChange = false;
  addBuffId = 0;
  changedBuffId = 0;
  removeBuffId = 0;
  settleBuffType?: string;
  removeBenefitBuffType?: readonly [benefitType: number, count: number];
  dead = false;

  /** A blank one from the pool. */
  static of(owner: RoundRoleVO): RoleSyncReactionVO {
    const reaction = Pool.getItemByClass(POOL, RoleSyncReactionVO);
    reaction.owner = owner;
    return reaction;
  }

  /** Raises the points of one change at once. */
  static raise(owner: RoundRoleVO | undefined, change: Partial<RoleSyncReactionVO>) {
    if (owner) Object.assign(RoleSyncReactionVO.of(owner), change).fire();
  }

  /** Takes in what another tells of a hit or a heal, and hands that one back to the pool. */
  CombineReaction(other: RoleSyncReactionVO) {
    this.hpChange ||= other.hpChange;
    this.hpLose ||= other.hpLose;
    this.getCure ||= other.getCure;
    this.cureValue ||= other.cureValue;
    this.sheildGet ||= other.sheildGet;
    this.sheildLost ||= other.sheildLost;
    this.counter ||= other.counter;
    this.block ||= other.block;
    this.beCritical ||= other.beCritical;
    this.dotHurt ||= other.dotHurt;
    this.dead ||= other.dead;
    this.attackType ||= other.attackType;
    this.beforBeAttackType ||= other.beforBeAttackType;
    this.beAttackType ||= other.beAttackType;
    other.Recover();
  }

  /** Raises its points and goes back to the pool. */
  fire() {
    if (this.owner) this.TriggerDynamicPoint(this.owner);
    this.Recover();
  }

  /** Raises its points, if it speaks of this fighter. */
  TriggerDynamicPoint(role: RoundRoleVO) {
    if (role !== this.owner) return;
    const triggers = triggerModel();
    if (this.attackType) triggers.OnRoleAttack(role, this.attackType);
    if (this.beforBeAttackType) triggers.OnRoleBeforeBeAttack(role, this.beforBeAttackType);
    if (this.beAttackType) triggers.OnRoleBeAttack(role, this.beAttackType);
    if (this.hpChange) triggers.OnRoleHpChanged(role);
    if (this.hpLose) triggers.OnRoleHpLose(role);
    if (this.getCure) triggers.OnRoleCure(role, this.cureValue);
    if (this.block) triggers.OnRoleBlock(role);
    if (this.sheildGet) triggers.OnRoleGetSheild(role);
    if (this.sheildLost) triggers.OnRoleLoseSheild(role);
    if (this.beCritical) triggers.OnRoleBeCritical(role);
    if (this.doCritical) triggers.OnRoleCritical(role);
    if (this.dotHurt) triggers.OnRoleDotHurt(role);
    if (this.getState) triggers.OnRoleGetState(role, this.stateType);
    if (this.loseState) triggers.OnRoleLoseState(role, this.stateType);
    if (this.tauntChange) triggers.OnRoleTauntChange(role);
    if (this.beTauntChange) {
      RoleSyncReactionVO.raise(role.opponentAt(role.tauntStationId), { tauntChange: true });
      triggers.OnRoleBeTauntChange(role);
    }
    if (this.addBuffId) triggers.OnRoleAddBuff(role, this.addBuffId);
    if (this.changedBuffId) triggers.OnRoleChangeBuff(role, this.changedBuffId);
    if (this.removeBuffId) triggers.OnRoleRemoveBuff(role, this.removeBuffId);
    if (this.settleBuffType) role.SettleBuff(this.settleBuffType);
    if (this.removeBenefitBuffType) role.RemoveBenefitBuff(...this.removeBenefitBuffType);
    if (this.dead) {
      role.OnDead();
      triggers.OnRoleDead(role);
    }
  }

  Recover() {
    this.Clear();
    Pool.recover(POOL, this);
  }

  Clear() {
    this.owner = this.desc = this.settleBuffType = this.removeBenefitBuffType = undefined;
    this.hpChange = this.hpLose = this.getCure = this.dotHurt = this.dead = false;
    this.sheildGet = this.sheildLost = this.beCritical = this.doCritical = this.counter = this.block = false;
    this.getState = this.loseState = this.tauntChange = this.beTauntChange = false;
    this.cureValue = this.attackType = this.beforBeAttackType = this.beAttackType = 0;
    this.addBuffId = this.changedBuffId = this.removeBuffId = 0;
    this.stateType = '';
  }
}
