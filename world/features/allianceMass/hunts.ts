import { TeamStatus } from 'com/game/allianceMass/model/codes';
import * as wire from 'com/zkProtocol/allianceassemble';
import { SECOND } from '../../game/Clock';
import type { GameServer } from '../../game/GameServer';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { allianceOf } from '../alliance/alliances';
import { looksOf } from '../profile/looks';

/** The hunts of the world, and how they are told. */

export interface Hunt {
  id: number;
  allianceId: number;
  targetId: number;
  /** Player ids, the leader first. */
  hunters: number[];
  status: number;
  /** When it sets out; after that, when its fight ends. */
  dueAt: number;
  won?: boolean;
}

declare module '../../game/feature' {
  interface PlayerState {
    hunter: { fitness: number; changedAt: number; autoUntil: number; hasLooked: boolean; today: number; ever: number };
  }
  interface SharedState {
    /** `past` has the latest first. `layers` goes by alliance id. */
    hunts: { lastId: number; running: Hunt[]; past: Hunt[]; layers: Record<number, number> };
  }
}

/** Clients drop a team whose end has passed, so the end that they are told lies a little later than the real one. */
const GRACE_MS = 2 * SECOND;

export function huntOf({ game, state }: Player): Hunt | undefined {
  return game.shared.hunts.running.find(({ hunters }) => hunters.includes(state.id));
}

export function huntersOf({ players }: GameServer, hunt: Hunt): Player[] {
  return hunt.hunters.map((id) => need(players.byId(id)));
}

/** Those of the player's alliance. */
export function huntsFor(player: Player, hunts = player.game.shared.hunts.running): Hunt[] {
  const id = allianceOf(player)?.id;
  return hunts.filter(({ allianceId }) => allianceId === id);
}

export function layerOf(player: Player): number {
  return player.game.shared.hunts.layers[allianceOf(player)?.id ?? 0] ?? 1;
}

export function sendInfo(player: Player) {
  const { fitness, changedAt, autoUntil, hasLooked, today } = player.state.hunter;
  player.send(wire.SM_AssembleInfo, {
    fitness,
    fitnessUpdateTime: toLong(changedAt),
    rewardLimit: today,
    unlocklayer: layerOf(player),
    autoJoinTimeOut: toLong(autoUntil),
    readRead: Number(!hasLooked && allianceOf(player) !== undefined),
  });
}

export function sendTeams(player: Player) {
  const { game } = player;
  const [hunts, own] = [huntsFor(player), huntOf(player)];
  const list = hunts.map((hunt) => toTeamVo(game, hunt));
  player.send(wire.SM_LoadAssemble, { list, selfVO: own ? toTeamVo(game, own) : null });
  player.send(wire.SM_NoticeAssemble, { num: hunts.filter(({ status }) => status === TeamStatus.GATHERING).length });
}

export function sendUpdate(player: Player, hunt: Hunt, state: number) {
  player.send(wire.SM_UpdateAssemble, { assembleVO: toTeamVo(player.game, hunt), state });
}

export function toHunterVo(player: Player): wire.AssembleMemberVO {
  const looks = looksOf(player);
  return make(wire.AssembleMemberVO, { ...looks, nickerName: looks.name, rebirth: looks.rebirthLv });
}

export function toRecordVo(game: GameServer, hunt: Hunt): wire.AssembleRecordVO {
  const { leader, members, targetId } = toTeamVo(game, hunt);
  const point = (hunt.won && game.tables.row('HUNTINGSOULLEVELRESOURCE', targetId)?.pointReward) || 0;
  const recordMillisTime = toLong(hunt.dueAt);
  return make(wire.AssembleRecordVO, { leader, members, targetId, win: hunt.won, point, recordMillisTime });
}

function toTeamVo(game: GameServer, hunt: Hunt): wire.AssembleVO {
  const { id, targetId, status, dueAt } = hunt;
  const [leader, ...members] = huntersOf(game, hunt).map(toHunterVo);
  const endTime = toLong(dueAt + GRACE_MS);
  return make(wire.AssembleVO, { assembleId: toLong(id), leader, members, targetId, status, endTime });
}
