/*
 * Runs the armour: fitting pieces from the bag, taking them off, strengthening them, and showing a
 * player's suits to others. The state holds one quality for each piece's row, while pieces in the
 * bag carry theirs in the traits of their stack, and putIn moves the quality between the two. Each
 * change is answered with a freshly built view of the suit, followed by the player's attributes.
 */
import {
  CM_FightArmorOneKeyOperate,
  CM_FightArmorOperate,
  CM_ReqOtherFightArmorInfo,
  FightArmorSuitVo,
  FightArmorVo,
  SM_FightArmorOneKeyOperate,
  SM_FightArmorOperate,
  SM_OtherFightArmorInfo,
  SM_PlayerFightArmorInfo,
} from 'com/zkProtocol/fightarmor';
import { feature, on } from '../../game/feature';
import { make } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { items, readGoods } from '../bag/goods';
import { give, pay } from '../bag/server';
import { addStacks, reduceStack, type Stack, stackById, stacksOf } from '../bag/stacks';
import { readAttributes } from '../growth/attributes';
import { containerOf, sendAttributes } from '../growth/server';
import { ARMOUR, armours, STEEL } from './content';

type Armour = (typeof armours)[number];

declare module '../../game/feature' {
  interface PlayerState {
    /** The quality of each fitted piece, by its row; null until the armour opens. */
    armour: Record<number, number> | null;
  }
}

const Operation = { FIT: 1, TAKE_OFF: 2, STRENGTHEN: 5 };
const FIT_THE_BEST = 1;
/**
 * The set leaves each suit number once, in the order of the rows, so the first entry is the suit
 * that beginners get.
 */
const suits = [...new Set(armours.map(({ group }) => group))];

export default feature({
  functions: [ARMOUR],
  fresh: () => ({ armour: null }),
  begin(player) {
    player.state.armour = {};
    // The six steel are exactly enough to bring one piece from quality 1 to 3, at 2 and then 4.
    give(player, [...piecesOf(suits[0]).map(({ id }) => items(id, 1)), items(STEEL, 6)]);
  },
  tell: (player) => player.send(SM_PlayerFightArmorInfo, { suitVoList: begunSuits(player) }),
  answers: [
    on(CM_FightArmorOperate, operate),
    on(CM_FightArmorOneKeyOperate, fitBest),
    on(CM_ReqOtherFightArmorInfo, ({ playerId, serverId }, player) => {
      const other = need(player.game.players.byId(playerId.toNumber()));
      player.send(SM_OtherFightArmorInfo, { playerId, serverId, suitVoList: begunSuits(other) });
    }),
  ],
  receives: { FIGHT_ARMOR: addPieces },
  attributes: (player) => attributesOfSuits(player, suits),
  shows: ({ state }) => ({ fightArmorOpen: state.armour !== null }),
  madeUp({ state, game }, place) {
    // Only the last made-up player gets armour: the whole first suit at quality 2.
    if (place === game.players.madeUp.length - 1)
      state.armour = Object.fromEntries(piecesOf(1).map(({ id }) => [id, 2]));
  },
});

function operate({ operateType, suitGroupId, holeId, itemObjectId }: CM_FightArmorOperate, player: Player) {
  const fitted = need(player.state.armour);
  const armour = need(piecesOf(suitGroupId).find(({ type }) => type === holeId));
  if (operateType === Operation.FIT) {
    const stack = need(stackById(player, itemObjectId.toNumber()));
    // The client names both the hole and the stack, so the stack has to be checked to hold the
    // piece for that hole.
    need(stack.itemId === armour.id);
    putIn(player, armour, stack);
  } else if (operateType === Operation.TAKE_OFF) {
    // Both a missing entry and a 0 mean an empty hole, and either one fails here.
    need(fitted[armour.id]);
    putIn(player, armour, null);
  } else {
    const quality = need(fitted[armour.id]);
    // Refuses unknown operations as well, and strengthening beyond the last quality, for which
    // there is no row.
    need(operateType === Operation.STRENGTHEN && stepOf(player, armour, quality + 1));
    pay(player, readGoods(stepOf(player, armour, quality)?.consumes));
    fitted[armour.id]++;
  }
  const { holeMap, attributeContainerVO } = toSuitVo(player, suitGroupId);
  // An emptied hole is absent from the map, so after taking off the client gets null.
  const fightArmorVo = holeMap.get(holeId) ?? null;
  player.send(SM_FightArmorOperate, { operateType, suitGroupId, holeId, fightArmorVo, attributeContainerVO });
  sendAttributes(player);
}

function fitBest({ oneKeyType, suitGroupId }: CM_FightArmorOneKeyOperate, player: Player) {
  need(player.state.armour && oneKeyType === FIT_THE_BEST && suits.includes(suitGroupId));
  for (const armour of piecesOf(suitGroupId)) {
    const [best] = stacksOf(player, armour.id).sort((a, b) => qualityOf(b) - qualityOf(a));
    // Only a strictly better piece goes in, so equal ones are not swapped for nothing.
    if (best && qualityOf(best) > qualityIn(player, armour)) putIn(player, armour, best);
  }
  player.send(SM_FightArmorOneKeyOperate, { oneKeyType, fightArmorSuitVo: toSuitVo(player, suitGroupId) });
  sendAttributes(player);
}

/** What was in the hole goes back to the bag. */
function putIn(player: Player, { id }: Armour, stack: Stack | null) {
  const fitted = need(player.state.armour);
  // The old piece must go back with its quality before the entry is overwritten below, since
  // nothing else remembers it.
  if (fitted[id]) addPieces(player, id, 1, fitted[id]);
  if (stack) reduceStack(player, stack);
  // An emptied hole keeps its key with a 0, which the readers treat like a missing one.
  fitted[id] = stack ? qualityOf(stack) : 0;
}

function addPieces(player: Player, itemId: number, count: number, quality = 1) {
  // The quality lives in the traits of the stack; pieces received as plain goods start at 1.
  addStacks(player, itemId, count, { fightArmorId: itemId, quality });
}

function qualityOf({ traits }: Stack): number {
  return traits?.quality ?? 1;
}

/** 0 for an empty hole. */
function qualityIn({ state }: Player, { id }: Armour): number {
  return state.armour?.[id] ?? 0;
}

function piecesOf(suit: number): Armour[] {
  return armours.filter(({ group }) => group === suit);
}

function stepOf({ game }: Player, { id }: Armour, quality: number) {
  // Quality 0 has no row, so an empty hole yields undefined and adds no attributes.
  return game.tables.rows('FIGHTARMORPROGRESSRESOURCE').find((row) => row.fightId === id && row.level === quality);
}

function attributesOfSuits(player: Player, groups: readonly number[]) {
  const { tables } = player.game;
  const rows = groups.flatMap((suit) => {
    // The weakest hole decides the bonus: qualities 3, 2 and 2 earn the row for 2, with MAXHP 400.
    // One empty hole makes this 0, which matches no row.
    const lowest = Math.min(...piecesOf(suit).map((armour) => qualityIn(player, armour)));
    const bonus = tables
      .rows('FIGHTARMORSUITRESOURCE')
      .find((row) => row.type === suit && row.suitQualityCondition === lowest);
    return [bonus, ...piecesOf(suit).map((armour) => stepOf(player, armour, qualityIn(player, armour)))];
  });
  return readAttributes(
    tables,
    rows.flatMap((row) => row?.attrs ?? []),
  );
}

function begunSuits(player: Player): FightArmorSuitVo[] {
  // Suits without a fitted piece are left out of the list.
  return suits.map((suit) => toSuitVo(player, suit)).filter(({ holeMap }) => holeMap.size > 0);
}

function toSuitVo(player: Player, suitGroupId: number): FightArmorSuitVo {
  const fitted = piecesOf(suitGroupId).filter((armour) => qualityIn(player, armour) > 0);
  const toVo = (armour: Armour) => make(FightArmorVo, { itemModelId: armour.id, quality: qualityIn(player, armour) });
  return make(FightArmorSuitVo, {
    suitGroupId,
    holeMap: new Map(fitted.map((armour) => [armour.type, toVo(armour)])),
    attributeContainerVO: containerOf(attributesOfSuits(player, [suitGroupId])),
  });
}
