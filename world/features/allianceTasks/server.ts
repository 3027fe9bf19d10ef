/*
 * Keeps each player's alliance tasks for a day: timed errands, whose requests are answered by the
 * handlers from the timed module, and chest tasks, handled here. Opened boxes make a task
 * claimable, claimed tasks make up the score, and the score opens tiers with rewards of their own.
 * Status and score are worked out from the stored day whenever they are needed, so claiming only
 * has to record an id or an index.
 */
import { TaskStatus } from 'com/game/activity/model/tasks';
import { BaseTaskVO, CM_GainTaskReward, SM_TaskReward } from 'com/zkProtocol/modeltask';
import {
  CM_AllianceTaskScoreReward,
  SM_AllianceTaskInfo,
  SM_AllianceTaskScoreReward,
  SM_AllianceTaskScoreUpdate,
} from 'com/zkProtocol/newalliancetask';
import { feature, on } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { sendTaskUpdates } from '../activities/tasks';
import { allianceOf, needAlliance } from '../alliance/alliances';
import { ALLIANCE_FUNCTION } from '../alliance/content';
import { give, reward, shownItems } from '../bag/server';
import { SCORE_TIERS } from './content';
import { type Errand, newErrands, sendCalls, sendErrands, timedAnswers } from './timed';

interface TasksOfDay {
  errands: Errand[];
  /** Opened while in an alliance. */
  boxes: number;
  /**
   * Ids of table rows. The score is derived from the length of this list, so a duplicate would
   * count twice.
   */
  claimedTasks: number[];
  /**
   * Positions in the list of tiers, counted from 0, and not reward ids.
   */
  claimedTiers: number[];
}

declare module '../../game/feature' {
  interface PlayerState {
    allianceTasks: TasksOfDay;
  }
  interface SharedState {
    /**
     * One counter for the whole server, so a call for help is identified by its number alone. It
     * is raised before use, which leaves 0 free to mean no call.
     */
    lastAssistId: number;
  }
}

/**
 * Tells claims for these tasks from those of other features, which arrive in the same message and
 * are passed on to the usual handler.
 */
const MODULE = 4;
const SCORE_OF_TASK = 100;

export default feature({
  functions: [ALLIANCE_FUNCTION],
  after: ['alliance'],
  fresh: (game) => ({ allianceTasks: newDay(game) }),
  shared: () => ({ lastAssistId: 0 }),
  // The whole day is replaced, so running errands, finished but unclaimed tasks and the score end
  // at midnight.
  midnight({ game }, state) {
    state.allianceTasks = newDay(game);
  },
  tell: sendAll,
  allianceChanged: sendAll,
  // Boxes opened outside an alliance do not count. The sum may pass the highest goal; it is capped
  // per task when shown.
  deed(player, deed, times) {
    if (deed !== 'OPEN_BOX' || !allianceOf(player)) return;
    player.state.allianceTasks.boxes += times;
    sendTaskUpdates(player, MODULE, scoreTasks(player));
  },
  answers: [
    ...timedAnswers,
    on(CM_GainTaskReward, ({ moduleId, taskId }, player, usual) =>
      moduleId === MODULE ? claimTask(player, taskId) : usual(),
    ),
    on(CM_AllianceTaskScoreReward, claimTiers),
  ],
});

function newDay(game: GameServer): TasksOfDay {
  return { errands: newErrands(game), boxes: 0, claimedTasks: [], claimedTiers: [] };
}

function sendAll(player: Player) {
  if (!allianceOf(player)) return;
  sendCalls(player);
  sendErrands(player);
  const rewardList = player.state.allianceTasks.claimedTiers;
  player.send(SM_AllianceTaskInfo, { score: scoreOf(player), rewardList, tasks: scoreTasks(player) });
}

/**
 * Two claimed tasks give 200. Merely reaching a goal adds nothing until the reward is taken.
 */
function scoreOf({ state }: Player): number {
  return state.allianceTasks.claimedTasks.length * SCORE_OF_TASK;
}

/**
 * One box count serves all the tasks. With 12 boxes, a goal of 5 is claimable and shows 5, while a
 * goal of 20 is in progress and shows 12. A claimed task counts as taken whatever the boxes say.
 */
function scoreTasks({ game, state }: Player): BaseTaskVO[] {
  const { boxes, claimedTasks } = state.allianceTasks;
  const rows = game.tables.rows('FUNCTIONQUESTRESOURCE').filter(({ functionId }) => functionId === ALLIANCE_FUNCTION);
  return rows.map(({ id = 0, targetDefs: [{ value }] = [] }) => {
    const goal = Number(value);
    const open = boxes >= goal ? TaskStatus.CLAIMABLE : TaskStatus.IN_PROGRESS;
    const taskStatus = claimedTasks.includes(id) ? TaskStatus.TAKEN : open;
    return make(BaseTaskVO, { id, taskStatus, executeProgress: toLong(Math.min(boxes, goal)) });
  });
}

function claimTask(player: Player, taskId: number) {
  const { game, state } = player;
  needAlliance(player);
  // The claim is checked against the same statuses the client was sent, which rules out unknown
  // ids, unreached goals and repeated claims together.
  need(scoreTasks(player).some(({ id, taskStatus }) => id === taskId && taskStatus === TaskStatus.CLAIMABLE));
  // Must come before the messages below, as both the task statuses and the score are computed from
  // this list.
  state.allianceTasks.claimedTasks.push(taskId);
  const goods = goodsOfReward(game, game.tables.row('FUNCTIONQUESTRESOURCE', taskId)?.rewardId);
  give(player, goods);
  sendTaskUpdates(player, MODULE, scoreTasks(player));
  player.send(SM_AllianceTaskScoreUpdate, { score: scoreOf(player) });
  player.send(SM_TaskReward, { moduleId: MODULE, taskId, itemInfoMap: shownItems(goods) });
}

function claimTiers(_: CM_AllianceTaskScoreReward, player: Player) {
  const { game, state } = player;
  const { claimedTiers } = state.allianceTasks;
  // A tier is written as score and reward id joined by an underscore. With 200 score, tiers at 60,
  // 120 and 180 are due and the one at 240 is not; an empty array makes flatMap drop a tier.
  const due = (game.tables.value(SCORE_TIERS) as string[]).flatMap((tier, index) => {
    const [score, rewardId] = tier.split('_').map(Number);
    return score <= scoreOf(player) && !claimedTiers.includes(index) ? { index, rewardId } : [];
  });
  needAlliance(player);
  need(due.length > 0);
  // Extends the stored list, which is also what the reply sends: the tiers claimed so far today,
  // not just the new ones.
  claimedTiers.push(...due.map(({ index }) => index));
  reward(
    player,
    due.flatMap(({ rewardId }) => goodsOfReward(game, rewardId)),
  );
  player.send(SM_AllianceTaskScoreReward, { rewardList: claimedTiers });
}
