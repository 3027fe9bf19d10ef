/*
 * Numbers the kinds of hit and heal, and answers what a result's list of such numbers contains.
 * The tests compare the list with fixed groups, so a new code counts as a dot, a cure or a
 * secondary result only once it stands in the matching group.
 */
import { BattleMapConst } from 'com/game/battleVision/constant/BattleMapConst';

type HurtTypes = readonly number[] | null | undefined;

/** What kind of hit or heal a result is. A result carries a list of these: one main code and any labels. */
export class DamageType {
  static readonly HIDDENWEAPON_DAMAGE = 0;
  static readonly CURE = 1;
  static readonly NORMAL = 2;
  static readonly CRITICAL = 3;
  static readonly COUNTER = 4;
  static readonly BLEED = 5;
  static readonly BURN = 6;
  static readonly POISON = 7;
  static readonly DODGE = 9;
  static readonly DOUBLE_HIT = 10;
  static readonly STUN = 11;
  static readonly LOSE_SHIELD = 12;
  static readonly CURE_CRITICAL = 13;
  static readonly CURE_EXTRA = -1;
  static readonly CURE_SUCK_BLOOD = -2;
  static readonly CURE_KEEP_RECOVER = -3;
  static readonly HURT_BLOCK_COUNTERBACK = -10;
  static readonly HURT_SELF = -11;

  /**
   * `this` is the class here, and static fields are filled from top to bottom, so the codes have
   * to stand above the groups that list them.
   */
  static readonly TYPE_DOT: readonly number[] = [this.BLEED, this.BURN, this.POISON];
  static readonly TYPE_SECONDARY_CURE: readonly number[] = [
    this.CURE_EXTRA,
    this.CURE_SUCK_BLOOD,
    this.CURE_KEEP_RECOVER,
  ];
  static readonly TYPE_SECONDARY_HURT: readonly number[] = [this.HURT_BLOCK_COUNTERBACK, this.HURT_SELF];

  static readonly PRESET_HIDDENWEAPON: readonly number[] = [this.HIDDENWEAPON_DAMAGE];
  static readonly PRESET_NORMAL: readonly number[] = [this.NORMAL];
  static readonly PRESET_CURE: readonly number[] = [this.CURE];
  static readonly PRESET_LOSE_SHIELD: readonly number[] = [this.LOSE_SHIELD];

  static ContainDamageType(list: HurtTypes, code: number): boolean {
    return list?.includes(code) ?? false;
  }
  static ContainDot(list: HurtTypes): boolean {
    return containsAny(list, DamageType.TYPE_DOT);
  }
  /**
   * Secondary cures pass too: a list of only -2 is true here and in ContainSecondaryCure, one of
   * only 13 just here.
   */
  static ContainCure(list: HurtTypes): boolean {
    return containsAny(list, CURES);
  }
  static ContainShield(list: HurtTypes): boolean {
    return DamageType.ContainDamageType(list, DamageType.LOSE_SHIELD);
  }
  static ContainSecondaryCure(list: HurtTypes): boolean {
    return containsAny(list, DamageType.TYPE_SECONDARY_CURE);
  }
  static ContainSecondaryHurt(list: HurtTypes): boolean {
    return containsAny(list, DamageType.TYPE_SECONDARY_HURT);
  }

  /** The label that the hits of such an action carry; 0 for none. */
  static GetPrefixByActionType(actionType: number): number {
    if (actionType === BattleMapConst.ACTIONTYPE_DOUBLE_HIT) return DamageType.DOUBLE_HIT;
    return actionType === BattleMapConst.ACTIONTYPE_COUNTER ? DamageType.COUNTER : 0;
  }
}

/**
 * Stands below the class because it reads the class's static fields, which have to be filled
 * first.
 */
const CURES = [DamageType.CURE, DamageType.CURE_CRITICAL, ...DamageType.TYPE_SECONDARY_CURE];

/**
 * One shared code is enough: [3, 5] against TYPE_DOT passes by the 5. A missing or empty list
 * gives false.
 */
function containsAny(list: HurtTypes, codes: readonly number[]): boolean {
  return list?.some((code) => codes.includes(code)) ?? false;
}
