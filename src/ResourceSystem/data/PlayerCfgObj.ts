/*
 * Reads player levels, default looks by job and the rules for how an action takes effect. Tables
 * are fetched at each access, but the highest level is worked out once, when the object is made.
 */
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';
import { single } from 'engine';
import type { PLAYERLEVELRESOURCE } from '../csv';
import { findRow } from './rows';

/**
 * The id of the config value that holds the top level, not a level itself.
 */
const topLevel = 106401;

/** The player's levels, and how players look by nature. */
export class PlayerCfgObj {
  static readonly ACT_IMMEDIATELY = 1;
  static readonly ACT_EFFECT_IMMEDIATELY = 2;
  static readonly ACT_IGNORE = 3;

  static get ins() {
    return single(PlayerCfgObj);
  }

  /** -1 for an empty table. */
  readonly maxLevel = Math.max(-1, ...Object.keys(this.lvCfg).map(Number));

  get lvCfg() {
    return CfgManager.getConfigMap('PLAYERLEVELRESOURCE');
  }
  get roleCfg() {
    return CfgManager.getConfigMap('ROLERESOURCE');
  }
  get actCheck() {
    return CfgManager.getConfigMap('ACTCHECK');
  }

  /** Levels above the top one have its row. */
  getDataById(level: number): PLAYERLEVELRESOURCE | undefined {
    // With a top level of 2, level 3 reads row 2. If the config value is missing or 0, the level
    // caps itself and is used unchanged.
    return this.lvCfg[Math.min(level, ConfigValueHelper.getInteger(topLevel) || level)];
  }
  getDefaultRoleRes(job: number): string {
    return findRow(this.roleCfg, (row) => row.job === job)?.modelResourse ?? '';
  }
  /** How an action takes effect. */
  checkAct(actionId: number, column?: string | null, isEffectAllowed = false): number {
    // No column, no row for the action or an empty cell all mean an immediate effect.
    const way = (column && this.actCheck[actionId]?.[column]) || PlayerCfgObj.ACT_IMMEDIATELY;
    if (way !== PlayerCfgObj.ACT_EFFECT_IMMEDIATELY) return way;
    // The second way is resolved here and not returned: it becomes immediate if the caller allows
    // effects, and ignored otherwise.
    return isEffectAllowed ? PlayerCfgObj.ACT_IMMEDIATELY : PlayerCfgObj.ACT_IGNORE;
  }
}
