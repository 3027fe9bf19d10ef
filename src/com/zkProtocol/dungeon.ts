import { int, message } from 'com/common/connect/structure/declare';

// Entering and leaving the place where fights are shown.

export class SM_EnterDungeon extends message(1730, {
  dungeonType: int,
  mapId: int, // 0 stays on the map
}) {}

export class CM_EnterDungeonFinish extends message(1731, {}) {}
export class CM_ExitDungeon extends message(1734, {}) {}
