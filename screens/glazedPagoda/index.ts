/*
 * Builds the pagoda event from tabs for drawing, a paid pass, climbing, gift packs and top-ups,
 * together with the draw's result window and a short effect. The tab functions take the main
 * panel's `screen`, so what they watch belongs to that panel. They lean on the shared activity
 * tabs and partly take those apart, reusing the rows inside another page. Claims go out through
 * the protocol object, and the tabs read the outcome from the models.
 */
import { LotteryStageRewardResourceCfgObj } from 'ResourceSystem/data/LotteryStageRewardResourceCfgObj';
import type { DrawResult } from 'com/game/glazedPagoda/control/GlazedPagodaControl';
import { PagodaActivity, PagodaFunction, PagodaTasks } from 'com/game/glazedPagoda/model/codes';
import { GlazedPagodaModel } from 'com/game/glazedPagoda/model/GlazedPagodaModel';
import { GlazedPagodaProtocol } from 'com/game/glazedPagoda/model/GlazedPagodaProtocol';
import { GlazedPagodaRechargeTaskModel } from 'com/game/glazedPagoda/model/GlazedPagodaRechargeTaskModel';
import { GlazedPagodaWarorderfgObj } from 'com/game/glazedPagoda/model/GlazedPagodaWarorderfgObj';
import { GlazedPagodaWarorderModel } from 'com/game/glazedPagoda/model/GlazedPagodaWarorderModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { ZkUtil } from 'com/utils/ZkUtil';
import type { Handler } from 'engine';
import { drawTab } from '../activities/drawTab';
import { packsTab, rewardOf, tasksTab, tiersTab, timeLeft, watchActivities } from '../activities/tabs';
import { paidLine } from '../gifts/buttons';
import { board, dialog, isLit, result, type Screen, type Screens, say, type Tab, track } from '../kit';

const HERO_TAB = 31301;
const EFFECT_MS = 800;

/**
 * The top-up entry is `false` while its function is closed. It comes last, so its absence doesn't
 * move the other tabs.
 */
const GlazedPagodaMainPanel = board(
  (screen) => ({
    title: say('彩虹塔', 'Pagoda'),
    lines: [timeLeft(screen, PagodaActivity.EVENT)],
    tabs: [
      stagedDrawTab(screen),
      passTab(screen),
      climbTab(screen),
      packsTab(screen, PagodaActivity.GIFTS),
      UIOperUtil.checkOpen(PagodaFunction.RECHARGE) && rechargeTab(screen),
    ],
    // This stand-in has no page about the hero, which would put that dot out.
    onOpen: () => ZkUtil.getFunctionRedState(HERO_TAB) && ZkUtil.setFunctionRedState(HERO_TAB),
  }),
  // The draw is the only tab that callers name, and the first.
  { methods: { jumpToTab: (screen) => screen.showTab(0) } },
);

/**
 * The argument is optional: opened without a draw result, the window has undefined rewards instead
 * of failing.
 */
const CommonLotteryResultPanel = result((_, drawn?: DrawResult) => ({ rewards: drawn?.rewardDefinesArr }));

/** Stands for the effect before a first visit. However it ends, what waits for it goes on. */
const GlazedPagodaEffectPanel = dialog(({ after, close }, done?: Handler) => ({
  lines: [{ text: say('光芒汇聚……', 'Light gathers…'), tone: 'heading', centred: true }],
  // The timer just closes the dialog. `done` hangs on closing, so a player who closes before the
  // 800 ms are over continues at once, and running it here too would run it twice.
  onOpen: () => after(EFFECT_MS, close),
  onClose: () => done?.run(),
}));

function stagedDrawTab(screen: Screen): Tab {
  const model = GlazedPagodaModel.ins;
  // A stage id without a config row gives no stage, and the row for the big prize is then left
  // out. The points below fall back to 0 in the same way while the activity has no info.
  const stage = LotteryStageRewardResourceCfgObj.ins.getCfg(model.rewardStageId);
  const points = watchActivities(screen).GetInfoDicByActivityId(PagodaActivity.DRAW)?.activityRemainScore ?? 0;
  return drawTab(screen, PagodaFunction.DRAW, {
    dot: model.checkLotteryRedPoint(),
    rows: [
      stage && {
        name: say(`第${stage.sort}阶大奖`, `Big prize, stage ${stage.sort}`),
        item: rewardOf(stage.reward)[0],
      },
      { label: say('剩余点数', 'Points left'), value: points },
      ...(packsTab(screen, PagodaActivity.DRAW).page().rows ?? []),
    ],
    onDraw() {
      model.setDelayHandler();
      model.showReward();
    },
  });
}

function passTab(screen: Screen): Tab {
  const { PASS } = PagodaActivity;
  const model = screen.watch(GlazedPagodaWarorderModel.ins, 'UPDATE_WARORDER');
  const rows = GlazedPagodaWarorderfgObj.ins;
  // The product id may be undefined, in which case the page leaves out the line for buying.
  // `isBought` unlocks the paid prizes.
  const [productId, isBought] = [rows.getWarorderRechargeId(PASS), model.isunlockRechargeGift(PASS)];
  const days = rows.getTaskCfg(watchActivities(screen).getActivityResIdByActId(PASS));
  // A function, so that the claimed marks and the progress are read when the page is built. The
  // list of days and `isBought` are fixed earlier, with the tab. At progress 3, days 1 to 3 count
  // as reached.
  const steps = () =>
    days.map(({ id, day, freeRewardId, payRewardId }) => ({
      name: say(`第${day}天`, `Day ${day}`),
      reached: day <= model.getCurProgress(PASS),
      prizes: [
        { rewards: rewardOf(freeRewardId), claimed: model.isFreeRewardGain(PASS, id) },
        { rewards: rewardOf(payRewardId), claimed: model.isPayRewardGain(PASS, id), locked: !isBought },
      ],
      // Sends the activity and not the day, so the request is the same whichever step is tapped.
      claim: () => GlazedPagodaProtocol.ins.sendActivityReward(PASS),
    }));
  return {
    label: say('战令', 'Pass'),
    dot: model.checkRewardRed(PASS),
    page: () => ({
      lines: [productId !== undefined && paidLine(screen, productId, isBought)],
      ...track(steps()),
    }),
  };
}

/** Tasks that can be done again, above the tiers that their points reach. */
function climbTab(screen: Screen): Tab {
  const tasks = watchActivities(screen).getTaskVOsByQuestTypeAndActIdWithTimes(PagodaTasks.HIGH, PagodaActivity.HIGH);
  // The order matters, as the page below joins the rows in this order. Only rows are taken over:
  // the labels, dots and lines of the two parts are lost, which is why the tab sets its own label
  // and dot.
  const parts = [tasksTab(screen, PagodaTasks.HIGH, { tasks }), tiersTab(screen, PagodaActivity.HIGH)];
  return {
    label: say('登塔', 'Climb'),
    dot: isLit(ReddotConst.GLAZED_PAGODA_HIGH),
    page: () => ({ rows: parts.flatMap((part) => part.page().rows ?? []) }),
  };
}

function rechargeTab(screen: Screen): Tab {
  const shown = GlazedPagodaRechargeTaskModel.ins.getTaskAndSortDatas(PagodaFunction.RECHARGE);
  // Entries without a task are dropped, and the sorted order of the rest is kept.
  const tasks = shown.flatMap(({ data }) => data.taskVo ?? []);
  return tasksTab(screen, PagodaTasks.RECHARGE, { label: say('累充', 'Top-up'), tasks });
}

export default {
  'sub.glazedPagoda.GlazedPagodaMainPanel': GlazedPagodaMainPanel,
  'sub.glazedPagoda.CommonLotteryResultPanel': CommonLotteryResultPanel,
  'sub.glazedPagoda.GlazedPagodaEffectPanel': GlazedPagodaEffectPanel,
} satisfies Screens;
