/*
 * Carries who is in sight, how they move and who has dropped out of sight. Moves and removals hold
 * little more than an id, so a reader needs the players from SM_SeePlayer stored by id to apply
 * them.
 */
import { int, list, long, message, record, short, text } from 'com/common/connect/structure/declare';
import { SimplePlayerShowVo } from './arenaNew';

// Other players on the field-boss map.

export class MoveVO extends record({ playerId: long, currentX: short, targetX: short }) {}

export class VisiblePlayerVO extends record({
  id: long,
  rebirthLv: int,
  allianceName: text,
  x: int,
  bossId: int,
  showVo: () => SimplePlayerShowVo,
}) {}

export class CM_Move extends message(-1270, { currentX: short, targetX: short }) {}
export class SM_Move extends message(-1271, { list: list(MoveVO) }) {}

export class SM_SeePlayer extends message(-1272, { list: list(VisiblePlayerVO) }) {}
export class SM_ForgetPlayer extends message(-1273, { list: list(long) }) {}
export class SM_MovePullBack extends message(-1274, { id: long, x: short }) {}
