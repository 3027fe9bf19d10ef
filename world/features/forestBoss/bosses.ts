import { SM_NeutralBossInfo, SM_NeutralBossReliveNotify, SM_NeutralBossUpdate } from 'com/zkProtocol/neutral';
import { NeutralBossInfoVO, NeutralBossMapInfoVO } from 'com/zkProtocol/packet';
import { dayStart, HOUR, MINUTE } from '../../game/Clock';
import { make, toLong } from '../../game/make';
import type { Player } from '../../game/Player';
import { type Goods, readGoods } from '../bag/goods';
import { LIFELONG_CARD } from '../cards/content';
import { holdsCard } from '../cards/server';
import { DAILY_KILLS, DOUBLE_HOURS, type RoomRow, rooms, SPECIAL_LINE } from './content';

const REVIVAL = MINUTE;
const KEPT_KILLS = 20;
const LIFELONG_PRIVILEGES = 2;

export interface Kill {
  line: number;
  roomId: number;
  ownerId: number;
  time: number;
  loot: Goods[];
}

declare module '../../game/feature' {
  interface PlayerState {
    /** Each player has the field to himself; whoever he meets there is made up. */
    field: { killsToday: number; followed: number[]; kills: Kill[] };
  }
}

export const maxHpOf = ({ level }: RoomRow) => 3000 * level;

export function roomsOn(line: number): RoomRow[] {
  return rooms.filter(({ type }) => type === (line === SPECIAL_LINE ? 2 : 1));
}

export function bossInfo({ game, state }: Player, line: number, room: RoomRow): NeutralBossInfoVO {
  const last = state.field.kills.findLast((kill) => kill.line === line && kill.roomId === room.id);
  const backAt = last ? last.time + REVIVAL : 0;
  const dead = backAt > game.now;
  return make(NeutralBossInfoVO, {
    lineId: line,
    bossId: room.id,
    bossMaxHp: toLong(maxHpOf(room)),
    bossCurrHp: toLong(dead ? 0 : maxHpOf(room)),
    dead,
    reliveTime: toLong(dead ? backAt : 0),
  });
}

export function mapInfo({ state: { field } }: Player): NeutralBossMapInfoVO {
  return make(NeutralBossMapInfoVO, { tiredValue: field.killsToday, focus: field.followed });
}

export function sendFieldInfo(player: Player) {
  player.send(SM_NeutralBossInfo, { neutralBossMapInfoVO: mapInfo(player), state: 0 });
}

export function hasKillsLeft(player: Player): boolean {
  const extraKills = holdsCard(player, LIFELONG_CARD)
    ? (player.game.tables.row('PRIVILEGERESOURCEE', LIFELONG_PRIVILEGES)?.forestNum ?? 0)
    : 0;
  return player.state.field.killsToday < DAILY_KILLS + extraKills;
}

export function lootOf({ itemShow }: RoomRow, now: number): Goods[] {
  const hour = (now - dayStart(now)) / HOUR;
  const factor = DOUBLE_HOURS.some(([from, to]) => from <= hour && hour <= to) ? 2 : 1;
  return readGoods(itemShow).map((goods) => ({ ...goods, count: factor * goods.count }));
}

/** The boss is down for a while. `isWatched` says whether the player is on his line when he comes back. */
export function recordKill(player: Player, room: RoomRow, kill: Kill, isWatched: () => boolean) {
  const { field } = player.state;
  const sendUpdate = () => player.send(SM_NeutralBossUpdate, { voList: [bossInfo(player, kill.line, room)] });
  field.kills = [...field.kills, kill].slice(-KEPT_KILLS);
  sendUpdate();
  player.game.clock.after(REVIVAL, () => {
    if (!isWatched()) return;
    sendUpdate();
    player.send(SM_NeutralBossReliveNotify, { bossId: room.id });
  });
}
