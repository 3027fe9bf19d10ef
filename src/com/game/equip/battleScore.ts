import { PlayerCfgObj } from 'ResourceSystem/data/PlayerCfgObj';
import { SoulLoopAwakenLevelResourceCfgObj } from 'ResourceSystem/data/SoulLoopAwakenLevelResourceCfgObj';
import type { long } from 'com/common/connect/utils/long';
import { AttrConst } from 'com/game/attr/AttrConst';
import { AttributeType } from 'com/game/attribute/AttributeType';
import { type Amounts, toNumber } from 'com/game/attribute/amounts';
import { FIGHT_BONUS, RESISTANCE_BONUS } from 'com/game/attribute/attributeNames';
import { AttrShowCfgObj } from 'com/game/attribute/model/AttrShowCfgObj';
import type { Equipment } from 'com/zkProtocol/item';
import { EquipType } from './EquipType';
import { EquipModel } from './model/EquipModel';

/** Attributes by number while they are worked on; one that is not there counts as 0. */
export type WorkingMap = Map<number, number>;

/** Base attributes; the rate that raises each, in 1/10000, has the next number. */
const ratedKeys = [10, 20, 30, 40];
const lastSlot = 12;
/** Sums of fractions end a little beside the whole number that they stand for, and must not round up to the next. */
const noise = 1e-6;

/** What attributes are worth to a player of that level. */
export function calcBattleScore(attributes: Amounts, level: number): number {
  const specialWeight = PlayerCfgObj.ins.getDataById(level)?.specialPowerPrim ?? 0;
  let score = 0;
  for (const [id, amount] of attributes) {
    const row = AttrShowCfgObj.ins.getCfgById(id);
    if (!row) continue;
    const value = toNumber(amount);
    score += row.specialPowerSign ? (value * specialWeight) / 10_000 : value * (Number.parseFloat(row.attrPower) || 0);
  }
  return score;
}

export function getScore(piece: Equipment | null | undefined, level = 1): number {
  return partsOf(piece).reduce((score, attributes) => score + calcBattleScore(attributes, level), 0);
}

/** How much the battle score changes when the player wears the new piece in place of the other. */
export function getChangeBattleScore(
  worn: Equipment | null | undefined,
  offered: Equipment,
  _final: Amounts | null,
  origin: Amounts,
  level: number,
): number {
  const slots = EquipModel.ins.equipmentObjs;
  const before = copyOf(origin);
  calcAttrRate(before);
  for (const { equipment } of slots) if (equipment) addFixBaseAttr(equipment, before);

  const after = copyOf(origin);
  const slot = EquipType.itemId2EquipType(offered.itemModelId);
  for (const attributes of partsOf(worn)) changeAtt(attributes, -1, after, slot);
  for (const attributes of partsOf(offered)) changeAtt(attributes, 1, after, slot);
  calcAttrRate(after);
  for (const { equipment } of slots) {
    if (equipment && equipment.itemModelId !== worn?.itemModelId) addFixBaseAttr(equipment, after);
  }
  addFixBaseAttr(offered, after);
  return wholeScore(after, level) - wholeScore(before, level);
}

/** Raises the base attributes by their rates. */
export function calcAttrRate(attributes: WorkingMap) {
  for (const key of ratedKeys) {
    const rate = attributes.get(key + 1);
    if (rate) attributes.set(key, (attributes.get(key) ?? 0) * (1 + rate / 10_000));
  }
}

/** Adds or takes away what a piece gives; the player's other attributes may raise that for its slot. */
export function changeAtt(given: Amounts, sign: 1 | -1, attributes: WorkingMap, slot: number) {
  const bonuses: Record<number, number | undefined> = {
    [AttrConst.KIND_BATTLE]: attributes.get(Number(getBattleAttrNumKey(slot))),
    [AttrConst.KIND_BATTLE_RESIS]: attributes.get(Number(getResistanceBattleAttrNumKey(slot))),
  };
  for (const [key, amount] of given) {
    const id = Number(key);
    const value = toNumber(amount);
    const bonus = bonuses[AttrShowCfgObj.ins.getCfgById(id)?.attrKind ?? 0] ?? 0;
    const total = (attributes.get(id) ?? 0) + sign * (value + (value * bonus) / 10_000);
    attributes.set(id, Math.max(total, 0));
  }
}

/** Adds what the awakening of its slot makes of a piece's base attributes. */
export function addFixBaseAttr(piece: Equipment, attributes: WorkingMap) {
  const base = piece.baseAttributeData?.attributes;
  const slot = base && EquipModel.ins.getEquipmentObj(EquipType.itemId2EquipType(piece.itemModelId));
  const row = slot && SoulLoopAwakenLevelResourceCfgObj.ins.getCfg(slot.equipType, slot.awakeLevel);
  row?.baseAttrsType.forEach((name, index) => {
    const id = Number(AttributeType.string2NumKey(name));
    const bonus = Math.ceil((toNumber(base?.get(id)) * row.baseAttrs[index]) / 10_000);
    attributes.set(id, (attributes.get(id) ?? 0) + bonus);
  });
}

/** The attribute that raises what a slot's piece gives for battles. */
export function getBattleAttrNumKey(slot: number): string {
  return bonusKey(FIGHT_BONUS, slot, 'getBattleAttrNumKey');
}
/** The attribute that raises what a slot's piece gives against the attributes of others. */
export function getResistanceBattleAttrNumKey(slot: number): string {
  return bonusKey(RESISTANCE_BONUS, slot, 'getResistanceBattleAttrNumKey');
}

function bonusKey(first: number, slot: number, asker: string): string {
  const isWorn = slot >= 1 && slot <= lastSlot;
  if (!isWorn) console.error(`${asker} equipType:${slot}`);
  return String(first + (isWorn ? slot : lastSlot));
}

function copyOf(attributes: Amounts): WorkingMap {
  return new Map(Array.from(attributes, ([id, amount]) => [Number(id), toNumber(amount)]));
}

/** Extra attributes, then base ones. */
function partsOf(piece: Equipment | null | undefined): ReadonlyMap<number, long>[] {
  const parts = [piece?.excellentData?.attributes, piece?.baseAttributeData?.attributes];
  return parts.filter((attributes) => attributes !== undefined);
}

function wholeScore(attributes: WorkingMap, level: number): number {
  const whole = Array.from(attributes, ([id, value]) => [id, Math.max(Math.ceil(value - noise), 0)] as const);
  return Math.round(calcBattleScore(new Map(whole), level));
}
