import { int, list, long, map, message } from 'com/common/connect/structure/declare';
import { ItemTipMesg } from './packet';

// The nine trials, fought with up to three guards.

export class CM_NineExaminationChallenge extends message(3000, {}) {}

export class SM_NineExaminationFightResult extends message(3001, {
  result: int, // 1 won
  showReward: int, // row of REWARDRESOURCE, 0 none
  rewardItemList: list(() => ItemTipMesg),
}) {}

export class CM_NineExaminationGuardBattleOn extends message(3002, { guardIndex: int, guardObjId: long }) {}
export class CM_NineExaminationGuardBattleOff extends message(3003, { guardIndex: int }) {}

export class SM_NineExaminationGuardInfo extends message(3004, {
  battleGuardMap: map(int, long), // by place, 1 to 3
  operateType: int, // 1 a guard was put in
}) {}

export class CM_NineExaminationReset extends message(3005, {}) {}

export class CM_NineExaminationOpenBox extends message(3006, { boxId: int, openNum: int }) {}
export class SM_NineExaminationOpenBox extends message(3007, { boxId: int, openNum: int }) {}

export class SM_NineExaminationInfo extends message(3008, {
  layerId: int,
  grade: int,
  rewardRoundList: list(int),
  battleOnGuardMap: map(int, long), // by place, 1 to 3
  battleGuardIdList: list(long), // guards that have fought
  lastUpdateTime: long,
  rewardBoxMap: map(int, int), // number by box
}) {}
