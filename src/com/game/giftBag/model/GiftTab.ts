/** The functions that can be tabs of the gift centre, besides the growth funds. */
export const GiftTab = {
  SHOP: 1001,
  DAILY_GIFTS: 10058,
  MONTH_CARD: 30037,
  LIFELONG_CARD: 30050,
  SELF_PICK: 30074,
  BATTLE_PASS: 30075,
  DAILY_DEAL: 30105,
  MASS_WELFARE: 31202,
  INVITATION: 31203,
  FRIEND_RECALL: 31204,
  PRIVILEGE_CARD: 31318,
} as const;
