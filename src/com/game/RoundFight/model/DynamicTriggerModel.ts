/*
 * Turns what happens to fighters into numbered trigger points and decides whether a skill or buff
 * answers one. An `OnRole…` method raises a point on one fighter or on all, together with the
 * current timing and ring; CanTriggerByDynamicPoint then compares the wanted point with the raised
 * one and applies the condition for the row's parameter. The class holds no state and reads the
 * running fight through fightModel. That is called only inside functions, because
 * RoundFightControl imports this module in turn and may not be ready while it loads.
 */
import { BuffCfgObj } from 'ResourceSystem/data/BuffCfgObj';
import { Point, SkillType } from '../constant/codes';
import { fightModel } from '../control/RoundFightControl';
import type { RoundRoleVO as Role } from '../vo/RoundRoleVO';

/** What comes with a trigger point; each of the `OnRole…` methods shows its own. */
export type PointArgs = readonly (Role | number | string)[];

type Condition = (role: Role, param: string, args: PointArgs) => boolean;

const NO_ARGS: PointArgs = [];

/** Points that are never raised themselves, but stand for another one with one type of skill. */
const NARROWED: Record<number, readonly [raised: number, skillType: number] | undefined> = {
  [Point.ATTACKED_NORMAL]: [Point.ATTACKED, SkillType.NORMAL_ATTACK],
  [Point.ATTACKED_ACTIVE]: [Point.ATTACKED, SkillType.ACTIVE],
  [Point.BEFORE_NORMAL_HIT]: [Point.BEFORE_HIT, SkillType.NORMAL_ATTACK],
  [Point.BEFORE_ACTIVE_HIT]: [Point.BEFORE_HIT, SkillType.ACTIVE],
  [Point.HIT_BY_NORMAL]: [Point.HIT, SkillType.NORMAL_ATTACK],
  [Point.HIT_BY_ACTIVE]: [Point.HIT, SkillType.ACTIVE],
};

/** The parameter of a death: whose it has to be. */
const Whose = { OWN: 0, FRIEND: 1, ENEMY: 2 } as const;

/** No test passes with a parameter that is no number. */
const numberOf = (param: string) => Number.parseInt(param, 10);
/**
 * A count of 6 passes with "3", since 6 % 3 is 0. With "0" or a text the remainder is NaN, which
 * equals nothing. A count of 0 passes with "3" as well, so a caller that needs at least one event
 * has to test for that itself.
 */
export const isMultiple = (count: number, param: string) => count % numberOf(param) === 0;

const campOf = (arg: PointArgs[number]) => (arg as Role).camp;
const acts = (role: Role) => fightModel().IsTurnActor(role);
/**
 * Between turns there is no actor, and the comparison with undefined fails.
 */
const opponentActs = (role: Role) => fightModel().turnActorVO?.camp === role.campOpposite;

const always: Condition = () => true;
const isItself: Condition = (role, _, [who]) => who === role;
const isFriend: Condition = (role, _, [who]) => campOf(who) === role.camp;
/**
 * The kind is compared as text, exactly as the row writes it.
 */
const isEnemyState: Condition = (role, param, [who, kind]) => campOf(who) === role.campOpposite && kind === param;
const isThatBuff: Condition = (_, param, [buffId]) => buffId === Number(param);

/**
 * Keyed by the point that the row wants, not by the one raised, so narrowed points have entries of
 * their own with their own counters. A point without an entry, such as FIGHT_BEGIN, can't be taken
 * up this way.
 */
const CONDITIONS: Record<number, Condition | undefined> = {
  [Point.ATTACKED]: (role, param) => acts(role) && isMultiple(role.attackCount, param),
  [Point.ATTACKED_ACTIVE]: (role, param) => acts(role) && isMultiple(role.activeSkillCount, param),
  [Point.ATTACKED_NORMAL]: (role, param) => acts(role) && isMultiple(role.normalAttackCount, param),
  [Point.BEFORE_HIT]: always,
  [Point.BEFORE_ACTIVE_HIT]: always,
  [Point.BEFORE_NORMAL_HIT]: always,
  // Counts only in a turn of the other side: a hit taken during the fighter's own turn, as from a
  // counter, does not pass even if the count fits.
  [Point.HIT]: (role, param) => opponentActs(role) && isMultiple(role.attackedCount, param),
  [Point.HIT_BY_ACTIVE]: (role, param) => opponentActs(role) && isMultiple(role.activeSkilledCount, param),
  [Point.HIT_BY_NORMAL]: (role, param) => opponentActs(role) && isMultiple(role.normalAttackedCount, param),
  // Without the first test, a count of 0 would pass as a multiple.
  [Point.BLOCKED]: (role, param) => role.blockCount > 0 && isMultiple(role.blockCount, param),
  [Point.MADE_CRITICAL]: always,
  [Point.TOOK_CRITICAL]: always,
  [Point.HP_CHANGED]: always,
  [Point.LOST_HP]: always,
  [Point.DOT_HURT]: always,
  // A rate equal to the parameter does not pass. Nothing remembers an earlier pass, so a fighter
  // that stays below the mark passes again at its next loss.
  [Point.HP_BELOW]: (role, param) => role.GetHpRate() < numberOf(param),
  [Point.CURED]: isItself,
  [Point.GOT_SHIELD]: isItself,
  [Point.LOST_SHIELD]: isItself,
  [Point.FRIEND_LOST_SHIELD]: isFriend,
  [Point.ENEMY_GOT_STATE]: isEnemyState,
  [Point.ENEMY_LOST_STATE]: isEnemyState,
  [Point.TAUNTED_ONES_CHANGED]: always,
  [Point.TAUNTER_CHANGED]: always,
  [Point.BUFF_CHANGED]: (_, param, [kind]) => kind === param,
  [Point.BUFF_ADDED]: isThatBuff,
  [Point.BUFF_REMOVED]: isThatBuff,
  // A fighter belongs to its own camp, so "1" passes for its own death as well as for a friend's.
  // A parameter that is no number matches none of the three and gives false.
  [Point.DEATH](role, param, [dead]) {
    const whose = numberOf(param);
    if (whose === Whose.OWN) return dead === role;
    if (whose === Whose.FRIEND) return campOf(dead) === role.camp;
    return whose === Whose.ENEMY && campOf(dead) === role.campOpposite;
  },
};

/** Turns the events of a fight into trigger points, and says which skill or buff takes one up. */
export class DynamicTriggerModel {
  /** `wanted` and `param` are those of the row; `role` owns the skill or bears the buff. */
  CanTriggerByDynamicPoint(wanted: number, raised: number, role: Role, param: string, args: PointArgs): boolean {
    const narrowed = NARROWED[wanted];
    // Example: a row wants ATTACKED_ACTIVE (10) and ATTACKED (11) is raised. The pair for 10 names
    // 11 and SkillType.ACTIVE, so it matches if args[0] is that type. This is why the attack
    // points have to carry the skill type first.
    const matches = wanted === raised || (narrowed?.[0] === raised && narrowed[1] === args[0]);
    return matches && (CONDITIONS[wanted]?.(role, param, args) ?? false);
  }

  OnRoleAttack(role: Role, attackType: number) {
    raise(role, Point.ATTACKED, [attackType]);
  }
  OnRoleBeforeBeAttack(role: Role, attackType: number) {
    raise(role, Point.BEFORE_HIT, [attackType]);
  }
  OnRoleBeAttack(role: Role, attackType: number) {
    raise(role, Point.HIT, [attackType]);
  }
  OnRoleBlock(role: Role) {
    raise(role, Point.BLOCKED);
  }
  OnRoleBeCritical(role: Role) {
    raise(role, Point.TOOK_CRITICAL);
  }
  OnRoleCritical(role: Role) {
    raise(role, Point.MADE_CRITICAL);
  }

  OnRoleHpChanged(role: Role) {
    raise(role, Point.HP_CHANGED);
  }
  /**
   * A loss raises two points, the general one first. HP_BELOW is raised nowhere else in this
   * class, so a cure or another change of health does not test it.
   */
  OnRoleHpLose(role: Role) {
    raise(role, Point.LOST_HP);
    raise(role, Point.HP_BELOW);
  }
  OnRoleDotHurt(role: Role) {
    raise(role, Point.DOT_HURT);
  }
  OnRoleCure(role: Role, amount: number) {
    raiseOnAll(Point.CURED, [role, amount]);
  }
  OnRoleDead(role: Role) {
    const model = fightModel();
    // The list includes the dead, so the fallen fighter gets the point too, and a parameter of "0"
    // depends on that. Each fighter gets the point before its taunt is dealt with.
    for (const each of model.roles) {
      raise(each, Point.DEATH, [role]);
      each.TryClearTauntByDeadRole(role, model.curTiming);
    }
  }

  OnRoleGetSheild(role: Role) {
    raiseOnAll(Point.GOT_SHIELD, [role]);
  }
  OnRoleLoseSheild(role: Role) {
    const model = fightModel();
    const args = [role];
    // Everyone gets both points and the conditions sort them out: the first passes for the camp of
    // the one who lost the shield, the second only for that fighter. Deactivation comes last,
    // after both points have been raised on the same fighter.
    for (const each of model.roles) {
      raise(each, Point.FRIEND_LOST_SHIELD, args);
      raise(each, Point.LOST_SHIELD, args);
      each.TryTriggerBuffDeactiveByDynamicPoint(model.curTiming, Point.LOST_SHIELD, args);
    }
  }

  OnRoleGetState(role: Role, kind: string) {
    raiseOnAll(Point.ENEMY_GOT_STATE, [role, kind]);
  }
  OnRoleLoseState(role: Role, kind: string) {
    raiseOnAll(Point.ENEMY_LOST_STATE, [role, kind]);
  }
  OnRoleTauntChange(role: Role) {
    raise(role, Point.TAUNTED_ONES_CHANGED);
  }
  OnRoleBeTauntChange(role: Role) {
    raise(role, Point.TAUNTER_CHANGED);
  }

  /**
   * Adding raises two points, first the one matched by buff id, then the one matched by kind.
   * Removal does the same.
   */
  OnRoleAddBuff(role: Role, buffId: number) {
    raise(role, Point.BUFF_ADDED, [buffId]);
    this.OnRoleChangeBuff(role, buffId);
  }
  OnRoleRemoveBuff(role: Role, buffId: number) {
    raise(role, Point.BUFF_REMOVED, [buffId]);
    this.OnRoleChangeBuff(role, buffId);
  }
  OnRoleChangeBuff(role: Role, buffId: number) {
    // BUFF_CHANGED is matched by kind, so the id is exchanged for the `defType` of its row here.
    raise(role, Point.BUFF_CHANGED, [BuffCfgObj.ins.getBuffCfg(buffId)?.defType ?? '']);
  }
}

function raise(role: Role, point: number, args = NO_ARGS) {
  // Timing and ring are read afresh at each raise, so a point raised in the middle of a reaction
  // carries the values of that moment.
  const { curTiming, curRing } = fightModel();
  role.OnDynamicTriggerPoint(curTiming, curRing, point, args);
}

function raiseOnAll(point: number, args: PointArgs) {
  for (const role of fightModel().roles) raise(role, point, args);
}
