import { int, message, record } from 'com/common/connect/structure/declare';
import { AttributeContainerVO } from './gameobjects';

// Attributes of a monster whose strength the server works out.

export class MonsterInfoBoxVO extends record({ monsterId: int, attributeContainerVO: () => AttributeContainerVO }) {}

export class CM_ViewMonsterInfo extends message(3041, { functionId: int, resourceId: int }) {}

export class SM_ViewMonsterInfo extends message(3042, {
  functionId: int,
  resourceId: int,
  monsterInfoBox: MonsterInfoBoxVO,
}) {}
