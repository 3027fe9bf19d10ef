/*
 * Checks the score functions and the lookups of EquipUtil against a few made-up table rows. The
 * helper piece builds an item to wear or to offer, and wear replaces what EquipModel reports, so
 * that a score change sees one slot only. The expected numbers follow from the weights in the
 * rows: 2 for attribute 10 and 0.5 for 70.
 */
import { long } from 'com/common/connect/utils/long';
import { EquipmentBaseAttributeData, EquipmentExcellentData } from 'com/zkProtocol/equip';
import { Equipment } from 'com/zkProtocol/item';
import { forgetSingles } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { EquipUtil } from './EquipUtil';
import { EquipModel } from './model/EquipModel';
import type { EquipmentObj } from './model/EquipmentObj';

/** Attribute 70 is for battles, 80 a special one. */
const hat = 1;
const slot = 6;

beforeEach(() => {
  quiet('log', 'error');
  // Without this, EquipSettings could keep what it parsed from the tables of an earlier test.
  forgetSingles();
  useTables(
    {
      ATTRSHOWRESOURCE: [
        { id: 10, attr: 'ATK', attrKind: 1, attrPower: '2' },
        { id: 70, attr: 'STUN_RATE', attrKind: 2, attrPower: '0.5' },
        { id: 80, attr: 'LUCK', attrKind: 4, attrPower: '9', specialPowerSign: 1 },
      ],
      PLAYERLEVELRESOURCE: [{ id: 1, specialPowerPrim: 20_000 }],
      EQUIPMENTRESOURCE: [hat, hat + 1].map((itemId) => ({ id: itemId, itemId, equipmentType: 'HAT' })),
      SOULLOOPAWAKENLEVELRESOURCE: [
        { id: 1, equipmentType: 'HAT', awakenLevel: 2, baseAttrsType: ['ATK'], baseAttrs: [5000] },
      ],
      CONFIGVALUE: [
        { id: 102201, content: '["3_Rare "]' },
        { id: 100501, content: '["5:low", "10:high"]' },
      ],
    },
    { texts: { 141280205: 'Hat', 13639: 'Other' } },
  );
});
afterEach(() => {
  vi.restoreAllMocks();
});

type Values = Record<number, number>;
const toMap = <T>(values: Values, convert: (value: number) => T) =>
  new Map(Object.entries(values).map(([id, value]) => [Number(id), convert(value)]));

function piece(base: Values, extra: Values = {}, itemModelId = hat): Equipment {
  return Object.assign(new Equipment(), {
    itemModelId,
    baseAttributeData: Object.assign(new EquipmentBaseAttributeData(), { attributes: toMap(base, long.fromNumber) }),
    excellentData: Object.assign(new EquipmentExcellentData(), { attributes: toMap(extra, long.fromNumber) }),
  });
}

function wear(equipment: Equipment | null, awakeLevel = 0) {
  const worn = { equipType: slot, awakeLevel, equipment } as EquipmentObj;
  // Both ways to the slot are needed: the list feeds the loops over worn pieces, and
  // getEquipmentObj gives the awakening level, even for an empty slot.
  vi.spyOn(EquipModel.ins, 'equipmentObjs', 'get').mockReturnValue([worn]);
  vi.spyOn(EquipModel.ins, 'getEquipmentObj').mockReturnValue(worn);
}

describe('the battle score', () => {
  it('weighs what the tables know; special attributes only by the level', () => {
    // 3 * 2 + 5 * 20000 / 10000 = 16; attribute 999 has no row and adds nothing.
    expect(
      EquipUtil.calcBattleScore(
        new Map([
          [10, 3],
          [80, 5],
          [999, 7],
        ]),
        1,
      ),
    ).toBe(16);
    // 3 * 2 from the base part and 4 * 0.5 from the extra part make 8.
    expect([EquipUtil.getScore(piece({ 10: 3 }, { 70: 4 })), EquipUtil.getScore(null)]).toEqual([8, 0]);
  });

  // For the awakened slot, attribute 10 is 50 + ceil(5 * 0.5) = 53 before and 50 - 5 + 8 + ceil(8
  // * 0.5) = 57 after, so the score goes from 106 to 114. For -84, 50 - 80 stops at 0 before 8 is
  // added, so 100 falls to 16. The last two cases show that both totals are rounded before the
  // subtraction: 0.5 against 0 gives 1, but 1 against 0.5 gives 0.
  it.each<[string, Equipment | null, number, Equipment, Values, number]>([
    ['the same piece', piece({ 10: 5 }), 0, piece({ 10: 5 }), { 10: 50 }, 0],
    ['a better piece', piece({ 10: 5 }), 0, piece({ 10: 8 }), { 10: 50 }, 6],
    ['a piece for an empty slot', null, 0, piece({ 10: 8 }, { 70: 3 }), { 10: 50 }, 18],
    ['a piece under an attack rate', piece({ 10: 5 }), 0, piece({ 10: 8 }), { 10: 50, 11: 10_000 }, 12],
    ['a piece whose slot raises it', null, 0, piece({}, { 70: 10 }), { 531: 10_000 }, 10],
    ['a piece for an awakened slot', piece({ 10: 5 }), 2, piece({ 10: 8 }, {}, hat + 1), { 10: 50 }, 8],
    ['less than the worn piece claims to give', piece({ 10: 80 }), 0, piece({ 10: 8 }), { 10: 50 }, -84],
    ['half a point up', null, 0, piece({}, { 70: 1 }), {}, 1],
    ['half a point from a half', null, 0, piece({}, { 70: 1 }), { 70: 1 }, 0],
  ])('changes by %s', (_, worn, awakeLevel, offered, origin, change) => {
    wear(worn, awakeLevel);
    expect(EquipUtil.getChangeBattleScore(worn, offered, null, toMap(origin, String), 1)).toBe(change);
  });
});

// These calls run while the tests are collected, before beforeEach has set any tables, which works
// because frames depend on quality and slot alone.
it.each([
  [EquipUtil.getEquipFrame(7, 0), 'skins/skins_quality-box_9.png'],
  [EquipUtil.getEquipFrame(6, 0), 'skins/skins_quality-box_6.png'],
  [EquipUtil.getEquipFrame(7, 3), 'skins/skins_soul_bg_0.png'],
  [EquipUtil.getEquipFrame(0, 104), 'skins/skins_item_qua_1.png'],
  [EquipUtil.getEquipFrame(12, 104), 'skins/skins_item_qua_9.png'],
  [EquipUtil.getEquipFrameEff(1), ''],
])('frame %#', (path, expected) => {
  expect(path).toBe(expected);
});

it('names qualities and slots, and finds the light of a level', () => {
  expect([EquipUtil.getPreName(3), EquipUtil.getPreName(4)]).toEqual(['Rare ', '']);
  expect([EquipUtil.getTypeName(6), EquipUtil.getTypeName(105)]).toEqual(['Hat', 'Other']);
  // Slot 0 is not a worn one, so its key falls back to that of slot 12.
  expect([EquipUtil.getBattleAttrNumKey(6), EquipUtil.getResistanceBattleAttrNumKey(0)]).toEqual(['531', '549']);
  // The levels lie below the first light, exactly on it, and on the last one.
  const lights = [4, 5, 10].map((enhanceLevel) => {
    const worn = { enhanceLevel } as EquipmentObj;
    return [false, true].map((isNext) => EquipUtil.getEnhanceLightEffectData(worn, isNext)?.resName ?? null);
  });
  expect(lights).toEqual([
    [null, 'low'],
    ['low', 'high'],
    ['high', 'high'],
  ]);
  expect(EquipUtil.highestLightEnhanceLevel).toBe(10);
});
