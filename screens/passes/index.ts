/*
 * Builds the panels of the passes and multi-day events: battle pass, hunt pass, sign-in pass,
 * thirty-day sign-in, five-day recharge and dig pass. Most of them turn table rows into steps with
 * a name, a progress or reached mark, prizes and a claim, and hand these to track for drawing.
 * Models say what is reached, claimed or locked, and claims leave through a protocol or the
 * activity control. No panel marks a prize as claimed itself: it reads the model again after the
 * watched event.
 */
import type { SIGNBATTLEPASSRESOURCE } from 'ResourceSystem/csv';
import { FiveDayRechargeCfgObj } from 'ResourceSystem/data/FiveDayRechargeCfgObj';
import { rowsOf } from 'ResourceSystem/data/rows';
import { ActivityControl } from 'com/game/activity/control/ActivityControl';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ActivityProcessRewardCfgObj } from 'com/game/activity/model/ActivityProcessRewardCfgObj';
import { BagModel } from 'com/game/bag/model/BagModel';
import { Item } from 'com/game/bag/model/wellKnownItems';
import { CommonWarorderCfgObj, HUNT_PASS_FUNCTION } from 'com/game/commonWarorder/model/CommonWarorderCfgObj';
import { CommonWarorderModel } from 'com/game/commonWarorder/model/CommonWarorderModel';
import { FiveDayBpControl } from 'com/game/fiveDayBp/control/FiveDayBpControl';
import { FiveDayBPResourceCfgObj } from 'com/game/fiveDayBp/model/FiveDayBPResourceCfgObj';
import { DIG_ACTIVITY, DIG_FUNCTION, FiveDayBpModel } from 'com/game/fiveDayBp/model/FiveDayBpModel';
import { FiveDayRechargeControl } from 'com/game/fiveDayRecharge/control/FiveDayRechargeControl';
import { FIVE_DAY_RECHARGE_ACTIVITY } from 'com/game/fiveDayRecharge/model/FiveDayRechargeModel';
import {
  FiveDayWarorderModel,
  GIFT_PACKS,
  GIFT_TASKS,
  SCORE_TASKS,
} from 'com/game/fiveDayWarorder/model/FiveDayWarorderModel';
import { GiftBagControl } from 'com/game/giftBag/control/GiftBagControl';
import { GiftTab } from 'com/game/giftBag/model/GiftTab';
import { SIGN_PASS_ACTIVITY, SignWarorderModel } from 'com/game/signWarorder/model/SignWarorderModel';
import { SignDayState, ThirtyDaySignModel } from 'com/game/thirtyDaySign/model/ThirtyDaySignModel';
import { ThirtyDaySignProtocol } from 'com/game/thirtyDaySign/protocol/ThirtyDaySignProtocol';
import { BattlePass, PassLine, WarorderController } from 'com/game/warorder/control/WarorderController';
import { WarorderCfgObj } from 'com/game/warorder/model/WarorderCfgObj';
import { WarorderProtocol } from 'com/game/warorder/protocol/WarorderProtocol';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { SM_SignFateInfo } from 'com/zkProtocol/signfate';
import { claimAll, packsTab, rewardOf, tasksTab, tiersTab, timeLeft, watchActivities } from '../activities/tabs';
import { claimButton, freeReward, paidLine } from '../gifts/buttons';
import { board, choice, dialog, OVER_MAIN, type Page, type Screens, say, track } from '../kit';
import type { Visit } from '../kit/Visit';

const HUNT_PASS_ACTIVITY = 10160;
const THIRTY_DAY_ACTIVITY = 90000;

const points = (score: number) => say(`${score}点`, `${score} points`);
const dayName = (day: number) => say(`第${day}天`, `Day ${day}`);
/**
 * Returns a function, so that a row can carry its claim while nothing is sent until the tap.
 */
const claimRow = (activityId: number, rowId: number) => () => ActivityControl.ins.sendActivityReward(activityId, rowId);

/**
 * Gives the free prize first and the paid one second. Without info neither counts as claimed and
 * the paid one is locked. With id 3, freeRewards [3] and no payment, the free prize is claimed and
 * the paid one is still locked.
 */
function prizesOf(
  { id, freeRewardId, payRewardId }: Pick<SIGNBATTLEPASSRESOURCE, 'id' | 'freeRewardId' | 'payRewardId'>,
  info?: Pick<SM_SignFateInfo, 'freeRewards' | 'payRewards' | 'pay'> | null,
) {
  return [
    { rewards: rewardOf(freeRewardId), claimed: Boolean(info?.freeRewards.includes(id)) },
    { rewards: rewardOf(payRewardId), claimed: Boolean(info?.payRewards.includes(id)), locked: !info?.pay },
  ];
}

const WarorderMainPanel = board((screen) => {
  const { SCORE_ACTIVITY, GIFT_ACTIVITY, TASK_MODULE } = BattlePass;
  const [pass, sender] = [screen.watch(WarorderController.ins, 'WarorderEntranceRed'), WarorderProtocol.ins];
  // The score lives with the activities and not with the pass, so they are watched as well. It
  // reads 0 until the activity info is there.
  const score = watchActivities(screen).GetInfoDicByActivityId(SCORE_ACTIVITY)?.activityScore ?? 0;
  const isBought = pass.isunlockRechargeGift();
  // The tuple needs its const mark here: the list is built apart from track, and TypeScript would
  // otherwise infer a plain number array for progress.
  const tiers = rowsOf(WarorderCfgObj.ins.map).map(({ id, task, creamReward, apexReward }) => ({
    name: points(task),
    progress: [score, task] as const,
    prizes: [
      { rewards: creamReward, claimed: pass.isClaimed(id, PassLine.FREE) },
      { rewards: apexReward, claimed: pass.isClaimed(id, PassLine.PAID), locked: !isBought },
    ],
    // The message names the row but not the line, so the free and the paid prize of a tier share
    // one claim.
    claim: () => sender.sendGainDivineFateScoreReward(SCORE_ACTIVITY, id),
  }));
  // Missing before the server has answered; the amounts below then show 0 paid and nothing
  // claimed.
  const paid = pass.divineFateInRechargeInfo;
  const amounts = ActivityProcessRewardCfgObj.ins
    .GetCfgsByActTypeId(GIFT_ACTIVITY)
    .map(({ id, process, rewardId }) => ({
      name: say(`充值${process}元`, `Pay $${process}`),
      progress: [paid?.rechargeNum ?? 0, process] as const,
      prizes: [{ rewards: rewardOf(rewardId), claimed: Boolean(paid?.gainRechargeRewardList.includes(id)) }],
      // This claim is addressed by the amount of money, whereas the check for claimed prizes above
      // goes by row id. Swapping the two would ask for the wrong prize.
      claim: () => sender.sendGainDivineFateRechargeReward(GIFT_ACTIVITY, process),
    }));
  return {
    title: say('战令', 'Battle Pass'),
    lines: [timeLeft(screen, SCORE_ACTIVITY)],
    tabs: [
      {
        label: say('奖励', 'Rewards'),
        dot: pass.checkRewardRed(),
        // The order of the keys matters: a key from the spread would replace the lines above it,
        // and is itself replaced by the buttons below.
        page: () => ({
          lines: [paidLine(screen, pass.getUnlockRechargeId(), isBought)],
          ...track(tiers),
          buttons: [claimAll(pass.checkRewardRed(), () => sender.sendGainAllDivineFateScoreReward(SCORE_ACTIVITY))],
        }),
      },
      tasksTab(screen, TASK_MODULE),
      packsTab(screen, GIFT_ACTIVITY, { dot: pass.checkGiftRed(), lines: track(amounts).rows }),
    ],
  };
}, OVER_MAIN);

const CommonWarorderPanel = board((screen) => {
  const [model, table] = [screen.watch(CommonWarorderModel.ins, 'UPDATE_INFO'), CommonWarorderCfgObj.ins];
  // The first row is also what the unlock product is looked up with. An empty table therefore
  // leaves out the paid line as well as the steps.
  const [info, rows] = [model.getProgressInfo(HUNT_PASS_FUNCTION), table.getTaskCfgByFuncId(HUNT_PASS_FUNCTION)];
  return {
    title: say('围猎战令', 'Hunt Pass'),
    lines: [
      timeLeft(screen, HUNT_PASS_ACTIVITY),
      rows[0] && paidLine(screen, table.getUnlockRechargeId(HUNT_PASS_FUNCTION, rows[0]), Boolean(info?.pay)),
    ],
    ...track(
      rows.map((row) => ({
        name: points(row.times),
        progress: [model.getScore(HUNT_PASS_FUNCTION), row.times],
        prizes: prizesOf(row, info),
        claim: claimRow(HUNT_PASS_ACTIVITY, row.id),
      })),
    ),
    onOpen: () => ZkUtil.setFunctionRedState(HUNT_PASS_FUNCTION),
  };
});

const SignWarorderPanel = board((screen) => {
  // The returned model is not needed. The data below comes from SignWarorderModel, but the event
  // that announces a change belongs to the activities.
  screen.watch(ActivityModel.ins, 'UPDATE_INFO');
  const model = SignWarorderModel.ins;
  // A day is reached up to and including the current one: with curDay 3, days 1 to 3 are open.
  // Without progress info the current day counts as 0 and no day is reached.
  return {
    title: say('签到战令', 'Sign-in Pass'),
    lines: [
      timeLeft(screen, SIGN_PASS_ACTIVITY),
      paidLine(screen, model.getUnlockRechargeId(), model.isunlockRechargeGift()),
    ],
    ...track(
      model.cfgArr.map((row) => ({
        name: dayName(row.day),
        reached: row.day <= (model.progressInfo?.curDay ?? 0),
        prizes: prizesOf(row, model.progressInfo),
        claim: claimRow(SIGN_PASS_ACTIVITY, row.id),
      })),
    ),
  };
});

const ThirtyDaySignMainPanel = board((screen) => {
  const model = screen.watch(ThirtyDaySignModel.ins, 'UPDATE_INFO');
  // Three states become two marks: a day ahead is not reached, a claimed day is reached and
  // claimed, and whatever lies between can be claimed.
  const steps = model.cfgArr.map(({ id, day, rewardDefs }) => ({
    name: dayName(day),
    reached: model.getStateByDay(id, day) !== SignDayState.AHEAD,
    prizes: [{ rewards: rewardDefs, claimed: model.getStateByDay(id, day) === SignDayState.CLAIMED }],
    // The request carries no day, so it is the same message whichever row it is tapped on.
    claim: () => ThirtyDaySignProtocol.ins.sendSignReward(),
  }));
  return { title: say('三十日签到', '30 Days'), lines: [timeLeft(screen, THIRTY_DAY_ACTIVITY)], ...track(steps) };
});

/**
 * Looked up at each call and not kept in a constant, because the id of the run comes from the
 * activity model and changes with its data.
 */
const fiveDayRun = () => ActivityModel.ins.getActivityResIdByActId(FIVE_DAY_RECHARGE_ACTIVITY);

const FiveDayRechargePanel = board((screen) => {
  // Base info, money paid, claimed days and the chosen prize are announced by separate events.
  // Leaving one out would let that part of the panel go stale.
  const control = screen.watch(
    FiveDayRechargeControl.ins,
    'UPDATE_MAIN_INFO',
    'UPDATE_RECHARGE_NUM',
    'UPDATE_REWARD_STATE',
    'UPDATE_BIG_REWARD_INDEX',
  );
  const { model, protocol } = control;
  // The index of the big reward counts from 1, and 0 stands for no choice. In that case this reads
  // position -1, which gives undefined, and so the dot asks for a choice and Claim stays off.
  const chosen = model.GetBigReward(fiveDayRun())[model.bigRewardIndex - 1];
  const days = FiveDayRechargeCfgObj.ins.GetCfgsByActivityUniqueId(fiveDayRun());
  // Only the current day shows progress, since the sum paid belongs to that day. If it asks for 30
  // and 10 are paid, its button is Top up; from 30 on it becomes Claim, as on all other days. The
  // big reward can be changed until it is taken.
  return {
    title: say('五日累充', 'Five Days'),
    lines: [
      timeLeft(screen, FIVE_DAY_RECHARGE_ACTIVITY),
      {
        name: say('终极大奖', 'Big reward'),
        item: chosen,
        buttons: [
          {
            label: say('选择', 'Choose'),
            quiet: true,
            enabled: !model.gainBigReward,
            dot: !chosen,
            tap: () => control.OpenBigRewardSelectPanel(),
          },
          claimButton(
            Boolean(chosen) && model.CanGetBigReward(),
            () => protocol.ReqGetBigReward(),
            model.gainBigReward,
          ),
        ],
      },
    ],
    rows: days.map(({ index: day, value, rewardId }) => ({
      name: say(`第${day}天：充值${value}元`, `Day ${day}: pay $${value}`),
      item: rewardOf(rewardId)[0],
      progress: day === model.index ? ([model.rechargeNum, value] as const) : undefined,
      dim: model.IsLock(day),
      button:
        day === model.index && model.rechargeNum < value
          ? { label: say('充值', 'Top up'), quiet: true, tap: () => GiftBagControl.ins.OpenGiftPanelById(GiftTab.SHOP) }
          : claimButton(
              model.CanGetIndexReward(day),
              () => protocol.ReqGetIndexReward(day),
              model.IsGetIndexReward(day),
            ),
    })),
  };
});

const FiveDayRechargeSelectPanel = dialog(({ keep, close }) => {
  const { model, protocol } = FiveDayRechargeControl.ins;
  // Turns the index counted from 1 into a list position. With nothing chosen yet, 0 - 1 is raised
  // to 0, so the first item is preselected and OK works at once.
  const chosen = keep('choice', Math.max(0, model.bigRewardIndex - 1));
  const confirm = () => {
    // Goes back to counting from 1: the third item is position 2 here and is sent as 3.
    protocol.ReqChooseBigReward(chosen.value + 1);
    close();
  };
  return {
    title: say('终极大奖', 'Big reward'),
    rows: [
      choice(
        chosen,
        model.GetBigReward(fiveDayRun()).map((item) => ({ item })),
      ),
    ],
    buttons: [{ label: say('确定', 'OK'), tap: confirm }],
  };
});

/**
 * Builds the first tab of the dig pass. It watches only the bag, for the number of digging items;
 * changes to the pass itself are watched by the panel that calls it.
 */
function digPage({ watch }: Visit): Page {
  const [model, { protocol }] = [FiveDayBpModel.ins, FiveDayBpControl.ins];
  const [info, itemId] = [model.smFiveDayBattlePassInfo, model.activityItemId];
  const [held, extras] = [watch(BagModel.ins, 'BAG_UPDATE').getItemNumByModelId(itemId), model.checkBpExtraRewardNum()];
  // Yields a row for buying a paid line, or a falsy value when the line has no unlock row or is
  // already open. A purchase thus makes its row disappear.
  const offer = (line: number, name: string) => {
    const row = model.getUnlockCfgByIndex(line);
    const buy = (stage: number) => ({
      label: say('购买', 'Buy'),
      // The purchase is addressed by the stage of the unlock row, not by the line number used to
      // find it.
      tap: () => protocol.cmFiveDayBattlePassBuy(DIG_ACTIVITY, stage),
    });
    return (
      row &&
      !model.isUnlock(line) && {
        name,
        costs: [[Item.DIAMONDS, Number(row.condition)] as const],
        button: buy(row.stage),
      }
    );
  };
  // The position in the reward array is the line number passed to the model: 0 common, 1 cream, 2
  // apex. Reordering the array would show the claimed and locked marks on the wrong prizes.
  const levels = FiveDayBPResourceCfgObj.ins.getCfgs(model.subActivityId).map((row) => ({
    name: say(`${row.level}级`, `Level ${row.level}`),
    reached: row.level <= (info?.level ?? 0),
    prizes: [row.commonReward, row.creamReward, row.apexReward].map((rewardId, line) => ({
      rewards: rewardOf(rewardId),
      claimed: model.isAlreadyReceive(line, row.id),
      locked: !model.isUnlock(line),
    })),
    claim: claimRow(DIG_ACTIVITY, row.id),
  }));
  return {
    lines: [{ label: say('积分', 'Score'), value: info?.totalScore ?? 0 }],
    rows: [
      ...track(levels).rows,
      offer(FiveDayBpModel.bp_index_cream, say('精英奖励', 'Elite rewards')),
      offer(FiveDayBpModel.bp_index_apex, say('至尊奖励', 'Apex rewards')),
    ],
    buttons: [
      {
        label: held > 0 ? say(`挖${held}次`, `Dig ${held}`) : say('挖宝', 'Dig'),
        enabled: held > 0,
        // Uses up everything held in a single request: with 55 items the button reads Dig 55 and
        // 55 is sent.
        tap: () => protocol.cmFiveDayBattlePassDig(DIG_ACTIVITY, itemId, held),
      },
      extras > 0 && {
        label: say('额外奖励', 'Extras'),
        dot: true,
        tap: () => protocol.cmFiveDayBattlePassExtraReward(DIG_ACTIVITY),
      },
    ],
  };
}

/**
 * The optional argument is a function id that picks the tab to start on; without it the panel
 * opens on digging.
 */
const FiveDayWarorderMainPanel = board((screen, tab: number = DIG_FUNCTION) => {
  screen.watch(FiveDayBpControl.ins, 'ON_BP_INFO_CHANGE');
  // Expects the function id first and the module id second.
  const giftsAreRed = FiveDayWarorderModel.ins.checkGiftTaskRedPoint([GIFT_TASKS.functionId, GIFT_TASKS.moduleId]);
  // The numbers in tab are positions in the tabs list below, so inserting or moving a tab means
  // changing them too. The tiers at position 2 have no entry of their own, and an unknown id falls
  // back to 0.
  return {
    title: say('五日战令', 'Dig Pass'),
    lines: [timeLeft(screen, DIG_ACTIVITY)],
    tab: { [SCORE_TASKS.functionId]: 1, [GIFT_TASKS.functionId]: 3, [GIFT_PACKS.functionId]: 4 }[tab] ?? 0,
    tabs: [
      { label: say('挖宝', 'Dig'), dot: FiveDayBpModel.ins.checkBpRedPoint(), page: () => digPage(screen) },
      tasksTab(screen, SCORE_TASKS.moduleId),
      tiersTab(screen, SCORE_TASKS.activityId, { label: say('积分', 'Tiers') }),
      tasksTab(screen, GIFT_TASKS.moduleId, {
        label: say('好礼', 'Gifts'),
        dot: giftsAreRed,
        lines: [freeReward(screen, GIFT_TASKS.activityId)],
      }),
      packsTab(screen, GIFT_PACKS.activityId),
    ],
  };
});

export default {
  'sub.warorder.view.WarorderMainPanel': WarorderMainPanel,
  'sub.commonWarorder.view.CommonWarorderPanel': CommonWarorderPanel,
  'sub.signWarorder.view.SignWarorderPanel': SignWarorderPanel,
  'sub.thirtyDaySign.view.ThirtyDaySignMainPanel': ThirtyDaySignMainPanel,
  'sub.fiveDayRecharge.FiveDayRechargePanel': FiveDayRechargePanel,
  'sub.fiveDayRecharge.FiveDayRechargeSelectPanel': FiveDayRechargeSelectPanel,
  'sub.fiveDaysWarorderSub.view.FiveDayWarorderMainPanel': FiveDayWarorderMainPanel,
} satisfies Screens;
