/*
 * Handles the errands: a player takes one, waits for its end and claims it, while fellow members
 * may shorten the wait. No timer runs; the status follows from the end time and the clock at the
 * moment of asking. Calls for help are not stored separately but gathered from the members'
 * errands, so an errand that ends or is cancelled takes its call with it. Changes that affect
 * calls are sent to the online members, the errand list to its owner.
 */
import { AllianceTaskStatusType as Status } from 'com/game/alliance/model/AllianceTaskStatusType';
import { AllianceAssistVo, CM_Assist, CM_HelpAssist, SM_AssistList } from 'com/zkProtocol/alliance';
import {
  AllianceTaskVo,
  CM_AllianceTaskMainInfo,
  CM_CancelTask,
  CM_ReceiveTask,
  CM_RefreshTask,
  CM_RewardTask,
  SM_AllianceTaskMainInfo,
} from 'com/zkProtocol/alliancetask';
import { diamonds } from '../../content/declare';
import { DAY, dayStart, SECOND } from '../../game/Clock';
import { on } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { type Alliance, allianceOf, membersOf, needAlliance, onlineMembers } from '../alliance/alliances';
import { addExperience } from '../alliance/membership';
import { readGoods } from '../bag/goods';
import { pay, reward } from '../bag/server';
import { looksOf } from '../profile/looks';

/** Tasks that only take time, which other members can shorten. */

export interface Errand {
  /**
   * The id of the errand's table row. The list holds an id at most once, since refreshing adds
   * just the missing ones.
   */
  id: number;
  /** 0 until it is taken. */
  endsAt: number;
  /** 0 until help is asked for. */
  assistId: number;
  /**
   * Ids of the players who helped. The length gives the number of helps, and membership stops a
   * second help by the same player.
   */
  helpers: number[];
}

const TASK_ASSIST = 1;
const MOST_HELPS = 2;
const HELP_MS = 20 * SECOND;
const REFRESH_PRICE = 20;
const EXPERIENCE = 20;

export const timedAnswers = [
  on(CM_AllianceTaskMainInfo, (_, player) => sendErrands(player)),
  on(CM_ReceiveTask, take),
  on(CM_CancelTask, cancel),
  on(CM_RewardTask, claim),
  on(CM_RefreshTask, refresh),
  on(CM_Assist, askForHelp),
  on(CM_HelpAssist, help),
];

/**
 * Makes one untaken errand per table row, both for a new day and as the full set against which
 * refreshing looks for gaps.
 */
export function newErrands({ tables }: GameServer): Errand[] {
  return tables.rows('ALLIANCETASKRESOURCE').map(({ id = 0 }) => ({ id, endsAt: 0, assistId: 0, helpers: [] }));
}

/** A client asks by itself when a task ends, also after it has left its alliance. */
export function sendErrands(player: Player) {
  if (!allianceOf(player)) return;
  // The end is rounded up to whole seconds, so the client does not see it come before the server
  // does: 10.2 seconds becomes 11.
  const toVo = (errand: Errand) =>
    make(AllianceTaskVo, {
      taskId: errand.id,
      status: statusOf(player, errand),
      finishTime: Math.ceil(errand.endsAt / SECOND),
      speedUpNumber: errand.helpers.length,
      speedUpMax: MOST_HELPS,
      seekHelp: errand.assistId > 0,
    });
  // The reset shown is the next start of a day, in seconds, which is when the day's errands are
  // replaced.
  player.send(SM_AllianceTaskMainInfo, {
    nextResetTime: (dayStart(player.game.now) + DAY) / SECOND,
    normalRefreshCost: REFRESH_PRICE,
    taskVos: player.state.allianceTasks.errands.map(toVo),
  });
}

/**
 * The list is built anew for its receiver, because alreadyHelp depends on who looks at it. The
 * receiver's own calls are in it too.
 */
export function sendCalls(player: Player) {
  const alliance = allianceOf(player);
  if (!alliance) return;
  const assistVoList = callsIn(player.game, alliance).map(({ caller, errand: { id, assistId, helpers } }) =>
    make(AllianceAssistVo, {
      ...looksOf(caller),
      id: assistId,
      type: TASK_ASSIST,
      param: String(id),
      helped: helpers.length,
      maxHelp: MOST_HELPS,
      speedUpTotalTime: (helpers.length * HELP_MS) / SECOND,
      alreadyHelp: helpers.includes(player.state.id),
    }),
  );
  player.send(SM_AssistList, { assistVoList });
}

/** The calls for help with tasks that still run. */
function callsIn(game: GameServer, alliance: Alliance) {
  return membersOf(game, alliance).flatMap((caller) =>
    caller.state.allianceTasks.errands
      .filter((errand) => errand.assistId > 0 && statusOf(caller, errand) === Status.RUNNING)
      .map((errand) => ({ caller, errand })),
  );
}

/**
 * An errand whose end equals the current time already counts as done.
 */
function statusOf({ game }: Player, { endsAt }: Errand): number {
  if (endsAt === 0) return Status.NOT_TAKEN;
  return endsAt > game.now ? Status.RUNNING : Status.DONE;
}

/**
 * Finds an errand by id and required status together, so a request that comes too early or too
 * late is refused. The result is the stored object, and callers change it directly.
 */
function errandOf(player: Player, id: number, status: number): Errand {
  needAlliance(player);
  return need(
    player.state.allianceTasks.errands.find((errand) => errand.id === id && statusOf(player, errand) === status),
  );
}

function tellChange(player: Player) {
  for (const member of onlineMembers(player.game, needAlliance(player))) sendCalls(member);
  sendErrands(player);
}

function take({ taskId }: CM_ReceiveTask, player: Player) {
  const { game } = player;
  const { time = 0 } = need(game.tables.row('ALLIANCETASKRESOURCE', taskId));
  errandOf(player, taskId, Status.NOT_TAKEN).endsAt = game.now + time * SECOND;
  sendErrands(player);
}

/**
 * Clearing the helpers as well lets the errand start afresh when it is taken again, with room for
 * two new helps.
 */
function cancel({ taskId }: CM_CancelTask, player: Player) {
  Object.assign(errandOf(player, taskId, Status.RUNNING), { endsAt: 0, assistId: 0, helpers: [] });
  tellChange(player);
}

function claim({ taskId }: CM_RewardTask, player: Player) {
  const { game, state } = player;
  const done = errandOf(player, taskId, Status.DONE);
  // A claimed errand leaves the list, so it cannot be claimed again and is no longer sent; it can
  // return through a refresh or the next day.
  state.allianceTasks.errands = state.allianceTasks.errands.filter((errand) => errand !== done);
  reward(player, goodsOfReward(game, game.tables.row('ALLIANCETASKRESOURCE', taskId)?.reward));
  addExperience(game, needAlliance(player), EXPERIENCE);
  tellChange(player);
}

/** Offers again what has been claimed. */
function refresh(_: CM_RefreshTask, player: Player) {
  // With errand 2 claimed and 1 and 3 still listed, just 2 is added, at the end. The price is the
  // same however many are missing, and a full list is refused before paying.
  const { errands } = player.state.allianceTasks;
  const missing = newErrands(player.game).filter(({ id }) => !errands.some((errand) => errand.id === id));
  needAlliance(player);
  need(missing.length > 0);
  pay(player, readGoods([diamonds(REFRESH_PRICE)]));
  errands.push(...missing);
  sendErrands(player);
}

function askForHelp({ type, param }: CM_Assist, player: Player) {
  need(type === TASK_ASSIST);
  // Asking again keeps the id already given, and the counter is then not raised, since the right
  // side runs only while the id is 0.
  errandOf(player, Number(param), Status.RUNNING).assistId ||= ++player.game.shared.lastAssistId;
  tellChange(player);
}

function help({ assistId }: CM_HelpAssist, player: Player) {
  const call = callsIn(player.game, needAlliance(player)).find(({ errand }) => errand.assistId === assistId);
  // The call may have ended or been cancelled since the client got its list, so it receives a
  // current list instead of a refusal.
  if (!call) return sendCalls(player);
  const { caller, errand } = call;
  // Nobody helps themselves or helps the same errand twice, and two helps are the limit.
  need(caller !== player && !errand.helpers.includes(player.state.id) && errand.helpers.length < MOST_HELPS);
  errand.helpers.push(player.state.id);
  // The new end may lie in the past: with 15 seconds left, a help of 20 makes the errand done at
  // once, and its call disappears from the lists.
  errand.endsAt -= HELP_MS;
  tellChange(caller);
}
