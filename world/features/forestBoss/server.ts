/*
 * Puts a player on one line of a field, where made-up players stroll past, and lets him enter a
 * boss's room from there. enterLine creates the Stay that showLine and enterRoom then need, and
 * the once-a-second hook either ticks the room or moves a walker. Requests inside a fight go
 * through needRoom, which refuses them when no room is open. A finished fight comes back through
 * the callback given to Room, and the kill and drop lists are read from the player's saved field
 * state.
 */
import { Channel } from 'com/game/chat/model/codes';
import { SimplePlayerShowVo } from 'com/zkProtocol/arenaNew';
import * as wire from 'com/zkProtocol/neutral';
import { NeutralBossDropVO, NeutralBossKillVO } from 'com/zkProtocol/packet';
import { PlayerI18nInfo } from 'com/zkProtocol/player';
import { MoveVO, SM_ForgetPlayer, SM_Move, SM_SeePlayer, VisiblePlayerVO } from 'com/zkProtocol/visible';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { shownInfos } from '../bag/server';
import { rivalOf } from '../contests/rivals';
import { isOpen } from '../functions/server';
import { looksOf } from '../profile/looks';
import { bossInfo, mapInfo, recordKill, roomsOn, sendFieldInfo } from './bosses';
import { FIELD_CHAT_FUNCTION, FIELD_FUNCTION, LINES, notice } from './content';
import { Room, roomRecord } from './Room';

const WALKERS = 3;
/**
 * The second hook calls walk on multiples of this, and walk divides by it to pick whose turn it
 * is, so both must use the same number.
 */
const WALK_SECONDS = 2;
const GROUND = { from: 60, width: 1000 };
const REFUSED = 1;

/** A player's time on one line. It is not saved. */
interface Stay {
  line: number;
  walkers: { player: Player; x: number }[];
  /**
   * Counts on the line outside a room; it stands still during a fight.
   */
  seconds: number;
  /**
   * Null while the player is on the line but in no fight.
   */
  room: Room | null;
}

const stays = new WeakMap<Player, Stay>();

export default feature({
  functions: [FIELD_FUNCTION, FIELD_CHAT_FUNCTION],
  fresh: () => ({ field: { killsToday: 0, followed: [], kills: [] } }),
  tell(player, _, occasion) {
    // Entering the game starts off the field, while other occasions keep the line and the fight.
    if (occasion === 'entry') stays.delete(player);
    sendFieldInfo(player);
  },
  morning(_, { field }) {
    // Followed bosses and recorded kills stay; the day's count alone starts again.
    field.killsToday = 0;
  },
  second(player) {
    const stay = stays.get(player);
    if (stay?.room) stay.room.tick();
    else if (stay && ++stay.seconds % WALK_SECONDS === 0) walk(player, stay);
  },
  leave: leaveRoom,
  channels: {
    [Channel.FIELD]: (player) => {
      const stay = stays.get(player);
      return stay?.room ? 100 * stay.room.row.id + stay.line : undefined;
    },
  },
  commands: {
    bosskick: {
      help: 'sends the player off the field of the bosses',
      run(player) {
        leaveLine(player);
        player.send(wire.SM_NeutralBossKick);
      },
    },
  },
  answers: [
    on(wire.CM_NeutralMapEnter, enterLine),
    on(wire.CM_NeutralMapEnterFinish, showLine),
    // Nobody else sees where he walks.
    on(wire.CM_NeutralMapMove, () => {}),
    on(wire.CM_NeutralMapLeave, (_, player) => {
      leaveLine(player);
      player.send(wire.SM_NeutralMapLeave);
    }),
    on(wire.CM_NeutralMapPanel, (_, player) => sendLines(player)),
    on(wire.CM_NeutralBossPanel, ({ lineId }, player) => sendBosses(player, lineId)),
    on(wire.CM_NeutralBossLinePanel, ({ lineId }, player) =>
      player.send(wire.SM_NeutralBossLinePanel, { neutralBossInfoVOS: bossesOn(player, lineId) }),
    ),
    on(wire.CM_NeutralBossFocus, ({ bossIds }, player) => {
      // The client sends the whole list, which replaces the old one.
      player.state.field.followed = bossIds;
      sendFieldInfo(player);
    }),
    on(wire.CM_NeutralBossKillRecord, sendKills),
    on(wire.CM_NeutralBossDropRecord, (_, player) => sendDrops(player)),
    on(wire.CM_NeutralBossEnter, enterRoom),
    on(wire.CM_NeutralBossEnterFinish, (_, player) => stays.get(player)?.room?.begin()),
    on(wire.CM_NeutralBossLoot, ({ pkAccount }, player) => needRoom(player).challengeOwner(pkAccount)),
    on(wire.CM_NeutralBossPlayerRelive, ({ isFree }, player) => needRoom(player).relive(isFree)),
    on(wire.CM_NeutralBossInspire, (_, player) => needRoom(player).inspire()),
    on(wire.CM_NeutralBossLeave, (_, player) => leaveRoom(player)),
  ],
});

/** A client that has been on no line names -1. */
function lineOf(named: number): number {
  return named === -1 ? LINES[0] : named;
}

function enterLine(request: wire.CM_NeutralMapEnter, player: Player) {
  const line = lineOf(request.line);
  // A player who is still in a room is refused, because a new Stay would drop his running fight.
  // Changing from one line to another is fine.
  const isWelcome = LINES.includes(line) && isOpen(player, FIELD_FUNCTION) && !stays.get(player)?.room;
  if (isWelcome) {
    // Has to come before the new Stay is set: it reads the old walkers to make the client forget
    // them.
    leaveLine(player);
    // Each line gets its own three made-up players, and the first three of the list are left out:
    // the first line takes places 3 to 5, the second 6 to 8. They start at x 290, 520 and 750.
    const first = WALKERS * (1 + LINES.indexOf(line));
    const walkers = player.game.players.madeUp.slice(first, first + WALKERS).map((walker, i) => ({
      player: walker,
      x: GROUND.from + 230 * (i + 1),
    }));
    stays.set(player, { line, walkers, seconds: 0, room: null });
  }
  player.send(wire.SM_NeutralMapEnter, { code: isWelcome ? 0 : REFUSED, line });
}

function showLine(_: wire.CM_NeutralMapEnterFinish, player: Player) {
  const { line, walkers } = need(stays.get(player));
  sendBosses(player, line);
  const list = walkers.map(({ player: walker, x }) => {
    const looks = looksOf(walker);
    return make(VisiblePlayerVO, { ...looks, x, showVo: make(SimplePlayerShowVo, looks) });
  });
  player.send(SM_SeePlayer, { list });
}

function leaveLine(player: Player) {
  // The ids are collected before the Stay goes. Without a Stay nothing is sent, so calling this
  // twice does no harm.
  const list = stays.get(player)?.walkers.map((walker) => toLong(walker.player.state.id));
  stays.delete(player);
  if (list) player.send(SM_ForgetPlayer, { list });
}

/** They take turns. */
function walk(player: Player, { walkers, seconds }: Stay) {
  // Seconds is a multiple of WALK_SECONDS here, so the index is whole: second 2 moves walker 1,
  // second 4 walker 2, second 6 walker 0.
  const walker = walkers[(seconds / WALK_SECONDS) % WALKERS];
  // Kept before the next line overwrites it, since the message needs both ends of the walk. The
  // target lies from 60 to 1059.
  const currentX = walker.x;
  walker.x = GROUND.from + Math.floor(player.game.random() * GROUND.width);
  const move = make(MoveVO, { playerId: toLong(walker.player.state.id), currentX, targetX: walker.x });
  player.send(SM_Move, { list: [move] });
}

function bossesOn(player: Player, line: number) {
  return roomsOn(line).map((room) => bossInfo(player, line, room));
}

function sendBosses(player: Player, line: number) {
  const neutralBossInfoVOS = bossesOn(player, lineOf(line));
  player.send(wire.SM_NeutralBossPanel, { neutralBossInfoVOS, neutralBossMapInfoVO: mapInfo(player) });
}

function sendLines(player: Player) {
  const own = stays.get(player)?.line ?? -1;
  // Three walkers on each line, and the player himself on his own: 4 there, 3 elsewhere. With no
  // line, own is -1 and matches none.
  const lineInfoMap = new Map(LINES.map((line) => [line, WALKERS + Number(line === own)]));
  player.send(wire.SM_NeutralMapLineInfo, { lineInfoMap, line: own });
}

function sendKills({ bossId }: wire.CM_NeutralBossKillRecord, player: Player) {
  const killVOList = player.state.field.kills
    .filter(({ roomId }) => roomId === bossId)
    .map(({ line: lineId, ownerId, time }) => {
      const playerVO = roomRecord(rivalOf(player, ownerId));
      return make(NeutralBossKillVO, { lineId, bossId, playerVO, createTime: toLong(time) });
    });
  player.send(wire.SM_NeutralBossKillRecord, { bossId, killVOList });
}

function sendDrops(player: Player) {
  // One entry for each item shown, so a kill whose loot shows nothing leaves no entry.
  const dropVOList = player.state.field.kills.flatMap(({ line: lineId, roomId: bossId, ownerId, time, loot }) => {
    const playerI18nInfo = make(PlayerI18nInfo, looksOf(rivalOf(player, ownerId)));
    const drop = { lineId, bossId, playerI18nInfo, createTime: toLong(time) };
    return shownInfos(loot).map((itemInfo) => make(NeutralBossDropVO, { ...drop, itemInfo }));
  });
  player.send(wire.SM_NeutralBossDropRecord, { dropVOList });
}

function enterRoom({ lineId: line, bossId }: wire.CM_NeutralBossEnter, player: Player) {
  const stay = need(stays.get(player));
  const row = need(roomsOn(line).find(({ id }) => id === bossId));
  // The client's line must match the Stay, and a second room cannot replace an open one. All
  // checks come before the Room is made, so a refusal changes nothing.
  need(stay.line === line && !stay.room && player.state.growth.level >= row.condition[0].value);
  need(!bossInfo(player, line, row).dead, notice.isDead);
  stay.room = new Room(player, row, (owner, loot) => {
    const kill = { line, roomId: bossId, ownerId: owner.state.id, time: player.game.now, loot };
    // The Stay is looked up again when the function is called, because by then the player may have
    // left or changed lines.
    recordKill(player, row, kill, () => stays.get(player)?.line === line);
  });
  player.send(wire.SM_NeutralBossEnter, { bossId });
}

function needRoom(player: Player): Room {
  return need(stays.get(player)?.room);
}

function leaveRoom(player: Player) {
  const stay = stays.get(player);
  // The Stay itself remains, so the player is back on his line with the same walkers.
  if (stay) stay.room = null;
}
