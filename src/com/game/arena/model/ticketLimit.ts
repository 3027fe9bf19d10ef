import { PrivilegeCfgObj } from 'ResourceSystem/data/PrivilegeCfgObj';
import { Privilege } from 'com/game/giftBag/model/GiftBagCfgObj';
import { GiftBagModel } from 'com/game/giftBag/model/GiftBagModel';
import { ConfigValueHelper } from 'com/utils/ConfigValueHelper';

/** How many tickets of an arena the player can hold: a configured value, and what his cards add to it. */
export function ticketLimit(valueId: number): number {
  const cards = GiftBagModel.ins;
  const extra = (card: number) => PrivilegeCfgObj.ins.GetCfg(card)?.arenaChallgeExtra ?? 0;
  return (
    ConfigValueHelper.getInteger(valueId) +
    (cards.getMonthCardState() ? extra(Privilege.MONTH_CARD) : 0) +
    (cards.getLifeLongActiveState() ? extra(Privilege.LIFELONG_CARD) : 0)
  );
}
