import type { ACTIVITYPROCESSREWARDRESOURCE, MALLRESOURCE } from 'ResourceSystem/csv';
import type { ActivityVO } from 'com/zkProtocol/activity';

// What an activity's record says about its packs and its score tiers.

/** In a price it stands for the score of the activity. */
export const SCORE_ITEM = 120;

export function isFreePack({ rechargeId, consumeDef }: MALLRESOURCE): boolean {
  return rechargeId === 0 && consumeDef.length === 0;
}

/** By the row's own limit, also for a pack that is paid with money. */
export function buysLeft(activity: ActivityVO | undefined, { id, buyLimit }: MALLRESOURCE): number {
  return buyLimit - (activity?.progressMap.get(id) ?? 0);
}

export function isTierClaimable(activity: ActivityVO, { id, process }: ACTIVITYPROCESSREWARDRESOURCE): boolean {
  return activity.activityScore >= process && !activity.gainScoreRewardList.includes(id);
}
