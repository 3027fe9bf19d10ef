import type { long } from 'com/common/connect/utils/long';

/** What links to another player know of him. */
export class SimpleRoleinfo {
  playerId: long | null = null;
  name: string | null = null;
  job = 0;
  fightNum = 0;
  allianceName: string | null = null;
  level = 0;
}
