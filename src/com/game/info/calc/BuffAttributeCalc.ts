import type { RoleInfo } from 'com/game/info/RoleInfo';
import { Browser } from 'engine';

/** What buffs add to a role's attributes. Nothing in the game adds any yet. */
export class BuffAttributeCalc {
  /** By attribute number. */
  attribute: Map<string, number> | null = null;
  roleInfo: RoleInfo | null = null;
  /** When it last counted. */
  lastEffectTime = 0;

  setInfo(role: RoleInfo) {
    this.roleInfo = role;
    this.count();
  }

  count() {
    if (!this.roleInfo?.personId) return;
    this.attribute = new Map();
    this.lastEffectTime = Browser.now();
  }

  reset() {
    this.attribute = null;
    this.lastEffectTime = 0;
    this.count();
  }
}
