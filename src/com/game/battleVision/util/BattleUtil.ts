/*
 * Sorts units by role type: players, monsters and guards get a view with a figure, summons one
 * made of effects, and other types neither an entity nor a view.
 */
import { RoleType } from '../constant/codes';
import { BattleBindEffectUnitView } from '../view/BattleBindEffectUnitView';
import { BattleCommonUnitView } from '../view/BattleCommonUnitView';
import type { BattleUnitBaseView } from '../view/BattleUnitBaseView';

/** Which units show on the battle map, and by which view. */
export class BattleUtil {
  static NeedEntity(roleType: number): boolean {
    return hasFigure(roleType) || roleType === RoleType.SUMMON;
  }

  /**
   * Gives null for just those types that NeedEntity turns down, so the two must change together.
   */
  static GetUnitViewByType(roleType: number): BattleUnitBaseView | null {
    if (hasFigure(roleType)) return BattleCommonUnitView.CreateUnitView();
    return roleType === RoleType.SUMMON ? BattleBindEffectUnitView.CreateUnitView() : null;
  }
}

function hasFigure(roleType: number): boolean {
  return roleType === RoleType.PLAYER || roleType === RoleType.MONSTER || roleType === RoleType.GUARD;
}
