import { TaskStatus } from 'com/game/activity/model/tasks';
import { MOBILIZATION_FUNCTION, PERSONAL } from 'com/game/allianceMobilization/model/codes';
import * as wire from 'com/zkProtocol/alliancemobilize';
import { BaseTaskVO } from 'com/zkProtocol/modeltask';
import { DAY, dayStart } from '../../game/Clock';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { type Alliance, allAlliances, allianceOf, membersOf } from '../alliance/alliances';
import { isOpen } from '../functions/server';
import { looksOf } from '../profile/looks';
import { DAILY_ACCEPTANCES, STAGE } from './content';

/** What players and alliances have done in the mobilisation, and how it is told. */

export interface Task {
  taskType: number;
  taskIndex: number;
  id: number;
  progress: number;
  goal: number;
  endTime: number;
}

/** Slots hold task ids. */
interface Part {
  score: number;
  slots: number[];
  task: Task | null;
  acceptances: number;
  boughtToday: number;
  boughtEver: number;
  personalClaims: number[];
  allianceClaims: number[];
}

interface Rally {
  score: number;
  slots: number[];
  log: { name: string; taskType: number; taskId: number; score: number; at: number }[];
}

declare module '../../game/feature' {
  interface PlayerState {
    rally: Part;
  }
  interface SharedState {
    /** By alliance id. */
    rallies: Record<number, Rally>;
  }
}

export function newPart(): Part {
  const today = { acceptances: DAILY_ACCEPTANCES, boughtToday: 0 };
  return { score: 0, slots: [1, 2], task: null, ...today, boughtEver: 0, personalClaims: [], allianceClaims: [] };
}

export function rallyOf({ shared }: GameServer, { id }: Alliance): Rally {
  return (shared.rallies[id] ??= { score: 0, slots: [3, 4], log: [] });
}

export function isDone({ progress, goal }: Task): boolean {
  return progress >= goal;
}

/** One that is not done in time is gone. */
export function taskOf({ game, state }: Player): Task | null {
  const { task } = state.rally;
  return task && (isDone(task) || game.now < task.endTime) ? task : null;
}

export function toTaskVo(
  task: Task,
  taskStatus = isDone(task) ? TaskStatus.CLAIMABLE : (TaskStatus.IN_PROGRESS as number),
) {
  return make(BaseTaskVO, { id: task.id, taskStatus, executeProgress: toLong(task.progress) });
}

/** It runs while its function is open; each day tells a later end. */
export function sendDates(player: Player) {
  const today = dayStart(player.game.now);
  const times = isOpen(player, MOBILIZATION_FUNCTION) && {
    startTime: toLong(today - DAY),
    endTime: toLong(today + 2 * DAY),
  };
  player.send(wire.SM_AllianceMobilizeDateInfo, { ...times, join: allianceOf(player) !== undefined });
}

export function acceptancesOf({ state: { rally } }: Player) {
  return { remainAcceptTimes: rally.acceptances, todayBuyTimes: rally.boughtToday, totalBuyTimes: rally.boughtEver };
}

export function claimsOf({ state: { rally } }: Player) {
  return { personalRewardList: rally.personalClaims, allianceRewardList: rally.allianceClaims };
}

export function sendInfo(player: Player, alliance: Alliance) {
  const { game, state } = player;
  const [rally, own] = [rallyOf(game, alliance), taskOf(player)];
  const publicTasks = membersOf(game, alliance).flatMap((member) => {
    const task = taskOf(member);
    return task && task.taskType !== PERSONAL ? [[String(member.state.id), toAcceptedVo(task)] as const] : [];
  });
  player.send(wire.SM_AllianceTaskMobilizeInfo, {
    stage: STAGE,
    personalScore: state.rally.score,
    allianceScore: rally.score,
    ...acceptancesOf(player),
    ...claimsOf(player),
    personalTaskVOMap: toSlots(wire.PlayerMobilizeTaskVO, state.rally.slots),
    personalAcceptTaskInfoVO: own?.taskType === PERSONAL ? toAcceptedVo(own) : null,
    publicTaskVOMap: toSlots(wire.AllianceMobilizeTaskVO, rally.slots),
    publicAcceptTaskInfoVOMap: new Map(publicTasks),
  });
}

export function sendPlayerRanks({ begin, end }: wire.CM_PlayerMobilizeScoreRank, player: Player) {
  const scored = player.game.players.all.filter(({ state }) => state.rally.score > 0);
  const ranked = scored.sort((a, b) => b.state.rally.score - a.state.rally.score);
  const toRow = (one: Player) =>
    make(wire.PlayerMobilizeRankVO, { ...looksOf(one), score: one.state.rally.score, rank: ranked.indexOf(one) + 1 });
  const self = toRow(player);
  const page = { self, selfRank: self.rank, begin, end, ranks: ranked.slice(begin - 1, end).map(toRow) };
  player.send(wire.SM_PlayerMobilizeScoreRank, { resultPlayerRank: make(wire.ResultPlayerRank, page) });
}

export function sendAllianceRanks(_: wire.CM_AllianceMobilizationRank, player: Player) {
  const list = allAlliances(player.game).map((alliance) => {
    const { id, name, flag } = alliance;
    const { score } = rallyOf(player.game, alliance);
    return make(wire.AllianceMobilizeRankVO, { allianceId: toLong(id), name, flag, score });
  });
  player.send(wire.SM_AllianceMobilizationRank, { list });
}

function toSlots<Slot extends wire.PlayerMobilizeTaskVO>(Class: new () => Slot, slots: readonly number[]) {
  return new Map(slots.map((taskId, taskIndex) => [taskIndex, Object.assign(new Class(), { taskIndex, taskId })]));
}

function toAcceptedVo(task: Task): wire.AcceptMobilizeTaskVo {
  const { id, taskStatus, executeProgress } = toTaskVo(task);
  const { taskIndex, endTime } = task;
  return make(wire.AcceptMobilizeTaskVo, { id, taskStatus, executeProgress, taskIndex, endTime: toLong(endTime) });
}
