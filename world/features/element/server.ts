/*
 * Keeps a player's spirits and travel energy, and answers requests to unlock, feed, travel, fight
 * and eat fruit. Those handlers are wrapped in `thenTell`, so the whole state goes out after them
 * whatever happens. Energy is not counted up by a timer but worked out from `since` by `refill`,
 * which runs each second and before the state is sent. A fight ends after its request has been
 * answered, so its `settle` tells the state once more.
 */
import type { Message } from 'com/common/connect/structure/Message';
import {
  CM_ElementAddExp,
  CM_ElementChallenge,
  CM_ElementDraw,
  CM_ElementOpenPanel,
  CM_ElementUnlock,
  CM_ElementUseItem,
  ElementVO,
  SM_ElementChallengeResult,
  SM_ElementDrawResult,
  SM_ElementInfo,
} from 'com/zkProtocol/element';
import { ItemInfo } from 'com/zkProtocol/item';
import { MINUTE } from '../../game/Clock';
import { type Answer, feature, on, type RequestClass } from '../../game/feature';
import { make, toLong } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items, readGoods } from '../bag/goods';
import { give, pay, shownItems } from '../bag/server';
import { challenge } from '../battle/challenge';
import { monsters } from '../battle/teams';
import { readAttributes } from '../growth/attributes';
import { sendAttributes } from '../growth/server';
import { ELEMENT_DUNGEON, ELEMENTS, ENERGY_FRUIT, ESSENCE } from './content';

declare module '../../game/feature' {
  interface PlayerState {
    elements: {
      owned: Pick<ElementVO, 'id' | 'level' | 'exp' | 'passChapterId'>[];
      energy: number;
      /** When the next point of energy began to grow. */
      since: number;
    };
  }
}

/**
 * Limits what grows back with time, not what fruit gives.
 */
const MOST_ENERGY = 20;
const REFILL_MS = 10 * MINUTE;
const LONG_TRAVEL = 10;

export default feature({
  functions: [ELEMENTS],
  fresh: ({ now }) => ({ elements: { owned: [], energy: MOST_ENERGY, since: now } }),
  begin: (player) => give(player, [items(ESSENCE, 10), items(ENERGY_FRUIT, 3)]),
  tell,
  // `refill` is true only when a point was gained, so an idle second sends nothing.
  second: (player) => refill(player) && tell(player),
  answers: [
    on(CM_ElementOpenPanel, (_, player) => tell(player)),
    thenTell(CM_ElementUnlock, unlock),
    thenTell(CM_ElementAddExp, feed),
    thenTell(CM_ElementDraw, travel),
    thenTell(CM_ElementChallenge, fight),
    thenTell(CM_ElementUseItem, ({ num }, player) => {
      pay(player, [items(ENERGY_FRUIT, num)]);
      // Fruit may lift energy above 20; `refill` leaves the surplus alone.
      player.state.elements.energy += num;
    }),
  ],
  measures: { ELEMENTS_OWNED: ({ state }) => state.elements.owned.length },
  attributes({ game: { tables }, state }) {
    const cells = state.elements.owned.flatMap(
      ({ level }) => tables.row('ELEMENTLEVELRESOURCE', level)?.levelAttrs ?? [],
    );
    return readAttributes(tables, cells);
  },
});

/** Also after a refusal: clients forget what they have asked only when a state comes. */
function thenTell<M extends Message>(Request: RequestClass<M>, answer: Answer<M>) {
  return on(Request, (message, player, usual) => {
    // There is no catch: the refusal still travels on to the caller after the state has been sent.
    try {
      answer(message, player, usual);
    } finally {
      tell(player);
    }
  });
}

function tell(player: Player) {
  // Brings `energy` and `since` up to date together, so the time of the next point fits the number
  // shown.
  refill(player);
  const { owned, energy, since } = player.state.elements;
  const elementVOS = owned.map((element) => make(ElementVO, element));
  player.send(SM_ElementInfo, {
    elementVOS,
    energy,
    energyMax: MOST_ENERGY,
    nextAddEnergyTime: toLong(since + REFILL_MS),
  });
}

/** True when energy has grown. */
function refill({ game, state: { elements } }: Player): boolean {
  // With 12 points and 25 minutes gone, 2 points grow. Above the limit the room is negative, and
  // the outer `Math.max` keeps fruit energy from being taken away.
  const grown = Math.max(
    0,
    Math.min(MOST_ENERGY - elements.energy, Math.floor((game.now - elements.since) / REFILL_MS)),
  );
  elements.energy += grown;
  // Moves on by whole points only, so the 5 minutes left over in that example still count. At the
  // limit it follows the clock, so a full player saves up no time.
  elements.since = elements.energy < MOST_ENERGY ? elements.since + grown * REFILL_MS : game.now;
  return grown > 0;
}

function unlock({ id }: CM_ElementUnlock, player: Player) {
  const { condition = [], consume } = need(player.game.tables.row('ELEMENTRESOURCE', id));
  // `every` passes on an empty list, so a spirit without conditions asks only for its price.
  need(!find(player, id) && condition.every(({ value }) => player.state.growth.level >= Number(value)));
  pay(player, readGoods(consume));
  player.state.elements.owned.push({ id, level: 1, exp: 0, passChapterId: 0 });
  sendAttributes(player);
}

function feed({ id, itemId, num }: CM_ElementAddExp, player: Player) {
  const { tables } = player.game;
  const element = need(find(player, id));
  // Gives the experience needed to leave the current level, or nothing at the last one. It reads
  // `element.level` at each call, which lets the loop below use it again after a rise.
  const toNextLevel = () =>
    tables.row('ELEMENTLEVELRESOURCE', element.level + 1) &&
    tables.row('ELEMENTLEVELRESOURCE', element.level)?.elementExp;
  need(itemId === ESSENCE && toNextLevel());
  pay(player, [items(itemId, num)]);
  element.exp += num * Number(tables.row('ITEMRESOURCE', itemId)?.effectValue);
  // One feeding can raise several levels. At 20 per level, 50 experience takes a new spirit from
  // level 1 to 3 and leaves 10. At the last level the loop stops and the rest stays in `exp`.
  for (let full = toNextLevel(); full && element.exp >= full; full = toNextLevel()) {
    element.exp -= full;
    element.level++;
  }
  sendAttributes(player);
}

function travel({ isTen }: CM_ElementDraw, player: Player) {
  const { game, state } = player;
  const length = isTen ? LONG_TRAVEL : 1;
  need(state.elements.energy >= length);
  state.elements.energy -= length;
  const finds = game.tables.rows('ELEMENTEXPLOREREWARDRESOURCE');
  // Every find is equally likely and is drawn anew each time, so a long travel can bring the same
  // one twice.
  const found = Array.from({ length }, () => finds[Math.floor(game.random() * finds.length)]);
  give(
    player,
    found.flatMap(({ rewardId }) => goodsOf(player, rewardId)),
  );
  player.send(SM_ElementDrawResult, { drawIds: found.map(({ id = 0 }) => id) });
}

function fight({ id, chapterId }: CM_ElementChallenge, player: Player) {
  const element = need(find(player, id));
  const row = player.game.tables
    .rows('ELEMENTTRAINRESOURCE')
    .find((row) => row.elementId === id && row.chapterId === chapterId);
  // Only the chapter right after the last one passed can be fought, so a passed chapter can't be
  // repeated for its reward.
  const { mapId, monId = 0, levelId = 1, rewardId } = need(chapterId === element.passChapterId + 1 && row);
  challenge(player, {
    dungeonType: ELEMENT_DUNGEON,
    mapId,
    enemy: monsters(player.game, [monId], levelId),
    // Runs when the fight is over. A loss gives an empty list and leaves the progress alone, but
    // the result is still sent.
    settle({ won }) {
      const goods = won ? goodsOf(player, rewardId) : [];
      if (won) element.passChapterId = chapterId;
      give(player, goods);
      const rewards = Array.from(shownItems(goods).values(), (item) => ItemInfo.of(item));
      player.send(SM_ElementChallengeResult, { chapterId, result: won, rewards });
      tell(player);
    },
  });
}

function goodsOf({ game }: Player, rewardId = 0) {
  return readGoods(game.tables.row('REWARDRESOURCE', rewardId)?.rewardDefs);
}

/**
 * Returns the stored object, which `feed` and `fight` change in place.
 */
function find({ state }: Player, id: number) {
  return state.elements.owned.find((element) => element.id === id);
}
