/*
 * Lets a player occupy a mine, collect its ore, plunder mines held by made-up rivals, avenge
 * robberies and unlock the next level. Each message reaches a handler that checks its conditions
 * with `need`, changes the player's `mines` and sends the new state. Fights are settled and paid
 * at once, but the message with their result waits in `untold` until the client reports the end of
 * the battle. Meanwhile `second` watches the clock of the mine being worked, robs it once and
 * closes it when the time is up.
 */
import { LodeFight, LodeLog } from 'com/game/lode/model/LodeConst';
import * as wire from 'com/zkProtocol/lode';
import { diamonds } from '../../content/rows';
import { HOUR, SECOND } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { readGoods } from '../bag/goods';
import { give, pay } from '../bag/server';
import { decide } from '../battle/reports';
import { monsters, type Team, teamOf } from '../battle/teams';
import { NO_TRIES } from '../contests/content';
import { rivalOf } from '../contests/rivals';
import { scoreOf } from '../growth/server';
import { COLLECT_SECONDS, DAILY_LOOTS, LOOT_PRICES, MINES_FUNCTION, refusals } from './content';

/**
 * `log` is the kind of event and `ore` the amount gained or lost in it. `rivalId` is 0 where
 * nobody else took part, as in gathering. `isAvenged` changes only on robberies.
 */
interface Entry {
  index: number;
  log: number;
  lodeId: number;
  ore: number;
  rivalId: number;
  time: number;
  isAvenged: boolean;
}

declare module '../../game/feature' {
  interface PlayerState {
    mines: {
      level: number;
      /** The level whose page he looks at; 0 for none. */
      scene: number;
      /**
       * Loots left. Bought ones can lift this above DAILY_LOOTS.
       */
      loots: number;
      /**
       * Extra loots bought since the last morning; also the index of the next price in
       * LOOT_PRICES.
       */
      bought: number;
      /**
       * The one mine he works, or null. `spot` is a `uniqueId` from SPOTS, `since` the game time
       * of the start, and `stolen` the ore to subtract at the end.
       */
      own: { spot: number; since: number; stolen: number } | null;
      /** The newest first. */
      logs: Entry[];
    };
  }
}

/** Each player has these to himself. `holder` is the place of the made-up player who works it otherwise. */
const SPOTS = [
  { uniqueId: 11, area: 1, lodeId: 1 },
  { uniqueId: 12, area: 1, lodeId: 1, holder: 0 },
  { uniqueId: 13, area: 1, lodeId: 2, holder: 8 },
  { uniqueId: 21, area: 2, lodeId: 3 },
  { uniqueId: 22, area: 2, lodeId: 3, holder: 28 },
];
type Spot = (typeof SPOTS)[number];

const COLLECTING = COLLECT_SECONDS * SECOND;
/**
 * A third of the collecting time, so 10 of the 30 seconds.
 */
const ROBBED_AFTER = COLLECTING / 3;
const LOOTED_SHARE = 0.2;
const BOSS_LEVEL = 10;
/**
 * Entries beyond this number fall off the old end of the log, and a robbery that has fallen off
 * can no longer be avenged.
 */
const KEPT_ENTRIES = 30;
const CHANGED = 2;

/** A fight is decided when it is asked for. Its result goes out when the client has shown it. */
const untold = new WeakMap<Player, { kind: number; tell(): void }>();

export default feature({
  functions: [MINES_FUNCTION],
  fresh: () => ({ mines: { level: 1, scene: 0, loots: DAILY_LOOTS, bought: 0, own: null, logs: [] } }),
  measures: { LodeLevel: ({ state }) => state.mines.level },
  // Tops the loots up without taking away bought ones: 1 becomes 3, while 5 stays 5. Prices start
  // again from the first.
  morning(_, { mines }) {
    mines.loots = Math.max(mines.loots, DAILY_LOOTS);
    mines.bought = 0;
  },
  tell(player, { mines }, occasion) {
    // The scene is part of the kept state, so without this a page open in the last session would
    // still get SM_LodeChange.
    if (occasion === 'entry') mines.scene = 0;
    sendMines(player);
  },
  second(player, { mines: { own } }) {
    if (!own) return;
    const worked = player.game.now - own.since;
    // The end is tested before the robbery, so a mine whose time ran out before this check is
    // closed without being robbed. Otherwise `stolen` turns from 0 to a share of the reserves,
    // which also keeps the robbery from happening twice: copper loses 20 and pays 80 in the end.
    if (worked >= COLLECTING) endCollecting(player);
    else if (worked >= ROBBED_AFTER && own.stolen === 0) {
      own.stolen = lootOf(player, spotOf(own.spot));
      note(player, LodeLog.ROBBED, spotOf(own.spot), own.stolen, player.game.players.madeUp[0]);
    }
  },
  answers: [
    on(wire.CM_LodeSceneEnter, enter),
    on(wire.CM_LodeTimeRefresh, (_, player) => sendMines(player)),
    on(wire.CM_LodeDetailInfo, ({ lodeUniqueId }, player) => {
      player.send(wire.SM_LodeDetailInfo, toDetail(player, reachedSpot(player, lodeUniqueId)));
    }),
    on(wire.CM_SearchLode, ({ areaLevel }, player) => {
      // Free means without a made-up holder and not his own. In area 1 that is only spot 11, so
      // while he works there himself the search is refused.
      const free = SPOTS.find((spot) => spot.area === areaLevel && !holderOf(player, spot));
      player.send(wire.SM_SearchResult, { lodeUniqueId: need(free, refusals.noneFree).uniqueId });
    }),
    on(wire.CM_GetLootList, (_, player) => {
      // Only reached areas count: level 1 lists spots 12 and 13, and level 2 adds 22. One that he
      // has taken over himself drops out.
      const held = SPOTS.filter((spot) => spot.area <= player.state.mines.level && rivalIn(player, spot));
      player.send(wire.SM_LootList, {
        lodeBaseVos: held.map((spot) => make(wire.SM_LodeDetailInfo, toDetail(player, spot))),
      });
    }),
    on(wire.CM_GetLodeLog, sendLog),
    on(wire.CM_OccupyLode, occupy),
    on(wire.CM_CancelCollect, (_, player) => endCollecting(player)),
    on(wire.CM_LootLode, loot),
    on(wire.CM_Avenge, avenge),
    on(wire.CM_UnlockLevelChallenge, unlock),
    on(wire.CM_BuyLootNumber, (_, player) => buyLoot(player)),
    on(wire.CM_LodeBattleEnd, ({ battleType }, player) => {
      const result = untold.get(player);
      // The waiting result is removed before the kinds are compared, so it is told at most once,
      // and a message for another kind of battle discards it.
      untold.delete(player);
      if (result?.kind === battleType) result.tell();
    }),
  ],
});

function spotOf(id: number): Spot {
  return need(SPOTS.find(({ uniqueId }) => uniqueId === id));
}

function reachedSpot(player: Player, id: number): Spot {
  // An unknown id is refused by `spotOf`, a known one in an area above his level by this check.
  need(spotOf(id).area <= player.state.mines.level);
  return spotOf(id);
}

function holderOf(player: Player, { uniqueId, holder }: Spot): Player | undefined {
  // His own claim goes before the made-up holder, who therefore returns as soon as `own` is
  // cleared. The test below compares with undefined because 0 is a valid place.
  if (player.state.mines.own?.spot === uniqueId) return player;
  return holder === undefined ? undefined : player.game.players.madeUp[holder];
}

/**
 * Undefined for a free mine and for his own, so callers can use it to ask whether there is
 * somebody to fight or plunder.
 */
function rivalIn(player: Player, spot: Spot): Player | undefined {
  const holder = holderOf(player, spot);
  return holder === player ? undefined : holder;
}

function reservesOf({ game }: Player, { lodeId }: Spot): number {
  return game.tables.row('MINEDATARESOURCE', lodeId)?.reserves ?? 0;
}

/**
 * A fifth of the full reserves, however long the holder has worked: 20 for copper, 40 for silver,
 * 100 for gold.
 */
function lootOf(player: Player, spot: Spot): number {
  return LOOTED_SHARE * reservesOf(player, spot);
}

function giveOre(player: Player, ore: number) {
  // Lost fights and collecting stopped at once come here with 0, which must not become an empty
  // gift.
  if (ore > 0) give(player, readGoods([{ type: 'Currency', value: `LODE_COIN:${ore}` }]));
}

function beats(player: Player, enemy: Team): boolean {
  return decide(player.game, teamOf(player), enemy).won;
}

function enter({ newLodeScene: areaLevel }: wire.CM_LodeSceneEnter, player: Player) {
  need(areaLevel <= player.state.mines.level);
  // Must be set before `pageOf`, which reads the scene from the state. Level 0 closes the page and
  // gets no answer.
  player.state.mines.scene = areaLevel;
  if (areaLevel > 0) player.send(wire.SM_LodePageInfo, { areaLevel, lodeBaseList: pageOf(player) });
}

function occupy({ lodeUniqueId }: wire.CM_OccupyLode, player: Player) {
  const { mines } = player.state;
  const spot = reachedSpot(player, lodeUniqueId);
  need(!mines.own, refusals.hasMine);
  const rival = rivalIn(player, spot);
  const success = !rival || beats(player, teamOf(rival));
  // The mine is his from this moment, before the client has shown the fight. A lost fight changes
  // nothing, so he may try again.
  if (success) mines.own = { spot: lodeUniqueId, since: player.game.now, stolen: 0 };
  const tell = () => player.send(wire.SM_OccupyBattleResult, { success, lodeBaseVo: toMine(player, spot) });
  // Only a fight has a result to hold back; a free mine is taken with no more than the update from
  // `sendMines`. `tell` builds the mine when it runs, so it shows the state of that later moment.
  if (rival) untold.set(player, { kind: LodeFight.OCCUPY, tell });
  sendMines(player);
}

/**
 * Serves both the end of the time and an early cancel; without a mine it is refused.
 */
function endCollecting(player: Player) {
  const { mines } = player.state;
  const { spot: id, since, stolen } = need(mines.own);
  const spot = spotOf(id);
  const worked = Math.min(COLLECTING, player.game.now - since);
  // Ore grows evenly with the time worked, rounded down, and then the stolen part goes off. Copper
  // stopped half way after a robbery gives 50 - 20 = 30.
  const resource = Math.max(0, Math.floor((reservesOf(player, spot) * worked) / COLLECTING) - stolen);
  // Cleared before the messages go out, so that `sendMines` already shows him without a mine.
  mines.own = null;
  giveOre(player, resource);
  note(player, LodeLog.GATHER, spot, resource);
  player.send(wire.SM_CollectOver, {
    lodeLevel: spot.area,
    lodeId: spot.lodeId,
    collectTime: toLong(worked),
    resource,
  });
  sendMines(player);
}

function loot({ lodeUniqueId }: wire.CM_LootLode, player: Player) {
  const spot = reachedSpot(player, lodeUniqueId);
  // Refuses free mines and his own, before a loot is spent.
  const rival = need(rivalIn(player, spot));
  need(player.state.mines.loots > 0, NO_TRIES);
  // Spent before the fight, so a defeat costs a loot too. The made-up holder loses nothing, and
  // the same mine can be plundered again.
  player.state.mines.loots--;
  const success = beats(player, teamOf(rival));
  const resource = success ? lootOf(player, spot) : 0;
  giveOre(player, resource);
  note(player, LodeLog.PLUNDER, spot, resource, rival);
  const tell = () => player.send(wire.SM_LootLodeBattleResult, { success, resource, lodeBaseVo: toMine(player, spot) });
  untold.set(player, { kind: LodeFight.LOOT, tell });
  sendMines(player);
}

function avenge({ logIndex }: wire.CM_Avenge, player: Player) {
  // Entries are found by their `index`, not by their place in the list, which shifts with each new
  // entry. Other kinds than robberies are refused.
  const entry = need(player.state.mines.logs.find(({ index, log }) => index === logIndex && log === LodeLog.ROBBED));
  need(!entry.isAvenged);
  const success = beats(player, teamOf(rivalOf(player, entry.rivalId)));
  const resource = success ? entry.ore : 0;
  // Stays false after a defeat, so he can try again; a victory returns the stolen ore just once.
  entry.isAvenged = success;
  giveOre(player, resource);
  const tell = () => player.send(wire.SM_AvengeBattleResult, { type: 1, success, resource, lodeId: entry.lodeId });
  untold.set(player, { kind: LodeFight.AVENGE, tell });
  // Sends the robberies again, since the avenged mark has to reach the client.
  sendLog({ type: LodeLog.ROBBED }, player);
}

function unlock({ lodeLevel }: wire.CM_UnlockLevelChallenge, player: Player) {
  const { game, state } = player;
  // Levels open strictly one by one. The row of the level must also name a boss, so past the last
  // row there is nothing to challenge.
  need(lodeLevel === state.mines.level + 1);
  const success = beats(
    player,
    monsters(game, [need(game.tables.row('MINEREFRESHRESOURCE', lodeLevel)?.bossId)], BOSS_LEVEL),
  );
  if (success) state.mines.level = lodeLevel;
  const tell = () => player.send(wire.SM_UnlockLevelBattleResult, { success, lodeLevel });
  untold.set(player, { kind: LodeFight.UNLOCK, tell });
  sendMines(player);
}

function buyLoot(player: Player) {
  const { mines } = player.state;
  // Payment comes before both counters, so a refused one leaves them alone. With `bought` at 1 the
  // price is 20.
  pay(player, readGoods([diamonds(need(LOOT_PRICES[mines.bought]))]));
  mines.bought++;
  mines.loots++;
  sendMines(player);
}

function note(player: Player, log: number, { lodeId }: Spot, ore: number, rival?: Player) {
  const { mines } = player.state;
  // Counts on from the newest entry, which is never cut off, so numbers do not repeat while old
  // entries go. The first one gets 1.
  const index = (mines.logs[0]?.index ?? 0) + 1;
  const entry = { index, log, lodeId, ore, rivalId: rival?.state.id ?? 0, time: player.game.now, isAvenged: false };
  mines.logs = [entry, ...mines.logs].slice(0, KEPT_ENTRIES);
  // Announces only the kind; the entries themselves go out through `sendLog`.
  player.send(wire.SM_LodeLogAdd, { type: log });
}

function sendLog({ type }: { type: number }, player: Player) {
  const entries = player.state.mines.logs.filter(({ log }) => log === type);
  const lodeLogVos = entries.map(({ index, lodeId, ore, rivalId, time, isAvenged }) => {
    // Gathering has rival 0, and an id that finds no player likewise gives an empty name.
    const targetName = player.game.players.byId(rivalId)?.state.name ?? '';
    const resultType = Number(isAvenged);
    return make(wire.LodeLogVo, { index, lodeId, recourse: ore, targetName, resultType, createTime: toLong(time) });
  });
  player.send(wire.SM_LodeLog, { type, lodeLogVos });
}

function toMine(player: Player, spot: Spot): wire.LodeBaseVo {
  const { uniqueId, area, lodeId } = spot;
  const holder = holderOf(player, spot);
  const { own } = player.state.mines;
  return make(wire.LodeBaseVo, {
    uniqueId,
    area,
    lodeId,
    occupyId: toLong(holder?.state.id ?? 0),
    battleScore: toLong(holder ? scoreOf(holder) : 0),
    resourceTotal: reservesOf(player, spot),
    canLootResource: rivalIn(player, spot) ? lootOf(player, spot) : 0,
    collectRemainTime: toLong(own?.spot === uniqueId ? own.since + COLLECTING - player.game.now : 0),
  });
}

function toDetail(player: Player, spot: Spot) {
  return { lodeBaseVo: toMine(player, spot), occupyName: holderOf(player, spot)?.state.name ?? '' };
}

function pageOf(player: Player): wire.LodeBaseVo[] {
  // Scene 0 matches no area, which gives an empty page.
  return SPOTS.filter(({ area }) => area === player.state.mines.scene).map((spot) => toMine(player, spot));
}

/**
 * Called after changes to the mines. The page goes along only while one is open, since its mines
 * may have changed hands.
 */
function sendMines(player: Player) {
  const { level, scene, loots, bought, own } = player.state.mines;
  player.send(wire.SM_LodeTimeInfo, {
    open: true,
    lodeLevel: level,
    lootNumber: loots,
    buyLoot: bought,
    todayRemainCollectTime: toLong(HOUR),
    ownerLodeVo: own && toMine(player, spotOf(own.spot)),
  });
  if (scene > 0) player.send(wire.SM_LodeChange, { type: CHANGED, lodeBaseVos: pageOf(player) });
}
