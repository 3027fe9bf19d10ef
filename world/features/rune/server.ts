import { ItemInfo, Rune } from 'com/zkProtocol/item';
import { RuneInfoVO } from 'com/zkProtocol/player';
import {
  CM_LoadCastRes,
  CM_SellRune,
  CM_TakeOnRune,
  RuneBaseAttrData,
  RuneHoldVO,
  SM_LoadCastRes,
  SM_RuneInfo,
  SM_SellRune,
  SM_TakeOnRune,
} from 'com/zkProtocol/rune';
import { CM_IncrRuneBoxQuenchLevel, CM_OpenRuneBox, SM_OpenRuneBox, SM_RuneBoxInfo } from 'com/zkProtocol/runebox';
import { attr, upTo } from '../../content/rows';
import { feature, on } from '../../game/feature';
import { make, toLong, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { pickByWeight } from '../../game/random';
import { items } from '../bag/goods';
import { give, pay } from '../bag/server';
import { nextId } from '../bag/stacks';
import { isOpen } from '../functions/server';
import { type Attributes, readAttributes, sum } from '../growth/attributes';
import { attributesOfKind } from '../growth/content';
import { sendAttributes } from '../growth/server';
import { count as countDeed } from '../task/server';
import {
  kinds,
  priceAt,
  QUENCH_STONE,
  RUNE_BOX,
  RUNES,
  SALE_ITEM,
  suits,
  TOP_QUENCH_LEVEL,
  TOP_REALM,
  weightsAt,
} from './content';

interface HeldRune extends Pick<Rune, 'level' | 'quality' | 'suitType'> {
  id: number;
  position: number;
  attributes: Attributes;
}

declare module '../../game/feature' {
  interface PlayerState {
    runes: { worn: HeldRune[]; pending: HeldRune | null; realmLevel: number; realmExp: number; quenchLevel: number };
  }
}

const [BATTLE_KIND, RESISTANCE_KIND] = [2, 3];

export default feature({
  functions: [RUNES],
  // The box info redraws the slot, whose dot also counts the talents.
  after: ['talents'],
  fresh: () => ({ runes: { worn: [], pending: null, realmLevel: 1, realmExp: 0, quenchLevel: 1 } }),
  begin: (player) => give(player, [items(RUNE_BOX, 20), items(QUENCH_STONE, 1)]),
  tell(player) {
    player.send(SM_RuneInfo, wornRunes(player));
    sendBox(player);
  },
  answers: [
    on(CM_OpenRuneBox, open),
    on(CM_SellRune, sell),
    on(CM_TakeOnRune, wear),
    on(CM_IncrRuneBoxQuenchLevel, quench),
    on(CM_LoadCastRes, ({ start, end }, player) => {
      const levels = upTo(TOP_QUENCH_LEVEL, Number).filter((level) => level >= start && level <= end);
      player.send(SM_LoadCastRes, { res: new Map(levels.map((level) => [level, weightsAt(level).join('|')])) });
    }),
  ],
  attributes,
  shows(player) {
    const { worn, realmLevel } = player.state.runes;
    return worn.length > 0 ? { runeInfoVO: make(RuneInfoVO, { realmLevel, ...wornRunes(player) }) } : {};
  },
});

/** A rune that still waits is shown again, for free. */
function open(_: CM_OpenRuneBox, player: Player) {
  const { runes } = player.state;
  need(isOpen(player, RUNES));
  if (!runes.pending) {
    pay(player, [items(RUNE_BOX, 1)]);
    runes.pending = newRune(player);
    countDeed(player, 'OPEN_RUNE');
  }
  player.send(SM_OpenRuneBox, { runeInfo: ItemInfo.of(toRune(runes.pending)) });
}

/** Clients wait for the answer, so the sale of a rune that is gone has one too. */
function sell({ objId }: CM_SellRune, player: Player) {
  const { runes } = player.state;
  const price = runes.pending?.id === objId.toNumber() ? priceAt(runes.pending.level) : 0;
  if (price > 0) {
    runes.pending = null;
    give(player, [items(SALE_ITEM, price)]);
    gainRealmExperience(player);
  }
  player.send(SM_SellRune, { objId, num: price, type: SALE_ITEM });
  sendBox(player);
}

function gainRealmExperience({ game, state: { runes } }: Player) {
  const goal = game.tables.row('RUNEREALMRESOURCE', runes.realmLevel)?.exp ?? 0;
  runes.realmExp = Math.min(goal, runes.realmExp + 1);
  if (runes.realmExp < goal || runes.realmLevel === TOP_REALM) return;
  runes.realmLevel++;
  runes.realmExp = 0;
}

function wear({ objId, posId }: CM_TakeOnRune, player: Player) {
  const { runes } = player.state;
  const rune = need(runes.pending);
  need(rune.id === objId.toNumber() && rune.position === posId);
  runes.worn = [...runes.worn.filter(({ position }) => position !== posId), rune];
  runes.pending = null;
  player.send(SM_TakeOnRune, { runeHold: toHold(rune), allAttributes: toMap(attributes(player), toLong) });
  sendBox(player);
  sendAttributes(player);
}

function quench({ count }: CM_IncrRuneBoxQuenchLevel, player: Player) {
  const { runes } = player.state;
  need(isOpen(player, RUNES) && count > 0 && runes.quenchLevel + count <= TOP_QUENCH_LEVEL);
  pay(player, [items(QUENCH_STONE, count)]);
  runes.quenchLevel += count;
  sendBox(player);
}

function newRune(player: Player): HeldRune {
  const { random, tables } = player.game;
  const { realmLevel: level, quenchLevel } = player.state.runes;
  const roll = (most: number) => 1 + Math.floor(random() * most);
  const chances = weightsAt(quenchLevel).map((weight, i) => ({ weight, quality: i + 1 }));
  const { quality } = pickByWeight(chances, random);
  const strength = 2 * (level + quality) + roll(3);
  const extras = [BATTLE_KIND, RESISTANCE_KIND].map(attributesOfKind).map((keys) => {
    return { [keys[roll(keys.length) - 1]]: 20 * quality };
  });
  return {
    id: nextId(player),
    position: roll(kinds.length),
    level,
    quality,
    suitType: roll(suits.length),
    attributes: sum(readAttributes(tables, [attr('ATK', strength), attr('MAXHP', 8 * strength)]), ...extras),
  };
}

function attributes({ state }: Player): Attributes {
  return sum(...state.runes.worn.map((rune) => rune.attributes));
}

export function sendBox(player: Player) {
  const { pending, realmLevel, realmExp, quenchLevel } = player.state.runes;
  player.send(SM_RuneBoxInfo, { realmLevel, realmExp, quenchLevel, freeRune: pending && ItemInfo.of(toRune(pending)) });
}

function wornRunes(player: Player) {
  return { runeHolds: player.state.runes.worn.map(toHold), allAttributes: toMap(attributes(player), toLong) };
}

function toHold(rune: HeldRune): RuneHoldVO {
  return make(RuneHoldVO, { posId: rune.position, rune: toRune(rune) });
}

function toRune({ id, position, attributes, ...traits }: HeldRune): Rune {
  const attrData = make(RuneBaseAttrData, { attributes: toMap(attributes, toLong) });
  return make(Rune, { ...traits, attrData, itemModelId: kinds[position - 1].id, num: 1, objectId: toLong(id) });
}
