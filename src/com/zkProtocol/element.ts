/*
 * Covers the spirits' unlocking, experience, draws and trials. `SM_ElementInfo` brings the spirits
 * along with the energy, its maximum and the time of the next gain; challenges and draws have
 * results of their own.
 */
import { bool, int, list, long, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Element spirits.

export class ElementVO extends record({
  id: int,
  level: int,
  exp: int,
  passChapterId: int, // highest chapter of its trial, 0 none
}) {}

export class CM_ElementOpenPanel extends message(-14876, {}) {}

export class SM_ElementInfo extends message(-14877, {
  elementVOS: list(ElementVO),
  energy: int,
  nextAddEnergyTime: long,
  energyMax: int,
}) {}

/**
 * Needs both ids, because progress through the chapters is kept for each spirit in
 * `passChapterId`.
 */
export class CM_ElementChallenge extends message(-14878, { id: int, chapterId: int }) {}

export class SM_ElementChallengeResult extends message(-14879, {
  chapterId: int,
  result: bool,
  rewards: list(() => ItemInfo),
}) {}

export class CM_ElementDraw extends message(-14880, { isTen: bool }) {}
/**
 * The ids come as a list, so a single draw and a draw of ten are read the same way.
 */
export class SM_ElementDrawResult extends message(-14881, { drawIds: list(int) }) {}
export class CM_ElementUnlock extends message(-14882, { id: int }) {}
export class CM_ElementAddExp extends message(-14883, { id: int, itemId: int, num: int }) {}
export class CM_ElementUseItem extends message(-14884, { num: int }) {}
