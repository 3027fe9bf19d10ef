import { bool, byte, int, list, message, record } from 'com/common/connect/structure/declare';

// Tasks that members take for their alliance.

export class AllianceTaskVo extends record({
  taskId: int,
  status: byte, // 1 not taken, 2 under way, 4 reward to claim
  finishTime: int, // s
  speedUpNumber: int,
  speedUpMax: int,
  seekHelp: bool, // help was asked for
}) {}

export class CM_AllianceTaskMainInfo extends message(-8030, {}) {}

export class SM_AllianceTaskMainInfo extends message(-8031, {
  specialRefreshNumber: int, // refreshes of the special kind left
  nextResetTime: int, // s
  normalRefreshCost: int, // gold
  taskVos: list(AllianceTaskVo),
}) {}

export class CM_CancelTask extends message(-8032, { taskId: int }) {}
export class CM_ReceiveTask extends message(-8033, { taskId: int }) {}

export class CM_RefreshTask extends message(-8034, {
  type: byte, // 1 normal, which costs gold; else special
}) {}

export class CM_RewardTask extends message(-8035, { taskId: int }) {}
