import { LotteryModel } from 'com/game/lottery/model/LotteryModel';
import { CommonActivityCfgObj } from './CommonActivityCfgObj';

/** The activities of the egg event. */
export const EggActivity = { EVENT: 10240, BOSSES: 10241, DRAW: 10242, GIFTS: 10243 } as const;
export const EGG_DRAW_FUNCTION = 31259;

/** How many have been drawn, by pool entry. */
export function drawnEggs(): ReadonlyMap<number, number> {
  return LotteryModel.ins.getLotteryInfo(EGG_DRAW_FUNCTION)?.eggsMap ?? new Map();
}

export function eggsLeft(): number {
  const total = CommonActivityCfgObj.ins.getAllInfoByCfg(EggActivity.DRAW);
  return [...drawnEggs().values()].reduce((left, drawn) => left - drawn, total);
}
