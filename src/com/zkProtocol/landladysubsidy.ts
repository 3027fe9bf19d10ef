/*
 * Sends the state of three cards in one record, takes a claim by `id` and returns reward items in
 * a map. The lifelong card has an active flag where the other two have remaining days, as there is
 * nothing to count down.
 */
import { bool, int, itemMap, message, record } from 'com/common/connect/structure/declare';
import { ItemInfo } from './item';

// Week, month and lifelong cards, which pay something every day.

export class LandLadySubsidyVO extends record({
  weekCardRemainDays: int,
  canReceiveWeekCardReward: bool,
  monthCardRemainDays: int,
  canReceiveMonthCardReward: bool,
  activeLiftCard: bool, // the lifelong card
  canReceiveLiftCardReward: bool,
}) {}

export class CM_ReceiveLandLadySubsidyReward extends message(-8321, { id: int }) {}
export class SM_LandLadySubsidyInfo extends message(-8322, { landLadySubsidyVO: LandLadySubsidyVO }) {}
export class SM_LandLadyRechargeReward extends message(-8323, { rewardItems: itemMap(() => ItemInfo) }) {}
