import {
  CM_GetTaskReward,
  SM_AddTask,
  SM_GetTaskReward,
  SM_TaskInfo,
  SM_UpdateTaskInfo,
  TaskEntryVO,
} from 'com/zkProtocol/task';
import { upTo } from '../../content/rows';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import type { Player } from '../../game/Player';
import type { Tables } from '../../game/tables';
import { readGoods } from '../bag/goods';
import { reward } from '../bag/server';
import { updateFunctions } from '../functions/server';

interface TasksState {
  /** Running tasks with the progress that the client was last told. */
  running: Record<number, number>;
  /** Tasks whose reward was taken. */
  rewarded: number[];
  /** By word, such as "OPEN_BOX". Kept over the whole life of the player, so a new task counts what is already done. */
  deeds: Record<string, number>;
}

declare module '../../game/feature' {
  interface PlayerState {
    tasks: TasksState;
  }
  interface Feature {
    /** Goals of tasks that are read from its state and not counted, by word: `{ LEVEL: ({ state }) => ... }`. */
    measures?: Record<string, (player: Player) => number>;
    /** Hears of every deed that is counted, for tasks of its own. */
    deed?(player: Player, deed: string, times: number): void;
  }
}

const mainType = 1;
/** Clients show a reward screen for some sources; for this one they do not. */
const quietSource = 11001;

export default feature({
  isEarly: true,
  fresh({ tables }) {
    const first = tables.rows('TASKRESOURCE').find(({ type }) => type === mainType);
    const ids = [...(first?.id ? [first.id] : []), ...stageTasks(tables, 0)];
    return { tasks: { running: Object.fromEntries(ids.map((id) => [id, 0])), rewarded: [], deeds: {} } };
  },
  tell: sendTasks,
  second: updateTasks,
  answers: [on(CM_GetTaskReward, claim)],
});

/** Notes something that the player has done, for all tasks that count it. */
export function count(player: Player, deed: string, times = 1) {
  const { deeds } = player.state.tasks;
  deeds[deed] = (deeds[deed] ?? 0) + times;
  for (const hear of player.game.all('deed')) hear(player, deed, times);
  updateTasks(player);
}

/** How far the player has come with a goal, be it counted or measured. */
export function progressOf(player: Player, goal: string): number {
  return player.game.joined('measures')[goal]?.(player) ?? player.state.tasks.deeds[goal] ?? 0;
}

function claim({ taskIds }: CM_GetTaskReward, player: Player) {
  const { tables } = player.game;
  const { running, rewarded } = player.state.tasks;
  const done = [...new Set(taskIds)].filter((id) => id in running && isDone(player, id));
  for (const id of done) {
    delete running[id];
    rewarded.push(id);
    reward(player, readGoods(tables.row('TASKRESOURCE', id)?.reward), quietSource);
  }
  // Repeated claims get this answer too: the client then lets go of a task that it still shows.
  player.send(SM_GetTaskReward, { taskIdList: taskIds.filter((id) => rewarded.includes(id)) });
  addTasks(player, nextTasks(tables, done));
  if (done.length > 0) updateFunctions(player);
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

/** Ends the tasks of stages that the player has skipped: clients hold them against every later rebirth. */
export function endSkippedStages(player: Player) {
  const { tasks, growth } = player.state;
  const passed = upTo(growth.rebirth, (stage) => stageTasks(player.game.tables, stage - 1)).flat();
  const ended = passed.filter((id) => id in tasks.running);
  for (const id of ended) delete tasks.running[id];
  tasks.rewarded.push(...ended);
  if (ended.length > 0) player.send(SM_GetTaskReward, { taskIdList: ended });
}

export function areStageTasksDone(player: Player): boolean {
  const { growth, tasks } = player.state;
  return stageTasks(player.game.tables, growth.rebirth).every((id) => tasks.rewarded.includes(id));
}

function stageTasks(tables: Tables, rebirth: number): readonly number[] {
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

function isDone(player: Player, id: number): boolean {
  const { executeProgress, totalProgress } = entryOf(player, id);
  return executeProgress >= totalProgress;
}

function entryOf(player: Player, id: number): TaskEntryVO {
  const [target] = player.game.tables.row('TASKRESOURCE', id)?.task ?? [];
  const totalProgress = Number(target?.param ?? 1);
  const executeProgress = Math.min(totalProgress, progressOf(player, target?.type));
  return make(TaskEntryVO, { taskId: id, executeProgress, totalProgress });
}
