/*
 * Shows the money that waits for a rebate, the vouchers it turns into, and a button that asks for
 * the exchange through the general activity request.
 */
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { RechargeRebateCfgObj } from 'com/game/rechargeRebate/model/RechargeRebateCfgObj';
import { RechargeRebateModel } from 'com/game/rechargeRebate/model/RechargeRebateModel';
import { dialog, rewards, type Screens, say } from '../kit';

const REBATE_ACTIVITY = 10100;

const RechargeRebateMainPanel = dialog(({ watch }) => {
  const model = watch(RechargeRebateModel.ins, 'UPDATE_INFO');
  const rates = RechargeRebateCfgObj.ins;
  // Above 0 it adds the voucher row, worked out by the config's own conversion, and enables the
  // button. At 0 the player sees only the amount, and no request can be sent.
  const money = model.getMoneyCount();
  const exchange = () => ActivityControl.ins.sendActivityReward(REBATE_ACTIVITY, 0);
  return {
    title: say('充值返利', 'Rebate'),
    rows: [
      say('充值返还一成礼券，可以用来买礼包。', 'A tenth of what you pay comes back as vouchers, which pay for packs.'),
      { label: say('待兑换', 'Waiting'), value: money },
      money > 0 && rewards([[rates.innerCoinId, rates.convertMoneyToInnerCoin(money)]]),
    ],
    buttons: [{ label: say('兑换', 'Exchange'), enabled: money > 0, dot: model.checkMoneyRed(), tap: exchange }],
  };
});

export default { 'sub.rechargeRebate.RechargeRebateMainPanel': RechargeRebateMainPanel } satisfies Screens;
