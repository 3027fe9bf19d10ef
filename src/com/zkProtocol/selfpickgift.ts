import { int, list, map, message } from 'com/common/connect/structure/declare';

// Gifts whose content the player picks, rows of SELFPICKGIFTRESOURCE.

export class CM_SelfPickGiftSelect extends message(-14851, { id: int, picks: list(int) }) {}

export class SM_SelfPickGiftInfo extends message(-14852, {
  pickInfo: map(int, list(int)), // choices by gift
  rewards: map(int, int), // times taken by gift
}) {}
