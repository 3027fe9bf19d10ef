/*
 * Declares the message that brings the time away with its items, and an empty request and reply
 * for claiming them.
 */
import { bool, int, itemMap, long, message } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Rewards for the time away.

export class SM_OnHook extends message(-7681, {
  mapId: int,
  time: long,
  itemInfoMap: itemMap(() => ItemInfo),
  login: bool,
}) {}

export class CM_GainOnHookReward extends message(-7682, {}) {}
export class SM_GainOnHookReward extends message(-7683, {}) {}
