import { Pool } from 'engine';

const POOL = 'com.game.battleVision.vo.HiddenWeaponResultVisionVO';

/** One hit of the player's hidden weapon. Only the local fight rules make these. */
export class HiddenWeaponResultVisionVO {
  effectRoleCamp = 0;
  effectRoleStation = 0;
  hiddenWeaponId = 0;
  hurt = 0;
  hurtType: readonly number[] | null = null;
  /** The hit killed the last enemy. */
  enemyAllDead = false;

  static create(): HiddenWeaponResultVisionVO {
    return Pool.getItemByClass(POOL, HiddenWeaponResultVisionVO);
  }

  Recover() {
    this.effectRoleCamp = 0;
    this.effectRoleStation = 0;
    this.hiddenWeaponId = 0;
    this.hurt = 0;
    this.hurtType = null;
    this.enemyAllDead = false;
    Pool.recover(POOL, this);
  }
}
