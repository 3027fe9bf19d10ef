import { SM_RewardItem } from 'com/zkProtocol/core';
import {
  CM_GetTaskReward,
  SM_AddTask,
  SM_GetTaskReward,
  SM_TaskInfo,
  SM_UpdateTaskInfo,
  TaskEntryVO,
} from 'com/zkProtocol/task';
import { give, shownItems } from './bag';
import { openReached } from './functions';
import type { GameServer } from './GameServer';
import { readGoods } from './goods';
import { make } from './make';
import type { Player } from './Player';
import type { Tables } from './tables';

/** What players do and tasks count. */
type Deed = 'OPEN_BOX' | 'TAKE_ON' | 'SELL';

export interface TasksState {
  /** Running tasks with the progress that the client was last told. */
  running: Record<number, number>;
  /** Tasks whose reward was taken. */
  rewarded: number[];
  /** Kept over the whole life of the player, so a new task counts what is already done. */
  deeds: Record<Deed, number>;
}

const mainType = 1;
/** Clients show a reward screen for some sources; for this one they do not. */
const quietSource = 11001;

export function newTasks(tables: Tables): TasksState {
  const first = tables.rows('TASKRESOURCE').find(({ type }) => type === mainType);
  const ids = [...(first?.id ? [first.id] : []), ...stageTasks(tables, 0)];
  return {
    running: Object.fromEntries(ids.map((id) => [id, 0])),
    rewarded: [],
    deeds: { OPEN_BOX: 0, TAKE_ON: 0, SELL: 0 },
  };
}

export function installTasks(game: GameServer) {
  game.onEntry(sendTasks);
  game.onReturn(sendTasks);

  game.on(CM_GetTaskReward, ({ taskIds }, player) => {
    const { running, rewarded } = player.state.tasks;
    const done = [...new Set(taskIds)].filter((id) => id in running && isDone(player, id));
    for (const id of done) {
      delete running[id];
      rewarded.push(id);
      reward(player, id);
    }
    // Repeated claims get this answer too: the client then lets go of a task that it still shows.
    player.send(SM_GetTaskReward, { taskIdList: taskIds.filter((id) => rewarded.includes(id)) });
    addTasks(player, nextTasks(game.tables, done));
    if (done.length > 0) openReached(player);
  });
}

export function count(player: Player, deed: Deed, times: number) {
  player.state.tasks.deeds[deed] += times;
}

/** Tells the client of each task that has come further. */
export function updateTasks(player: Player) {
  const { running } = player.state.tasks;
  for (const id of Object.keys(running).map(Number)) {
    const entry = entryOf(player, id);
    if (entry.executeProgress === running[id]) continue;
    running[id] = entry.executeProgress;
    player.send(SM_UpdateTaskInfo, { taskEntryVO: entry });
  }
}

/** Number of the running main task; 0 when all are done. */
export function mainTask({ state, game }: Player): number {
  const ids = Object.keys(state.tasks.running).map(Number);
  return ids.find((id) => game.tables.row('TASKRESOURCE', id)?.type === mainType) ?? 0;
}

/** What the player has to do before the next rebirth. */
export function addStageTasks(player: Player) {
  addTasks(player, stageTasks(player.game.tables, player.state.growth.rebirth));
}

export function areStageTasksDone(player: Player): boolean {
  const { growth, tasks } = player.state;
  return stageTasks(player.game.tables, growth.rebirth).every((id) => tasks.rewarded.includes(id));
}

function stageTasks(tables: Tables, rebirth: number): number[] {
  return tables.row('CONVERTCAREERRESOURCE', rebirth + 1)?.condition ?? [];
}

function nextTasks(tables: Tables, done: readonly number[]): number[] {
  return done.map((id) => tables.row('TASKRESOURCE', id)?.nextTriggerTaskId ?? 0).filter((id) => id > 0);
}

function sendTasks(player: Player) {
  player.send(SM_TaskInfo, { taskEntryVOs: tell(player, Object.keys(player.state.tasks.running).map(Number)) });
}

function addTasks(player: Player, ids: readonly number[]) {
  if (ids.length > 0) player.send(SM_AddTask, { taskEntryVOs: tell(player, ids) });
}

function tell(player: Player, ids: readonly number[]): TaskEntryVO[] {
  const entries = ids.map((id) => entryOf(player, id));
  for (const { taskId, executeProgress } of entries) player.state.tasks.running[taskId] = executeProgress;
  return entries;
}

function reward(player: Player, id: number) {
  const rewards = readGoods(player.game.tables.row('TASKRESOURCE', id)?.reward);
  give(player, rewards);
  player.send(SM_RewardItem, { sourceId: quietSource, items: shownItems(rewards) });
}

function isDone(player: Player, id: number): boolean {
  const { executeProgress, totalProgress } = entryOf(player, id);
  return executeProgress >= totalProgress;
}

function entryOf({ state, game }: Player, id: number): TaskEntryVO {
  const [target] = game.tables.row('TASKRESOURCE', id)?.task ?? [];
  const amounts: Record<string, number> = {
    ...state.tasks.deeds,
    LEVEL: state.growth.level,
    BOX_LEVEL: state.box.level,
  };
  const totalProgress = Number(target?.param ?? 1);
  const executeProgress = Math.min(totalProgress, amounts[target?.type] ?? 0);
  return make(TaskEntryVO, { taskId: id, executeProgress, totalProgress });
}
