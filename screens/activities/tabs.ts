/*
 * Supplies the parts that event screens share: a line for the time left and tabs for tasks, score
 * tiers and packs. Each tab builder starts with watchActivities, which ties the screen to the
 * activity's events and returns the model to read from. The label and dot are settled when the tab
 * is built, the page when its function is called. Claims and purchases go out as requests through
 * controls and protocols.
 */
import type { MALLRESOURCE } from 'ResourceSystem/csv';
import { ActivityQuestControl } from 'com/game/activity/control/ActivityQuestControl';
import { ActivityModel } from 'com/game/activity/model/ActivityModel';
import { ActivityProcessRewardCfgObj } from 'com/game/activity/model/ActivityProcessRewardCfgObj';
import type { ActivityQuestData } from 'com/game/activity/model/ActivityQuestData';
import { SCORE_ITEM } from 'com/game/activity/model/offers';
import { sortedQuests } from 'com/game/activity/model/sortedQuests';
import { hasClaimableTask, TaskStatus } from 'com/game/activity/model/tasks';
import { parseCost } from 'com/game/bag/costs';
import { CelebrateOpenServerActivityProtocal } from 'com/game/celebrateOpenServerActivity/protocal/CelebrateOpenServerActivityProtocal';
import { gameBus } from 'com/game/common/data/gameBus';
import { MallCfgObj } from 'com/game/mall/model/MallCfgObj';
import { ServerOpenControl } from 'com/game/serverOpen/control/ServerOpenControl';
import { TableWordIndex } from 'com/utils/TableWordIndex';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import type { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { type Block, type Button, type Page, type Row, say, type Tab, track } from '../kit';
import type { Visit } from '../kit/Visit';
import { type ShopOptions, shop } from '../mall/shop';

/** What every tab can be told. `lines` stand above its list. */
export interface TabOptions {
  label?: string;
  /**
   * When left out, the tab works out its own dot; an explicit false keeps it off.
   */
  dot?: boolean;
  lines?: Page['lines'];
}

/** Draws the board again at every change of an activity. */
export function watchActivities({ watch }: Visit): ActivityModel {
  // watch() hands back the model, so a caller subscribes and reads in one expression.
  return watch(
    ActivityModel.ins,
    'INIT_ACTIVITY_INFO',
    'UPDATE_ACTIVITY_INFO',
    'UPDATE_ACTIVITY_TASK',
    'UPDATEACTIVITYSCORE_INFO',
    'UPDATESCORE_REWARD_INFO',
  );
}

/** A line with the countdown to the activity's end. A screen can outlast it, and takes no more taps then. */
export function timeLeft(screen: Visit, activityId: number): Block | undefined {
  // An unknown activity gives undefined and no line, and doesn't mark the screen as over.
  const activity = watchActivities(screen).GetInfoDicByActivityId(activityId);
  if (!activity) return undefined;
  if (screen.secondsUntil(activity.stopTime) === 0) return over(screen);
  return { label: say('剩余时间', 'Time left'), value: screen.countdown(activity.stopTime) };
}

/** The same end for an event without an activity; until then its own line stands there. */
export function untilClosed(screen: Visit, functionId: number, line: Block): Block {
  // Subscribes before the check, so that the board is drawn again when the function closes while
  // the screen is open.
  screen.watch(gameBus, 'BUTTON_CLOSE');
  return UIOperUtil.checkOpen(functionId) ? line : over(screen);
}

/**
 * Besides returning the line it marks the screen as over, so call it only once the event has
 * really ended; nothing here sets the mark back.
 */
function over(screen: Visit): Block {
  screen.isOver = true;
  return { text: say('活动已结束', 'The event is over'), tone: 'bad' };
}

export function rewardOf(rewardId: number) {
  return TableWordIndex.ins.getRewardDefsByRewardId(rewardId);
}

interface TaskOptions extends TabOptions {
  /** Where the feature keeps the list itself; the board watches that one. */
  tasks?: readonly BaseTaskVO[];
  /**
   * Replaces the request behind a single Claim button. Claim all doesn't use it and still goes
   * through ServerOpenControl with the module id.
   */
  claim?(taskId: number): unknown;
}

/**
 * The feature's own list, if given, takes the place of the stored one for the rows, the dot and
 * the state of Claim all alike.
 */
export function tasksTab(screen: Visit, moduleId: number, options: TaskOptions = {}): Tab {
  const control = ServerOpenControl.ins;
  const stored = watchActivities(screen).getTaskVOs(moduleId);
  const {
    label = say('任务', 'Tasks'),
    lines,
    tasks = stored,
    claim = (id) => control.SendGetTaskReward(moduleId, id),
  } = options;
  const canClaim = hasClaimableTask(tasks);
  return {
    label,
    dot: options.dot ?? canClaim,
    page: () => ({
      lines,
      rows: sortedQuests(tasks, moduleId).map((quest) => ({ ...taskRow(quest), button: taskButton(quest, claim) })),
      empty: say('暂无任务', 'No tasks'),
      buttons: [claimAll(canClaim, () => control.SendGetAllTaskReward(moduleId))],
    }),
  };
}

/** Without a button. */
export function taskRow(quest: ActivityQuestData): Row {
  // A quest without a task from the server counts as progress 0. The server's number is an object
  // and has to be converted first.
  return {
    name: quest.cfg?.targetText ?? '',
    progress: [quest.taskVo?.executeProgress.toNumber() ?? 0, quest.getTotalProgress()],
    rewards: quest.rewardArr,
    dim: quest.status === TaskStatus.TAKEN,
  };
}

/**
 * Without activity data the score is 0 and no tier counts as claimed, so the tiers are still
 * listed.
 */
export function tiersTab(screen: Visit, activityId: number, options: TabOptions = {}): Tab {
  const model = watchActivities(screen);
  const sender = CelebrateOpenServerActivityProtocal.ins;
  const { activityScore = 0, gainScoreRewardList = [] } = model.GetInfoDicByActivityId(activityId) ?? {};
  const canClaim = model.hasClaimableTier(activityId);
  const { label = say('奖励', 'Rewards'), dot = canClaim, lines } = options;
  // Progress is capped at the tier's goal: a score of 130 shows 100/100 on the first tier and
  // 130/200 on the next. A single claim names the tier's id, while Claim all names the activity.
  const steps = () =>
    ActivityProcessRewardCfgObj.ins.GetCfgsByActTypeId(activityId).map(({ id, process, rewardId }) => ({
      name: say(`达到${process}点`, `Reach ${process} points`),
      progress: [Math.min(activityScore, process), process] as const,
      prizes: [{ rewards: rewardOf(rewardId), claimed: gainScoreRewardList.includes(id) }],
      claim: () => sender.reqGainActivityScoreReward(id),
    }));
  return {
    label,
    dot,
    page: () => ({
      lines,
      ...track(steps()),
      buttons: [claimAll(canClaim, () => sender.reqGainAllActivityScoreReward(activityId))],
    }),
  };
}

interface PackOptions extends TabOptions, Pick<ShopOptions, 'buy'> {
  /** In the place of all that the activity sells today. */
  goods?: readonly MALLRESOURCE[];
}

/**
 * The same goods feed the rows and the red dot, so a narrower list also narrows what can light the
 * dot.
 */
export function packsTab(screen: Visit, activityId: number, options: PackOptions = {}): Tab {
  const model = watchActivities(screen);
  const activity = model.GetInfoDicByActivityId(activityId);
  const {
    label = say('礼包', 'Packs'),
    lines,
    goods = MallCfgObj.ins.GetCfgsByActivityTypeId(activityId),
    buy,
  } = options;
  // Purchases are counted by the id of the goods; a missing entry or activity means 0.
  const bought = ({ id }: MALLRESOURCE) => activity?.progressMap.get(id) ?? 0;
  return {
    label,
    dot: options.dot ?? model.getActGiftPackageRed(activityId, goods),
    page() {
      // The rows are paired with the goods by index below, so shop() must return one row per item
      // in the order given; otherwise prices would land on the wrong rows.
      const { rows, empty } = shop(screen, goods, { activityId, bought, buy });
      return {
        lines,
        empty,
        rows: rows.map((row, i) => withScorePrice(row, goods[i], activity?.activityRemainScore ?? 0)),
      };
    },
  };
}

/** The score is not in the bag, where the tile of a price would look for it. */
function withScorePrice(row: Row, { consumeDef }: MALLRESOURCE, scoreLeft: number): Row {
  // Looks at the first price alone. Goods without a price, or with one in another item, keep their
  // row unchanged.
  const price = consumeDef[0] && parseCost(consumeDef[0]);
  if (price?.modelId !== SCORE_ITEM) return row;
  const text = say(`需要${price.num}点`, `Costs ${price.num} points`);
  // Clears the usual price tile and writes the price as a line. With 50 points left, a price of 50
  // is "good" and one of 60 "bad".
  return { ...row, costs: [], lines: [{ text, tone: price.num <= scoreLeft ? 'good' : 'bad' }] };
}

/**
 * A claimable task offers its reward and a taken one a disabled button. Every other status leads
 * to the place where the task can be done.
 */
function taskButton({ status, taskId, cfg }: ActivityQuestData, claim: (taskId: number) => unknown): Button {
  if (status === TaskStatus.CLAIMABLE) return { label: say('领取', 'Claim'), dot: true, tap: () => claim(taskId) };
  if (status === TaskStatus.TAKEN) return { label: say('已领取', 'Claimed'), enabled: false, tap() {} };
  const go = () => ActivityQuestControl.ins.actQuestClickJumpHandler(cfg?.jump, cfg?.guide);
  return { label: say('前往', 'Go'), quiet: true, tap: go };
}

/**
 * Stays visible when there is nothing to claim, but disabled.
 */
export function claimAll(enabled: boolean, tap: () => unknown): Button {
  return { label: say('一键领取', 'Claim all'), enabled, tap };
}
