/*
 * Runs a daily climb through the tower: a player fights the next layer, or sweeps at once through
 * those he has passed on an earlier climb. Both ways go through `passLayer`, which moves the climb
 * on, raises the best layer and grants a trophy pick at the end of a storey. Picks are then used
 * up one by one, by taking a trophy or giving it up, and the trophies held strengthen the team in
 * later fights. Midnight starts a new climb but keeps the best layer, which the ranking and the
 * sweep go by.
 */
import {
  CM_EndlessTowerGiveUpTrophy,
  CM_EndlessTowerSelectTrophy,
  CM_EndlessTowerStartChallenge,
  CM_EndlessTowerSweep,
  SM_EndlessTowerEndChallenge,
  SM_EndlessTowerInfo,
  SM_EndlessTowerTrophyOption,
  TrophyEntryVO,
} from 'com/zkProtocol/endlesstower';
import { CM_EndlessTowerRank, SM_EndlessTowerRank } from 'com/zkProtocol/rank';
import { DAY, dayStart } from '../../game/Clock';
import { feature, on } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { goodsOfReward } from '../activities/score';
import { type Goods, merged } from '../bag/goods';
import { give, reward, shownItems } from '../bag/server';
import { challenge, isInDungeon } from '../battle/challenge';
import { fightOnMap, mapReward } from '../battle/maps';
import { type Team, teamOf } from '../battle/teams';
import { placeOf, ranking, toRankVo } from '../rank/server';
import { count } from '../task/server';
import { STAGES, TOWER_DUNGEON, TOWER_FUNCTION } from './content';

interface Climb {
  /** The one to fight next. */
  layer: number;
  /** How many of each are held. */
  trophies: Record<number, number>;
  /**
   * Picks earned by finishing storeys and not used yet.
   */
  picks: number;
  /**
   * Trophy ids for the first pending pick. Filled exactly while `picks` is above 0.
   */
  offer: number[];
}

declare module '../../game/feature' {
  interface PlayerState {
    endlessTower: { best: number; climb: Climb };
  }
}

/**
 * Must not exceed the number of trophies in the table, as an offer draws them without repeats.
 */
const OFFERED = 3;
const TROPHY_QUALITY = 4;
const Result = { WON: 1, LOST: -1 };

const newClimb = (): Climb => ({ layer: 1, trophies: {}, picks: 0, offer: [] });
const bestOf = ({ state }: Player) => state.endlessTower.best;

export default feature({
  functions: [TOWER_FUNCTION],
  fresh: () => ({ endlessTower: { best: 0, climb: newClimb() } }),
  tell: sendInfo,
  answers: [
    on(CM_EndlessTowerStartChallenge, (_, player) => fight(player)),
    on(CM_EndlessTowerSweep, (_, player) => sweep(player)),
    on(CM_EndlessTowerSelectTrophy, take),
    on(CM_EndlessTowerGiveUpTrophy, (_, player) => usePick(player)),
    on(CM_EndlessTowerRank, (_, player) => sendRanking(player)),
  ],
  // Puts a new object in place instead of clearing the old one: a fight still under way holds on
  // to the old climb and must not move the new one.
  midnight(_, { endlessTower }) {
    endlessTower.climb = newClimb();
  },
  // Three neighbours share a best layer: places 0 to 2 get 0 and so stay out of the ranking, place
  // 10 gets 3.
  madeUp({ state }, place) {
    state.endlessTower.best = Math.floor(place / 3);
  },
  measures: { ENDLESS_TOWER_MAX_LAYER: bestOf },
});

function fight(player: Player) {
  const tower = player.state.endlessTower;
  // A fight that lasts over midnight counts for the climb in which it began.
  const { climb } = tower;
  // Past the top layer there is no row, so the challenge is refused here.
  const { mapId = 0 } = need(player.game.tables.row('CHALLENGETOWERRESOURCE', climb.layer));
  challenge(player, {
    dungeonType: TOWER_DUNGEON,
    ...fightOnMap(player.game, mapId),
    own: teamWithTrophies(player),
    // Won or lost, the fight counts for the task. The layer sent comes from the current climb,
    // which after midnight is no longer the one that was just moved on.
    settle({ won }) {
      const goods = won ? passLayer(player, climb) : [];
      give(player, goods);
      count(player, 'ENDLESS_TOWER');
      sendInfo(player);
      player.send(SM_EndlessTowerEndChallenge, {
        result: won ? Result.WON : Result.LOST,
        curLayer: tower.climb.layer,
        bestLayer: tower.best,
        rewardItems: shownItems(goods),
      });
    },
  });
}

function sweep(player: Player) {
  const { climb, best } = player.state.endlessTower;
  // Not during a fight: its `settle` passes whatever layer the climb has reached by then, so a
  // sweep in between would make it pass a layer that was not fought.
  need(climb.layer <= best && !isInDungeon(player));
  const goods: Goods[] = [];
  // `passLayer` raises `climb.layer`, which ends the loop. With a best of 7 and layer 3 next, it
  // passes 3 to 7 and leaves 8 to be fought. No first-pass prizes come up, since no layer here is
  // above the best.
  while (climb.layer <= best) goods.push(...passLayer(player, climb));
  reward(player, merged(goods));
  sendInfo(player);
}

/** Moves on, and says what the layer gives. */
function passLayer(player: Player, climb: Climb): Goods[] {
  const { game, state } = player;
  // `layer` is the one just passed; the climb already points to the next.
  const layer = climb.layer++;
  const isFirst = layer > state.endlessTower.best;
  if (isFirst) state.endlessTower.best = layer;
  // A new offer is drawn only if no pick was pending. If layer 6 is passed with the pick of layer
  // 3 unused, `picks` goes from 1 to 2 and the offer stays as it was.
  if (layer % STAGES === 0 && climb.picks++ === 0) climb.offer = newOffer(player);
  // Inside a storey the division gives a fraction, which matches no row: layer 7 gives 2.33, layer
  // 6 gives 2 and finds the first prize.
  const prize = game.tables.rows('CHALLENGETOWERPASSREWARDRESOURCE').find((row) => row.unlockStorey === layer / STAGES);
  const { mapId = 0 } = game.tables.row('CHALLENGETOWERRESOURCE', layer)!;
  return [...mapReward(game, mapId), ...(isFirst ? goodsOfReward(game, prize?.reward) : [])];
}

function take({ selectId, replaceId }: CM_EndlessTowerSelectTrophy, player: Player) {
  const { offer, trophies } = player.state.endlessTower.climb;
  // An offer exists only while picks remain, so once this holds, the check in `usePick` cannot
  // fail after the trophies have changed.
  need(offer.includes(selectId));
  // Drops every copy of the replaced trophy. This comes before the adding, so replacing a trophy
  // with itself leaves one copy.
  delete trophies[replaceId];
  trophies[selectId] = (trophies[selectId] ?? 0) + 1;
  usePick(player);
}

function usePick(player: Player) {
  const { climb } = player.state.endlessTower;
  need(climb.picks > 0);
  // The next pending pick gets a fresh draw; after the last one the offer is emptied, which keeps
  // `take` from accepting an old id.
  climb.offer = --climb.picks > 0 ? newOffer(player) : [];
  player.send(SM_EndlessTowerTrophyOption, {
    trophies: climb.offer.map((id) => toTrophy(id)),
    remainTime: climb.picks,
  });
  sendInfo(player);
}

function newOffer({ game }: Player): number[] {
  const ids = game.tables.rows('CHALLENGETOWERBOOTYRESOURCE').map(({ id }) => id!);
  // `splice` takes each drawn id out of the list, so the three differ.
  return Array.from({ length: OFFERED }, () => ids.splice(Math.floor(game.random() * ids.length), 1)[0]);
}

function teamWithTrophies(player: Player): Team {
  const { tables } = player.game;
  const team = teamOf(player);
  const attributes = team.fighters[0].attributes!;
  for (const [id, held] of Object.entries(player.state.endlessTower.climb.trophies)) {
    const { attrId = 0, foundatuon = 0 } = tables.row('CHALLENGETOWERBOOTYRESOURCE', Number(id))!;
    // The trophy row knows the attribute by number, and this second table turns the number into
    // the key of the fighter's attributes. Three copies of a trophy worth 60 add 180, to the first
    // fighter alone.
    attributes[tables.row('ATTRSHOWRESOURCE', attrId)!.attr!] += foundatuon * held;
  }
  return team;
}

function toTrophy(trophyId: number, count = 1): TrophyEntryVO {
  return make(TrophyEntryVO, { trophyId, quality: TROPHY_QUALITY, count });
}

function sendInfo(player: Player) {
  const { best, climb } = player.state.endlessTower;
  player.send(SM_EndlessTowerInfo, {
    curLayer: climb.layer,
    bestLayer: best,
    trophyEntryVOs: Object.entries(climb.trophies).map(([id, held]) => toTrophy(Number(id), held)),
    trophyOptions: climb.offer.map((id) => toTrophy(id)),
    remainTorphyTimes: climb.picks,
    nextResetMs: toLong(dayStart(player.game.now) + DAY),
  });
}

function sendRanking(player: Player) {
  // A best of 0 becomes undefined, so that players who have passed no layer are not ranked.
  const places = ranking(player.game, (climber) => bestOf(climber) || undefined);
  player.send(SM_EndlessTowerRank, {
    rankInfos: places.map(toRankVo),
    begin: 1,
    end: places.length,
    myRankInfo: toRankVo(placeOf(player, places)),
  });
}
