import { TaskStatus } from 'com/game/activity/model/tasks';
import {
  BaseTaskVO,
  type CM_GainTaskReward,
  type CM_GainTaskRewardAll,
  SM_ModelTaskInfo,
  SM_TaskReward,
  SM_TaskRewardAll,
  SM_UpdateTasks,
  SM_UpdateTasksAll,
  UpdateTaskVO,
} from 'com/zkProtocol/modeltask';
import type { SourceRow } from '../../content/tables';
import type { Feature } from '../../game/feature';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { shownItems } from '../bag/server';
import { isOpen } from '../functions/server';
import { isRunning } from './calendar';
import { refusals } from './content';
import { resourceIdOf } from './rows';
import { standingOf } from './runs';
import { giveInActivity, goodsOfReward } from './score';

type TaskRow = SourceRow<'ACTIVITYQUESTRESOURCE'>;

/** All that the first messages of the modules may carry. */
export interface TaskList {
  moduleId: number;
  tasks: BaseTaskVO[];
  round: number;
  maxRound: number;
  /** Claims by task. */
  taskGainMap: Map<number, number>;
}

/** Its tasks count while its activity runs and a function of its feature is open. A task with `numMax` starts again. */
export interface TaskModule {
  /** Its tasks are the rows of this activity. */
  activityId: number;
  /** Which of them, where modules share an activity. */
  holds?(row: TaskRow): boolean;
  /** The activity that gets the score in the rewards, if not its own. */
  scoreTo?: number;
  /** The tasks start anew at midnight. */
  isDaily?: boolean;
  /** One `groupId` shows at a time, from 1; the next when all of it is claimed. */
  hasRounds?: boolean;
  /** Sends the list, if not as `SM_ModelTaskInfo`. It also runs for a new round, and when a task starts again. */
  tell?(player: Player, list: TaskList): void;
}

declare module '../../game/feature' {
  interface Feature {
    /** By module id. They are told just before the feature is. */
    taskModules?: Record<number, TaskModule>;
  }
}

interface Module extends TaskModule {
  id: number;
  owner: Feature;
  tasks: Task[];
}

interface Task {
  id: number;
  module: Module;
  deed: string;
  goal: number;
  round: number;
  mostClaims: number;
  rewardId?: string;
}

/** A deed looks only at the tasks that count it. */
interface Index {
  modules: Map<number, Module>;
  byDeed: Map<string, Task[]>;
}

const indexes = new WeakMap<GameServer, Index>();

/** The module's tasks as the client sees them; none while it does not count. */
export function tasksOf(player: Player, moduleId: number): BaseTaskVO[] {
  const module = indexOf(player.game).modules.get(moduleId);
  return module && counts(player, module) ? shownTasks(player, module).map((task) => toVo(player, task)) : [];
}

export function tellTasks(player: Player, moduleId: number) {
  const module = indexOf(player.game).modules.get(moduleId);
  if (!module || !counts(player, module)) return;
  const tasks = tasksOf(player, moduleId);
  if (!module.tell) return player.send(SM_ModelTaskInfo, { moduleId, tasks });
  const taskGainMap = new Map(module.tasks.map((task) => [task.id, stateOf(player, task).claims]));
  module.tell(player, { moduleId, tasks, round: roundOf(player, module), maxRound: lastRound(module), taskGainMap });
}

/** For a feature that keeps the tasks of its module itself. */
export function sendTaskUpdates(player: Player, moduleId: number, tasks: BaseTaskVO[]) {
  player.send(SM_UpdateTasksAll, { updateTaskVOList: [make(UpdateTaskVO, { moduleId, tasks })] });
}

export function countDeed(player: Player, deed: string, times: number) {
  advance(player, deed, (progress) => progress + times);
}

/** Goals such as the level are read, not counted. */
export function measureTasks(player: Player) {
  for (const [deed, measure] of Object.entries(player.game.joined('measures'))) {
    advance(player, deed, (progress) => Math.max(progress, measure?.(player) ?? 0));
  }
}

export function resetDailyTasks(player: Player) {
  for (const { isDaily, activityId, tasks } of indexOf(player.game).modules.values()) {
    if (isDaily) for (const { id } of tasks) delete player.state.activities[activityId]?.tasks[id];
  }
}

export function claimTask({ moduleId, taskId }: CM_GainTaskReward, player: Player, usual: () => void) {
  const module = indexOf(player.game).modules.get(moduleId);
  if (!module) return usual();
  const { itemInfoMap } = claim(player, module, ({ id }) => id === taskId);
  player.send(SM_TaskReward, { moduleId, taskId, itemInfoMap });
}

export function claimAllTasks({ moduleId }: CM_GainTaskRewardAll, player: Player, usual: () => void) {
  const module = indexOf(player.game).modules.get(moduleId);
  if (!module) return usual();
  player.send(SM_TaskRewardAll, { moduleId, ...claim(player, module, () => true) });
}

function claim(player: Player, module: Module, isMeant: (task: Task) => boolean) {
  need(counts(player, module), refusals.notRunning);
  const round = roundOf(player, module);
  const due = shownTasks(player, module).filter(
    (task) => isMeant(task) && statusOf(player, task) === TaskStatus.CLAIMABLE,
  );
  need(due.length > 0, refusals.nothingToClaim);
  for (const task of due) stateOf(player, task).claims++;
  const goods = due.flatMap(({ rewardId }) => goodsOfReward(player.game, rewardId));
  giveInActivity(player, module.scoreTo ?? module.activityId, goods);
  // The next round comes first: between the two, the client would take the event for finished.
  if (roundOf(player, module) !== round || due.some(({ mostClaims }) => mostClaims > 1)) tellTasks(player, module.id);
  player.send(SM_UpdateTasks, { moduleId: module.id, tasks: due.map((task) => toVo(player, task)) });
  return { taskIdList: due.map(({ id }) => id), itemInfoMap: shownItems(goods) };
}

function advance(player: Player, deed: string, next: (progress: number) => number) {
  const changed = new Map<Module, BaseTaskVO[]>();
  for (const task of indexOf(player.game).byDeed.get(deed) ?? []) {
    const { module } = task;
    if (!counts(player, module)) continue;
    const state = stateOf(player, task);
    const progress = Math.min(next(state.progress), task.goal * task.mostClaims);
    if (progress === state.progress) continue;
    state.progress = progress;
    if (task.round === roundOf(player, module))
      changed.set(module, [...(changed.get(module) ?? []), toVo(player, task)]);
  }
  const updateTaskVOList = Array.from(changed, ([{ id }, tasks]) => make(UpdateTaskVO, { moduleId: id, tasks }));
  if (changed.size > 0) player.send(SM_UpdateTasksAll, { updateTaskVOList });
}

function counts(player: Player, { activityId, owner }: Module): boolean {
  return isRunning(player.game, activityId) && (owner.functions?.some((id) => isOpen(player, id)) ?? true);
}

function shownTasks(player: Player, module: Module): Task[] {
  const round = roundOf(player, module);
  return module.tasks.filter((task) => task.round === round);
}

function roundOf(player: Player, module: Module): number {
  const open = module.tasks.filter((task) => statusOf(player, task) !== TaskStatus.TAKEN);
  return Math.min(lastRound(module), ...open.map(({ round }) => round));
}

function lastRound({ tasks }: Module): number {
  return Math.max(1, ...tasks.map(({ round }) => round));
}

/** The progress runs on over all the times that a task can be claimed. */
function stateOf(player: Player, { id, module }: Task) {
  return (standingOf(player, module.activityId).tasks[id] ??= { progress: 0, claims: 0 });
}

function statusOf(player: Player, task: Task): number {
  const { progress, claims } = stateOf(player, task);
  if (claims >= task.mostClaims) return TaskStatus.TAKEN;
  return progress >= task.goal * (claims + 1) ? TaskStatus.CLAIMABLE : TaskStatus.IN_PROGRESS;
}

function toVo(player: Player, task: Task): BaseTaskVO {
  const { progress, claims } = stateOf(player, task);
  const shown = Math.min(task.goal, progress - task.goal * Math.min(claims, task.mostClaims - 1));
  return make(BaseTaskVO, { id: task.id, taskStatus: statusOf(player, task), executeProgress: toLong(shown) });
}

function indexOf(game: GameServer): Index {
  const known = indexes.get(game);
  if (known) return known;
  const index: Index = { modules: new Map(), byDeed: new Map() };
  for (const owner of game.features.values()) {
    for (const [id, rules] of Object.entries(owner.taskModules ?? {})) {
      const module: Module = { ...rules, id: Number(id), owner, tasks: [] };
      module.tasks = readTasks(game, module);
      index.modules.set(module.id, module);
      for (const task of module.tasks) index.byDeed.set(task.deed, [...(index.byDeed.get(task.deed) ?? []), task]);
    }
  }
  indexes.set(game, index);
  return index;
}

function readTasks({ tables }: GameServer, module: Module): Task[] {
  return tables
    .rows('ACTIVITYQUESTRESOURCE')
    .filter((row) => row.activityOnlyId?.includes(resourceIdOf(module.activityId)) && (module.holds?.(row) ?? true))
    .map(({ id = 0, targetDefs: [{ type, value }] = [], groupId = 1, numMax, rewardId }) => ({
      id,
      module,
      deed: type,
      goal: Number(value),
      round: module.hasRounds ? groupId : 1,
      mostClaims: numMax || 1,
      rewardId,
    }));
}
