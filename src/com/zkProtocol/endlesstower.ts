import { int, itemMap, list, long, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// The endless tower, in which trophies strengthen the player.

export class TrophyEntryVO extends record({ trophyId: int, quality: int, count: int }) {}

export class CM_EndlessTowerStartChallenge extends message(-14501, {}) {}

export class CM_EndlessTowerSelectTrophy extends message(-14502, {
  selectId: int,
  replaceId: int, // the trophy to give up for it
}) {}

export class SM_EndlessTowerInfo extends message(-14503, {
  curLayer: int,
  trophyEntryVOs: list(TrophyEntryVO),
  trophyOptions: list(TrophyEntryVO), // on offer
  remainTorphyTimes: int, // choices left
  bestLayer: int,
  nextResetMs: long,
}) {}

export class SM_EndlessTowerTrophyInfo extends message(-14504, { trophyEntryVOs: list(TrophyEntryVO) }) {}

export class SM_EndlessTowerTrophyOption extends message(-14505, {
  trophies: list(TrophyEntryVO),
  remainTime: int, // choices left, despite its name
}) {}

export class CM_EndlessTowerSweep extends message(-14506, {}) {}

export class CM_EndlessTowerEndChallenge extends message(-14509, {}) {}

export class SM_EndlessTowerEndChallenge extends message(-14510, {
  result: int, // -1 lost
  curLayer: int,
  bestLayer: int,
  rewardItems: itemMap(() => ItemInfo),
}) {}

export class CM_EndlessTowerGiveUpTrophy extends message(-14512, {}) {}
