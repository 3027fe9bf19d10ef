/** The guard event, of which the dispatch is a part. */
export const GUARD_EVENT_FUNCTION = 30053;
/** Where the rewards of its draw come from. */
export const GUARD_EVENT_DRAW_SOURCE = 11552;
export const GuardTaskModule = { TARGET: 2, RECHARGE: 3, TURNPLATE: 27 };
/** The item that unlocks dispatch posts. */
export const POST_ITEM = 21;

export const Turnplate = {
  FUNCTION: 31227,
  DRAW_FUNCTION: 31228,
  DRAW_ACTIVITY: 10191,
  GIFT_ACTIVITY: 10193,
  SHOP_ACTIVITY: 10194,
  /** Where its rewards come from. */
  SOURCE: 12001,
};
