import { bool, int, list, long, message } from 'com/common/connect/structure/declare';
import { Equipment, ItemInfo } from './item';

// The treasure box, from which everything comes.

export class CM_MainBoxIncrStage extends message(-14401, {}) {}
export class CM_MainBoxLevelUp extends message(-14402, {}) {}

export class CM_OpenMainBox extends message(-14403, { count: int }) {}
export class SM_OpenMainBox extends message(-14406, { itemInfos: list(() => ItemInfo) }) {}

export class CM_MainBoxSpeedUp extends message(-14404, {
  consumeNum: int, // items to spend
}) {}

export class SM_MainBoxSpeedUp extends message(-14409, {}) {}

export class SM_MainBoxInfo extends message(-14405, {
  level: int,
  stage: int, // within the level
  levelUpMs: long, // of a running level-up, else 0
  isFull: bool,
  freeEquipmentList: list(() => Equipment), // pieces still to be worn or sold
}) {}

export class SM_MainBoxEquipUpdate extends message(-14407, {}) {}

export class CM_MainBoxSettingAttr extends message(-14408, {
  attrTypes: list(int), // attributes that the player wants
}) {}

export class SM_MainBoxQuickLevelup extends message(-14410, {
  quickLevelupTime: long, // opening counts double until then
}) {}

export class SM_MainBoxErrorCD extends message(-14411, {}) {}
