/** A role of the account on one server. */
export class RoleInfoVO {
  playerId = Number.NaN;
  playerName: string | null = null;
  serverId = 0;
  pid: string | null = null;
  gid: string | null = null;
  level = 0;
  battleScore = Number.NaN;
  job = 0;
  createTime = Number.NaN;
  lastLoginTime = Number.NaN;

  static GenerateFromServerData(record: Partial<Record<keyof RoleInfoVO, any>>): RoleInfoVO {
    const role = new RoleInfoVO();
    // The fields come from the initialisers above: other entries of the record are ignored, and a
    // field the record lacks becomes undefined in place of its default.
    for (const field of Object.keys(role)) Reflect.set(role, field, Reflect.get(record, field));
    return role;
  }
}
