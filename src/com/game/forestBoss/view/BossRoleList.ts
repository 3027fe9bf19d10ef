import type { long } from 'com/common/connect/utils/long';
import { single } from 'engine';
import type { BossRole } from './BossRole';

/** The avatars of the room, the boss among them. */
export class BossRoleList {
  static get ins() {
    return single(BossRoleList);
  }

  /** By the text of their id, in the order of their coming. */
  readonly roles = new Map<string, BossRole>();

  /** Counts those that are not `showed`. */
  get roleLength(): number {
    return [...this.roles.values()].filter(({ showed }) => !showed).length;
  }

  addRole(role: BossRole) {
    if (role.info) this.roles.set(String(role.info.playerId), role);
  }
  removeRole(role: BossRole) {
    if (role.info) this.roles.delete(String(role.info.playerId));
  }
  getRole(id: long | null | undefined): BossRole | undefined {
    return id ? this.getRoleByStr(String(id)) : undefined;
  }
  getRoleByStr(id: string): BossRole | undefined {
    return this.roles.get(id);
  }
  reset() {
    this.roles.clear();
  }
}
