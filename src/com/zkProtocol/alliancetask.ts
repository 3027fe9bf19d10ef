import { bool, byte, int, list, message, record } from 'com/common/connect/structure/declare';

export class AllianceTaskVo extends record({
  taskId: int,
  status: byte,
  finishTime: int,
  speedUpNumber: int,
  speedUpMax: int,
  seekHelp: bool,
}) {}

export class CM_AllianceTaskMainInfo extends message(-8030, {}) {}

export class SM_AllianceTaskMainInfo extends message(-8031, {
  specialRefreshNumber: int,
  nextResetTime: int,
  normalRefreshCost: int,
  taskVos: list(AllianceTaskVo),
}) {}

export class CM_CancelTask extends message(-8032, { taskId: int }) {}
export class CM_ReceiveTask extends message(-8033, { taskId: int }) {}

export class CM_RefreshTask extends message(-8034, { type: byte }) {}
export class CM_RewardTask extends message(-8035, { taskId: int }) {}
