/*
 * Runs a contest in which alliance members take one timed task at a time and earn score for
 * themselves and for the alliance. A task is taken from a slot, either a personal one kept in the
 * player's state or a public one shared by the alliance, grows through opened boxes, and is then
 * claimed or given up. Handlers check first, then change the state, then send news to those who
 * see the slot. Claimed score feeds both totals, which in turn unlock the level rewards.
 */
import { TaskStatus } from 'com/game/activity/model/tasks';
import { MOBILIZATION_FUNCTION, PERSONAL, TaskModule } from 'com/game/allianceMobilization/model/codes';
import * as wire from 'com/zkProtocol/alliancemobilize';
import { CM_GainTaskReward, SM_TaskReward } from 'com/zkProtocol/modeltask';
import { SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need, notify } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { sendTaskUpdates } from '../activities/tasks';
import { type Alliance, allianceOf, needAlliance, onlineMembers } from '../alliance/alliances';
import { readGoods } from '../bag/goods';
import { give, pay, reward, shownItems } from '../bag/server';
import { isOpen } from '../functions/server';
import { DAILY_ACCEPTANCES, notices, TASKS } from './content';
import {
  acceptancesOf,
  claimsOf,
  isDone,
  newPart,
  rallyOf,
  sendAllianceRanks,
  sendDates,
  sendInfo,
  sendPlayerRanks,
  type Task,
  taskOf,
  toTaskVo,
} from './rally';

/**
 * One claimed task adds this amount to the player's score and the same amount again to the
 * alliance's.
 */
const SCORE_OF_TASK = 10;
/**
 * The log is cut to this many entries when a task is claimed, so the 31st entry pushes out the
 * oldest.
 */
const KEPT_LOG = 30;

type Slot = Pick<Task, 'taskType' | 'taskIndex'>;

export default feature({
  functions: [MOBILIZATION_FUNCTION],
  // Members must hear of its end, or their dots stay lit.
  isAlwaysTold: true,
  after: ['alliance'],
  fresh: () => ({ rally: newPart() }),
  shared: () => ({ rallies: {} }),
  // The call reaches the module's function of the same name, as a method's own name is not in
  // scope in its body. Players without an alliance are told too while the function is open, but
  // they get just the dates.
  tell(player) {
    if (allianceOf(player) || isOpen(player, MOBILIZATION_FUNCTION)) tell(player);
  },
  // Prices go by boughtToday, so buying starts again at the first price row. The running task, the
  // score, the claims and boughtEver carry over to the new day.
  morning(_, { rally }) {
    rally.acceptances = DAILY_ACCEPTANCES;
    rally.boughtToday = 0;
  },
  // Leaving drops the running task with its progress. A public task could not outlive the
  // membership, since its news goes to the members of the player's alliance.
  allianceChanged(player, left) {
    if (left) player.state.rally.task = null;
    tell(player);
  },
  // A finished task returns early, so further boxes cause no more messages. Progress stops at the
  // goal: with 15 of 20 done, opening 10 more gives 20.
  deed(player, deed, times) {
    const task = taskOf(player);
    if (deed !== 'OPEN_BOX' || !task || isDone(task)) return;
    task.progress = Math.min(task.goal, task.progress + times);
    tellProgress(player, task);
  },
  answers: [
    on(wire.CM_AllianceMobilizeDateInfo, (_, player) => sendDates(player)),
    on(wire.CM_AllianceMobilizationReason, (_, player) => notify(player, notices.notRunning)),
    on(wire.CM_AllianceMobilizeAcceptTask, accept),
    on(wire.CM_AllianceMobilizeGiveUpTask, giveUp),
    on(wire.CM_AllianceMobilizeRefreshTask, (slot, player) => {
      needRally(player);
      // An accepted personal task still occupies its slot, so personal slots cannot be renewed
      // while one is held. Public slots have moved on by then and stay renewable.
      need(slot.taskType !== PERSONAL || taskOf(player)?.taskType !== PERSONAL, notices.busy);
      renew(player, slot);
    }),
    on(CM_GainTaskReward, ({ moduleId }, player, usual) =>
      Object.values(TaskModule).includes(moduleId) ? claimTask(player) : usual(),
    ),
    on(wire.CM_AllianceMobilizeBuyAcceptTimes, buyAcceptance),
    on(wire.CM_AllianceMobilizeGainAllScoreReward, claimLevels),
    on(wire.CM_PlayerMobilizeScoreRank, sendPlayerRanks),
    on(wire.CM_AllianceMobilizationRank, sendAllianceRanks),
    on(wire.CM_AllianceMobilizeRecord, (_, player) => {
      // The log keeps its time as a plain number under another name, so `at` is taken out of the
      // record and sent as the long updateTime.
      const records = rallyOf(player.game, needRally(player)).log.map(({ at, ...record }) =>
        make(wire.AllianceMobilizeRecord, { ...record, updateTime: toLong(at) }),
      );
      player.send(wire.SM_AllianceMobilizeRecord, { allianceMobilizeRecordList: records });
    }),
  ],
});

/**
 * The dates go out first and in any case; the contest's details need both an alliance and an open
 * function.
 */
function tell(player: Player) {
  const alliance = allianceOf(player);
  sendDates(player);
  if (alliance && isOpen(player, MOBILIZATION_FUNCTION)) sendInfo(player, alliance);
}

/**
 * Guards the handlers that need a running contest and hands back the alliance, so callers need not
 * look it up again.
 */
function needRally(player: Player): Alliance {
  need(isOpen(player, MOBILIZATION_FUNCTION), notices.notRunning);
  return needAlliance(player);
}

/** Who hears of a change of that slot. */
function audienceOf(player: Player, { taskType }: Slot): Player[] {
  return taskType === PERSONAL ? [player] : onlineMembers(player.game, needAlliance(player));
}

/**
 * Returns the stored array itself, not a copy, because refill writes the next task into it.
 */
function slotsOf(player: Player, { taskType }: Slot): number[] {
  return taskType === PERSONAL ? player.state.rally.slots : rallyOf(player.game, needAlliance(player)).slots;
}

/** Puts the next task of the table into a slot. */
function refill(player: Player, slot: Slot) {
  const { taskType, taskIndex } = slot;
  const slots = slotsOf(player, slot);
  // Ids run from 1 to TASKS and then start over: the remainder turns TASKS into 0, and adding 1
  // makes it 1. A slot index without an entry is refused before anything is written.
  slots[taskIndex] = (need(slots[taskIndex]) % TASKS) + 1;
  return { taskType, taskIndex, taskId: slots[taskIndex] };
}

/**
 * The new task is sent to the same people who can see the slot: the player alone for a personal
 * one, the online members for a public one.
 */
function renew(player: Player, slot: Slot) {
  const renewed = refill(player, slot);
  for (const member of audienceOf(player, slot)) member.send(wire.SM_AllianceMobilizeRefreshTask, renewed);
}

/** A personal task stays in its slot; a public one makes room for the next. */
function accept(slot: wire.CM_AllianceMobilizeAcceptTask, player: Player) {
  const { game, state } = player;
  const { taskType, taskIndex } = slot;
  needRally(player);
  // The id is read before the slot is refilled further down; afterwards a public slot already
  // holds the following task.
  const id = need(slotsOf(player, slot)[taskIndex]);
  const { targetDefs: [target] = [], time = 0 } = need(game.tables.row('ALLIANCEMOBILIZATIONTASKRESOURCE', id));
  need(!taskOf(player), notices.busy);
  // The refusals come before the first change, so a refused request uses up no acceptance and
  // leaves the slot as it was.
  need(state.rally.acceptances > 0, notices.noAcceptances);
  const goal = Number(target.value);
  // The table gives the time in seconds while the clock counts in milliseconds, hence the factor.
  const task = { taskType, taskIndex, id, progress: 0, goal, endTime: game.now + time * SECOND };
  state.rally.task = task;
  state.rally.acceptances--;
  // Members need the id that the slot shows from now on. For a personal task that is the accepted
  // one; for a public slot, refilling yields the next, so another member can take a task from the
  // same slot at once.
  const newTaskId = taskType === PERSONAL ? id : refill(player, slot).taskId;
  const accepted = { ...newsOf(player, task), newTaskId, endTime: toLong(task.endTime) };
  for (const member of audienceOf(player, slot)) member.send(wire.SM_AllianceMobilizeAcceptTask, accepted);
  player.send(wire.SM_AllianceMobilizeAcceptTimesUpdate, acceptancesOf(player));
}

function newsOf({ state }: Player, task: Task, status?: number) {
  const { taskType, taskIndex } = task;
  return { taskType, taskIndex, playerId: toLong(state.id), baseTaskVOList: [toTaskVo(task, status)] };
}

function moduleOf({ taskType }: Task): number {
  return taskType === PERSONAL ? TaskModule.PERSONAL : TaskModule.PUBLIC;
}

/**
 * The player gets the general task update, and the others who see the slot get the alliance's own
 * message. A personal task has no other audience, so the loop then sends nothing.
 */
function tellProgress(player: Player, task: Task, status?: number) {
  const news = newsOf(player, task, status);
  sendTaskUpdates(player, moduleOf(task), news.baseTaskVOList);
  for (const member of audienceOf(player, task)) {
    if (member !== player) member.send(wire.SM_AllianceMobilizeFinishTask, news);
  }
}

/**
 * A personal slot is refilled here because the task stayed in it. A public slot was refilled on
 * acceptance, so the reply carries just the type. The spent acceptance is not given back.
 */
function giveUp(_: wire.CM_AllianceMobilizeGiveUpTask, player: Player) {
  const task = need(taskOf(player));
  const { taskType } = task;
  player.state.rally.task = null;
  player.send(wire.SM_AllianceMobilizeGiveUpTask, taskType === PERSONAL ? refill(player, task) : { taskType });
  for (const member of audienceOf(player, task)) {
    if (member !== player) member.send(wire.SM_AllianceMobilizeGiveUpPublicTask, { playerId: toLong(player.state.id) });
  }
}

function claimTask(player: Player) {
  const { game, state } = player;
  const alliance = needRally(player);
  const [rally, task] = [rallyOf(game, alliance), need(taskOf(player))];
  const { taskType, id: taskId } = task;
  need(isDone(task));
  // The task leaves the state before anything is paid out, so a second claim finds none. The local
  // variable still holds it for the messages below.
  state.rally.task = null;
  state.rally.score += SCORE_OF_TASK;
  rally.score += SCORE_OF_TASK;
  rally.log = [...rally.log, { name: state.name, taskType, taskId, score: SCORE_OF_TASK, at: game.now }].slice(
    -KEPT_LOG,
  );
  const goods = goodsOfReward(game, game.tables.row('ALLIANCEMOBILIZATIONTASKRESOURCE', taskId)?.rewardId);
  give(player, goods);
  tellProgress(player, task, TaskStatus.TAKEN);
  // A public slot got its next task when this one was accepted; renewing it again would skip a
  // task.
  if (taskType === PERSONAL) renew(player, task);
  player.send(SM_TaskReward, { moduleId: moduleOf(task), taskId, itemInfoMap: shownItems(goods) });
  // These are the new totals rather than the 10 points just gained.
  const scores = { playerId: toLong(state.id), personalScore: state.rally.score, allianceScore: rally.score };
  for (const member of onlineMembers(game, alliance)) member.send(wire.SM_AllianceMobilizeScoreUpdate, scores);
}

/**
 * One acceptance is bought per request. The price comes from the table row numbered one above
 * today's purchases, so the third purchase of a day uses row 3, and a day ends its purchases where
 * the table has no further row.
 */
function buyAcceptance({ buyTimes }: wire.CM_AllianceMobilizeBuyAcceptTimes, player: Player) {
  const { rally } = player.state;
  needRally(player);
  need(buyTimes === 1);
  const { consume } = need(player.game.tables.row('ALLIANCEMOBILIZATIONTASKNUMRESOURCE', rally.boughtToday + 1));
  // Payment stands before the counters, so an error thrown while paying leaves them unchanged.
  pay(player, readGoods(consume));
  rally.acceptances++;
  rally.boughtToday++;
  rally.boughtEver++;
  player.send(wire.SM_AllianceMobilizeAcceptTimesUpdate, acceptancesOf(player));
}

/**
 * Pays out whatever is reached and not yet claimed, in one go. The claim lists taken from the
 * state are the stored arrays, so pushing to them below records the claims.
 */
function claimLevels(_: wire.CM_AllianceMobilizeGainAllScoreReward, player: Player) {
  const { game, state } = player;
  const { score, personalClaims, allianceClaims } = state.rally;
  const rally = rallyOf(game, needRally(player));
  const levels = game.tables.rows('ALLIANCEMOBILIZATIONBATTLEPASSRESOURCE');
  // The alliance's score opens a level for both kinds of reward; the personal one also needs the
  // player's own score. At alliancePoint 100 and personPoint 20, an alliance with 120 and a player
  // with 10 give just the alliance reward, and the personal one stays claimable later.
  const reached = levels.filter(({ alliancePoint = 0 }) => alliancePoint <= rally.score);
  const ofAlliance = reached.filter(({ id = 0 }) => !allianceClaims.includes(id));
  const personal = reached.filter(
    ({ id = 0, personPoint = 0 }) => personPoint <= score && !personalClaims.includes(id),
  );
  const rewardIds = [...ofAlliance.map((row) => row.allianceReward), ...personal.map((row) => row.personReward)];
  // Without anything due the request is refused, so no empty reward is sent.
  need(rewardIds.length > 0);
  allianceClaims.push(...ofAlliance.map(({ id = 0 }) => id));
  personalClaims.push(...personal.map(({ id = 0 }) => id));
  reward(
    player,
    rewardIds.flatMap((id) => goodsOfReward(game, id)),
  );
  player.send(wire.SM_AllianceMobilizeGainAllScoreReward, claimsOf(player));
}
