/*
 * Keeps what a player wears and the levels of each slot, and answers requests to wear, sell and
 * raise. Pieces come from the waiting list of the box: wearing one moves it into its slot, and
 * selling removes it for coins and experience. Levels belong to the slot and not to the piece, so
 * they outlast a swap. Requests change the state first, then report the result and have the
 * player's attributes sent again where they may differ. Two functions turn pieces and levels into
 * attributes, one exported and one registered with the feature.
 */
import {
  CM_EquipAdd,
  CM_EquipEnhance,
  CM_EquipOneKeyAdd,
  CM_EquipOneKeyEnhance,
  CM_SellEquip,
  CM_TakeOnEquip,
  EquipmentBaseAttributeData,
  EquipmentExcellentData,
  EquipmentHoldVO,
  EquipmentSkillData,
  SM_EquipAdd,
  SM_EquipEnhance,
  SM_EquipInfo,
  SM_EquipOneKeyAdd,
  SM_EquipOneKeyEnhance,
  SM_SellEquip,
  SM_TakeOnEquip,
} from 'com/zkProtocol/equip';
import { Equipment } from 'com/zkProtocol/item';
import type { SourceRow } from '../../content/tables';
import { feature, on } from '../../game/feature';
import { make, toLong, toMap } from '../../game/make';
import { need } from '../../game/notices';
import type { Player } from '../../game/Player';
import { seeded } from '../../game/random';
import type { Tables } from '../../game/tables';
import { type Goods, readGoods } from '../bag/goods';
import { addItem, canPay, coin, pay } from '../bag/server';
import { nextId } from '../bag/stacks';
import { battleKind, findPiece, type Piece, resistanceKind, saleExperience, salePrice, slots } from '../box/rules';
import { finish } from '../box/server';
import { EXPERIENCE_BONUS } from '../goldenHammer/content';
import { type Attributes, readAttributes, sum } from '../growth/attributes';
import { attributesOf, gainExperience, sendAttributes } from '../growth/server';
import { count } from '../task/server';

/** The two ways to raise a slot, whatever piece it holds. */
type Raise = 'enhance' | 'extra';

/** All by slot. */
interface EquipmentState extends Record<Raise, Record<number, number>> {
  /**
   * An empty slot has no key, so the number of keys is the number of filled slots; dress relies on
   * that.
   */
  worn: Record<number, Piece>;
}

/**
 * Gives player.state a typed equipment field for other features too; fresh below has to supply its
 * first value.
 */
declare module '../../game/feature' {
  interface PlayerState {
    equipment: EquipmentState;
  }
}

const ENHANCING = 30003;
const EXTRAS = 30004;
/** Pieces that are handed out come from a box that has grown by one level in this many of the player's. */
const LEVELS_A_BOX_LEVEL = 15;

export default feature({
  functions: [ENHANCING, EXTRAS],
  isEarly: true,
  // Levels start as empty records, and readers take a missing slot as level 0.
  fresh: () => ({ equipment: { worn: {}, enhance: {}, extra: {} } }),
  tell: sendWorn,
  answers: [
    on(CM_TakeOnEquip, ({ objId }, player) => {
      // Ids travel as 64-bit values and are plain numbers inside the server.
      takeOn(player, objId.toNumber());
      finish(player);
    }),
    on(CM_SellEquip, ({ objIds }, player) => {
      const ids = objIds.map((id) => id.toNumber());
      sell(player, ids);
      finish(player);
    }),
    on(CM_EquipEnhance, ({ posId }, player) => {
      // The arguments are worked out before send runs, so the answer already holds the raised
      // level. The attributes go out last because they depend on it.
      player.send(SM_EquipEnhance, { posId, enhanceLv: raise(player, 'enhance', posId) });
      sendAttributes(player);
    }),
    on(CM_EquipAdd, ({ posId }, player) => {
      player.send(SM_EquipAdd, { posId, addLv: raise(player, 'extra', posId) });
      sendAttributes(player);
    }),
    on(CM_EquipOneKeyEnhance, (_, player) => {
      // The map lists each worn slot, including those that could not be raised, so the client can
      // take it over whole.
      player.send(SM_EquipOneKeyEnhance, { posId2Lv: raiseAll(player, 'enhance') });
      sendAttributes(player);
    }),
    on(CM_EquipOneKeyAdd, (_, player) => {
      player.send(SM_EquipOneKeyAdd, { posId2Lv: raiseAll(player, 'extra') });
      sendAttributes(player);
    }),
  ],
  attributes: raisedAttributes,
  madeUp: dress,
  // dress has to come first, or the two messages would describe the player without the added
  // pieces.
  everything(player) {
    dress(player);
    sendWorn(player);
    sendAttributes(player);
  },
});

/**
 * Whole-number keys of an object come in ascending order, so the pieces are listed by slot.
 */
export function wornHolds(player: Player): EquipmentHoldVO[] {
  return Object.values(player.state.equipment.worn).map((piece) => toHold(player, piece));
}

function sendWorn(player: Player) {
  player.send(SM_EquipInfo, { equipmentHoldVOs: wornHolds(player) });
}

/** Fills two slots for each level beyond the first, with the same pieces at every start. */
function dress(player: Player) {
  // Pieces already worn stay and count towards the target; only what is lacking gets added.
  const { id, growth, equipment } = player.state;
  const random = seeded(id);
  // Level 15 still gives box level 1, level 16 gives 2 and level 40 gives 3. The number of rows in
  // the box table is the upper limit.
  const boxLevel = Math.min(
    Math.ceil(growth.level / LEVELS_A_BOX_LEVEL),
    player.game.tables.rows('BOXLEVELRESOURCE').length,
  );
  // Level 1 gets none, level 4 gets 6, and from level 7 on all twelve slots are due.
  const pieces = Math.min(slots.length, 2 * (growth.level - 1));
  // The filled slots are gathered anew on each pass because the last piece changed them. A piece
  // for a slot in use would replace the old one without raising the count, so the loop ends only
  // once enough different slots are filled.
  while (Object.keys(equipment.worn).length < pieces) {
    const filled = Object.keys(equipment.worn).map(Number);
    const piece = findPiece(player.game.tables, random, { boxLevel, playerLevel: growth.level, filled });
    equipment.worn[piece.slot] = { id: nextId(player), ...piece };
  }
}

/** The piece taken off waits before all others: clients may sell it unasked. */
function takeOn(player: Player, id: number) {
  const { box, equipment } = player.state;
  const piece = box.waiting.find((waiting) => waiting.id === id);
  // An id that is not waiting, for instance of a piece sold a moment ago, changes nothing and
  // sends no answer from here.
  if (!piece) return;
  // Must be read before the next line overwrites the slot, or the old piece would be lost.
  const takenOff = equipment.worn[piece.slot];
  equipment.worn[piece.slot] = piece;
  const others = box.waiting.filter((waiting) => waiting !== piece);
  box.waiting = takenOff ? [takenOff, ...others] : others;
  // toHold adds the levels of the slot, so the new piece shows those that the old one had.
  player.send(SM_TakeOnEquip, { equipmentHoldVO: toHold(player, piece) });
  sendAttributes(player);
  count(player, 'TAKE_ON', 1);
}

function sell(player: Player, ids: readonly number[]) {
  const { tables } = player.game;
  const { box } = player.state;
  // Goes through the waiting pieces and not through the ids, so an id sent twice sells once, and
  // ids of worn or unknown pieces have no effect.
  const sold = box.waiting.filter(({ id }) => ids.includes(id));
  if (sold.length === 0) return;
  box.waiting = box.waiting.filter((piece) => !sold.includes(piece));
  // The sum inside the callback is the running total and hides the imported function of that name.
  const total = (amountOf: (piece: Piece) => number) => sold.reduce((sum, piece) => sum + amountOf(piece), 0);
  player.send(SM_SellEquip, { objIds: sold.map(({ id }) => toLong(id)) });
  addItem(player, coin, total(salePrice));
  const experience = total((piece) => saleExperience(tables, piece));
  // The bonus is in 1/10000 and its share is rounded up: 55 experience with a bonus of 1000 gives
  // 55 + 6 = 61.
  const bonus = attributesOf(player)[EXPERIENCE_BONUS] ?? 0;
  gainExperience(player, experience + Math.ceil((experience * bonus) / 10_000));
  // Counts pieces, not requests.
  count(player, 'SELL', sold.length);
}

function toHold({ state, game }: Player, piece: Piece): EquipmentHoldVO {
  const { enhance, extra } = state.equipment;
  return make(EquipmentHoldVO, {
    posId: piece.slot,
    enhanceLv: enhance[piece.slot] ?? 0,
    addLv: extra[piece.slot] ?? 0,
    equipment: toEquipment(game.tables, piece),
  });
}

export function toEquipment(tables: Tables, piece: Piece): Equipment {
  // A piece without a row in the table still gets sent, with 0 for both marks.
  const { equipmentIconId = 0, excellenceId = 0 } = rowOf(tables, piece) ?? {};
  return make(Equipment, {
    isInit: true,
    level: piece.level,
    mul: 1,
    resMark: equipmentIconId,
    itemModelId: piece.itemId,
    num: 1,
    objectId: toLong(piece.id),
    excellentData: make(EquipmentExcellentData, {
      excellentId: excellenceId,
      attributes: toMap(piece.excellent, toLong),
    }),
    baseAttributeData: make(EquipmentBaseAttributeData, { attributes: toMap(piece.base, toLong) }),
    skillData: make(EquipmentSkillData, { skillLevel: piece.quality }),
  });
}

/** What the worn pieces give. The player's other attributes may raise the excellent ones of a slot, in 1/10000. */
export function wornAttributes({ state, game: { tables } }: Player, others: Attributes): Attributes {
  const { worn } = state.equipment;
  const raised = Object.values(worn).map(({ slot, excellent }) => {
    // Slot 3 reads attributes 528 and 540, the ids that slotBonus in the content gives to the
    // battle and resistance bonus of that slot.
    const bonuses: Attributes = { [battleKind]: others[525 + slot] ?? 0, [resistanceKind]: others[537 + slot] ?? 0 };
    const values = Object.entries(excellent).map(([key, value]) => {
      const kind = tables.row('ATTRSHOWRESOURCE', Number(key))?.attrKind ?? 0;
      // A value of 200 with a bonus of 2500 becomes 250. Attributes of neither kind keep their
      // value.
      return [key, value * (1 + (bonuses[kind] ?? 0) / 10_000)];
    });
    return Object.fromEntries(values);
  });
  // Base attributes enter as they are; only the excellent ones were raised above.
  return sum(...Object.values(worn).map(({ base }) => base), ...raised);
}

/** What the levels of the slots give to the pieces in them. */
function raisedAttributes({ state: { equipment }, game: { tables } }: Player): Attributes {
  // Starts from the worn pieces, so the levels of an empty slot give nothing until a piece fills
  // it.
  const rows = Object.values(equipment.worn).flatMap((piece) => {
    return (['enhance', 'extra'] as const).map((way) => levelRow(tables, way, piece, equipment[way][piece.slot] ?? 0));
  });
  return sum(...rows.map((row) => readAttributes(tables, row?.attrs)));
}

/** One level up; gives the new one. */
function raise(player: Player, way: Raise, slot: number): number {
  const levels = player.state.equipment[way];
  // The price has to be read and paid before the level rises, since it depends on the current
  // level. The check by need keeps an undefined price away from pay.
  pay(player, need(priceOf(player, way, slot)));
  levels[slot] = (levels[slot] ?? 0) + 1;
  if (way === 'enhance') count(player, 'ENHANCE');
  return levels[slot];
}

/** None unless the slot holds a piece and the next level exists. */
function priceOf({ state: { equipment }, game: { tables } }: Player, way: Raise, slot: number): Goods[] | undefined {
  const piece = equipment.worn[slot];
  const level = equipment[way][slot] ?? 0;
  // At level 4 the row for level 5 must exist, but the price stands in the row for level 4. The
  // price in the last row of a curve is therefore never charged.
  if (!piece || !levelRow(tables, way, piece, level + 1)) return undefined;
  return readGoods(levelRow(tables, way, piece, level)?.consumes);
}

/** One level for each slot as far as the player can pay; gives the levels of all worn slots. */
function raiseAll(player: Player, way: Raise): Map<number, number> {
  const { equipment } = player.state;
  const worn = Object.keys(equipment.worn).map(Number);
  // Price and funds are checked anew for each slot because earlier steps have used some up. Lower
  // slot numbers go first, so they win when the stones run short.
  for (const slot of worn) {
    const price = priceOf(player, way, slot);
    if (price && canPay(player, price)) raise(player, way, slot);
  }
  return new Map(worn.map((slot) => [slot, equipment[way][slot] ?? 0]));
}

/** What a level gives, and what the step to the next one costs. */
function levelRow(tables: Tables, way: Raise, piece: Piece, level: number) {
  const { attrType1, attrType2 } = rowOf(tables, piece) ?? {};
  const curve = way === 'enhance' ? attrType1 : attrType2;
  // Enhancing needs rows of type 1, extra levels take rows of another type, and the curve must
  // match the piece as well. A row without a level counts as level 0.
  return tables.rows('EQUIPMENTENHANCERESOURCE').find((row) => {
    return (row.type === 1) === (way === 'enhance') && row.attrType === curve && (row.level ?? 0) === level;
  });
}

/**
 * Pieces store only the id of their item, so this lookup ties them to their row.
 */
function rowOf(tables: Tables, { itemId }: Piece): SourceRow<'EQUIPMENTRESOURCE'> | undefined {
  return tables.rows('EQUIPMENTRESOURCE').find((row) => row.itemId === itemId);
}
