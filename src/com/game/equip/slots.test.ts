import { testScene } from 'com/f1/ui/testScene';
import { BagModel } from 'com/game/bag/model/BagModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import {
  EquipmentHoldVO,
  SM_EquipAdd,
  SM_EquipEnhance,
  SM_EquipInfo,
  SM_EquipOneKeyAdd,
  SM_EquipOneKeyEnhance,
} from 'com/zkProtocol/equip';
import { SingleEquipAwakeVO, SM_EquipAwakeInfo } from 'com/zkProtocol/equipawake';
import { Equipment } from 'com/zkProtocol/item';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { EquipControl } from './control/EquipControl';
import * as handlers from './handlers';
import { EquipModel } from './model/EquipModel';

const [coin, stone, gem, crystal] = [2, 101, 102, 103];
const [ring, sword, shield, rareRing, unknown] = [202, 204, 205, 212, 999];
const ringSlot = 2;
const swordSlot = 4;

const owned: Record<number, number> = {};
let news: string[];
let model: EquipModel;

const item = (id: number, count: number) => ({ type: 'Item', value: `${id}:${count}` });
const levels = (type: number, attrType: number, cost: (level: number) => ReturnType<typeof item>[]) =>
  [0, 1, 2].map((level) => ({ id: attrType * 10 + level, type, attrType, level, consumes: cost(level), attrs: [] }));

beforeEach(() => {
  testScene.start();
  quiet('log', 'info', 'warn', 'error');
  useTables({
    ITEMRESOURCE: [coin, stone, gem, crystal, ring, sword, shield, rareRing].map((id) => ({ id, quality: id % 10 })),
    EQUIPMENTRESOURCE: [
      { id: 1, itemId: ring, equipmentType: 'LEFTRING', attrType1: 1, attrType2: 2 },
      { id: 2, itemId: sword, equipmentType: 'LEFTWEAPON', attrType1: 1, attrType2: 2, equipmentIconId: 7 },
      { id: 3, itemId: shield, equipmentType: 'RIGHTWEAPON', attrType1: 1, attrType2: 2 },
      { id: 4, itemId: rareRing, equipmentType: 'LEFTRING', attrType1: 3, attrType2: 4 },
    ],
    EQUIPMENTSHOWRESOURCE: [{ id: 1, jobId: 1, equipmentType: 'LEFTWEAPON', equipmentIconId: 7, equipModel: 'blade' }],
    EQUIPMENTENHANCERESOURCE: [
      ...levels(1, 1, (level) => [item(stone, level + 1), { type: 'Currency', value: `Coin:${100 * (level + 1)}` }]),
      ...levels(2, 2, (level) => [item(gem, level + 1)]),
      ...levels(1, 3, (level) => [item(crystal, level + 1)]),
      ...levels(2, 4, (level) => [item(stone, level + 1)]),
    ],
    SOULLOOPAWAKENLEVELRESOURCE: [
      { id: 1, equipmentType: 'LEFTRING', awakenLevel: 1, consume: [item(crystal, 3)] },
      { id: 2, equipmentType: 'LEFTRING', awakenLevel: 2, consume: [item(crystal, 6)] },
    ],
    CONFIGVALUE: [
      { id: 106601, content: `["${crystal}_5", "${crystal}_10|${gem}_1"]` },
      { id: 106602, content: '["RIGHTWEAPON_2", "ELITE_MONSTER_FRAGMENT_4"]' },
      { id: 100140, content: `[0, 0, 0, ${sword}]` },
    ],
  });
  Object.assign(owned, { [coin]: 1000, [stone]: 0, [gem]: 0, [crystal]: 0 });
  vi.spyOn(BagModel.ins, 'getItemNumByModelId').mockImplementation((id) => owned[id] ?? 0);
  vi.spyOn(UIOperUtil, 'checkOpen').mockReturnValue(true);
  const { playerInfo } = UserObj.ins;
  playerInfo.job = 1;
  playerInfo.setCoinValue(coin, 1000);
  news = [];
  for (const slot of [ringSlot, swordSlot, 5]) {
    EquipControl.ins.on(`on_equip_change_${slot}`, null, () => news.push(`slot ${slot}`));
  }
  EquipControl.ins.on('on_equip_enhance', null, () => news.push('enhanced'));
  model = EquipModel.ins;
});
afterEach(async () => {
  // Slots may still have news to tell, which would reach the next test.
  await testScene.pass(200);
  testScene.end();
  vi.restoreAllMocks();
});

function hold(itemModelId: number, enhanceLv = 0, addLv = 0, posId = 0): EquipmentHoldVO {
  const equipment = Object.assign(new Equipment(), { itemModelId });
  return Object.assign(new EquipmentHoldVO(), { posId, equipment, enhanceLv, addLv });
}
function receive(name: keyof typeof handlers, message: object) {
  const handler = new handlers[name]();
  handler.setMessage(message as any);
  handler.action();
}
const wear = (...holds: EquipmentHoldVO[]) =>
  receive('SM_EquipInfoHandler', Object.assign(new SM_EquipInfo(), { equipmentHoldVOs: holds }));
const worn = (slot: number) => model.getEquipmentObj(slot)!;
const awaken = (...slots: [slot: number, isUnlock: boolean, level: number][]) =>
  receive(
    'SM_EquipAwakeInfoHandler',
    Object.assign(new SM_EquipAwakeInfo(), {
      equipAwakeVOMap: new Map(
        slots.map(([slot, isUnlock, level]) => [slot, Object.assign(new SingleEquipAwakeVO(), { isUnlock, level })]),
      ),
    }),
  );
async function gain(id: number, count: number) {
  owned[id] += count;
  BagModel.ins.GetNormalBag().event('ITEM_UPDATE', id);
  await testScene.pass(100);
}

describe('a worn piece', () => {
  it('goes where its item belongs, whatever slot the server names', () => {
    wear(hold(ring, 0, 0, 3), hold(unknown, 0, 0, 6), hold(sword));
    expect(model.equipmentObjs.map(({ equipType, quality }) => [equipType, quality])).toEqual([
      [ringSlot, 2],
      [swordSlot, 4],
    ]);
    expect(news).toEqual(['slot 2', 'slot 4']);
    expect(UserObj.ins.playerInfo.weaponShowID).toBe('blade');
  });

  it('for a preview leaves the player and his slots alone', async () => {
    const piece = model.createEquipmentObj(swordSlot);
    await testScene.pass(200);
    expect([piece.quality, model.equipmentObjs, news, UserObj.ins.playerInfo.weaponShowID]).toEqual([4, [], [], null]);
  });
});

it.each([
  ['the lowest', [hold(sword, 1), hold(ring, 2), hold(shield, 0)], 5],
  ['of equal ones the first slot', [hold(shield, 1), hold(sword, 1), hold(ring, 1)], 2],
])('lets %s be raised next', (_, holds, slot) => {
  wear(...holds);
  expect(model.minEnhanceObj!.equipType).toBe(slot);
  receive('SM_EquipEnhanceHandler', Object.assign(new SM_EquipEnhance(), { posId: slot, enhanceLv: 2 }));
  expect(model.minEnhanceObj!.equipType).toBe(slot);
});

describe('what the player can pay for', () => {
  const can = () => [worn(ringSlot).isCanEnhance, worn(ringSlot).isCanAddExtraLevel, worn(ringSlot).isCanAwake];

  it('follows his things, and is told once for changes that come together', async () => {
    wear(hold(ring));
    await testScene.pass(100);
    news = [];
    await gain(stone, 1);
    expect([can(), news]).toEqual([[true, false, false], ['slot 2']]);
    owned[gem] = 1;
    await gain(crystal, 5);
    expect([can(), news]).toEqual([
      [true, true, true],
      ['slot 2', 'slot 2'],
    ]);
    await gain(unknown, 1);
    await gain(stone, 1);
    expect(news).toHaveLength(2);
    UserObj.ins.playerInfo.setCoinValue(coin, 99);
    await testScene.pass(100);
    expect(can()).toEqual([false, true, true]);
  });

  // biome-ignore format: a table
  it.each<[level: number, cost: number[][], isHighest: boolean]>([
    [0, [[stone, 1], [coin, 100]], false],
    [1, [[stone, 2], [coin, 200]], false],
    [2, [[stone, 3], [coin, 300]], true],
    [3, [], true],
  ])('costs at level %i', async (level, cost, isHighest) => {
    Object.assign(owned, { [stone]: 9 });
    wear(hold(ring, level));
    await testScene.pass(100);
    const slot = worn(ringSlot);
    expect(slot.enhanceConsumeMaterialArr.map(({ modelId, num }) => [modelId, num])).toEqual(cost);
    expect([slot.isHighestEnhanceLevel, slot.isCanEnhance]).toEqual([isHighest, !isHighest]);
  });

  it('costs what another piece says, though its slot keeps the levels', async () => {
    owned[gem] = 1;
    wear(hold(ring));
    await testScene.pass(100);
    expect(can()).toEqual([false, true, false]);
    wear(hold(rareRing));
    await gain(crystal, 1);
    const { enhanceConsumeMaterialArr, addExtraLevelConsumeMaterialArr } = worn(ringSlot);
    const costs = [...enhanceConsumeMaterialArr, ...addExtraLevelConsumeMaterialArr];
    expect([costs.map(({ modelId }) => modelId), can()]).toEqual([
      [crystal, stone],
      [true, false, false],
    ]);
  });

  it('needs the function to be open', async () => {
    Object.assign(owned, { [stone]: 9, [gem]: 9, [crystal]: 9 });
    wear(hold(ring));
    await testScene.pass(100);
    expect(can()).toEqual([true, true, true]);
    vi.spyOn(UIOperUtil, 'checkOpen').mockImplementation((functionId) => functionId === 30004);
    expect(can()).toEqual([false, true, false]);
  });
});

describe('awakening', () => {
  const costs = (slot: number) => worn(slot).awakeCostArr?.map(({ modelId, num }) => [modelId, num]) ?? null;

  it('makes the next unlocking dearer for all locked slots', () => {
    wear(hold(ring), hold(sword));
    expect([costs(ringSlot), costs(swordSlot)]).toEqual([[[crystal, 5]], [[crystal, 5]]]);
    awaken([ringSlot, true, 0], [swordSlot, false, 0], [7, true, 3]);
    expect([costs(ringSlot), costs(swordSlot)]).toEqual([
      [[crystal, 3]],
      [
        [crystal, 10],
        [gem, 1],
      ],
    ]);
    awaken([ringSlot, true, 2], [swordSlot, true, 0]);
    expect([costs(ringSlot), costs(swordSlot)]).toEqual([null, null]);
    wear(hold(shield));
    expect(costs(5)).toEqual([]);
  });

  it('is told of when it opens', async () => {
    vi.mocked(UIOperUtil.checkOpen).mockReturnValue(false);
    new EquipModel().setEquipment(hold(ring));
    await testScene.pass(100);
    news = [];
    gameBus.event('UP_FUNCTION_OPEN', [[31274], false]);
    await testScene.pass(100);
    expect(news).toEqual(['slot 2']);
  });

  it('waits for other slots where the settings say so', async () => {
    owned[crystal] = 99;
    wear(hold(shield), hold(ring), hold(sword));
    await testScene.pass(100);
    expect([worn(5).isCanAwake, worn(ringSlot).isCanAwake]).toEqual([false, true]);
    expect([5, 103, 1].map((slot) => model.getNeedUnlockAwakeNum(slot))).toEqual([2, 4, 0]);
  });
});

it.each([
  ['one step', 'SM_EquipEnhanceHandler', new SM_EquipEnhance(), { posId: ringSlot, enhanceLv: 1 }, 1, true],
  ['a step that was known', 'SM_EquipEnhanceHandler', new SM_EquipEnhance(), { posId: ringSlot }, 1, false],
  ['a step of an empty slot', 'SM_EquipEnhanceHandler', new SM_EquipEnhance(), { posId: 9, enhanceLv: 1 }, 0, false],
  ['an extra level', 'SM_EquipAddHandler', new SM_EquipAdd(), { posId: ringSlot, addLv: 1 }, 1, false],
  [
    'all slots',
    'SM_EquipOneKeyEnhanceHandler',
    new SM_EquipOneKeyEnhance(),
    { [ringSlot]: 1, [swordSlot]: 2 },
    1,
    true,
  ],
  [
    'all slots as they were',
    'SM_EquipOneKeyEnhanceHandler',
    new SM_EquipOneKeyEnhance(),
    { [ringSlot]: 0, 9: 5 },
    0,
    false,
  ],
  ['extra levels', 'SM_EquipOneKeyAddHandler', new SM_EquipOneKeyAdd(), { [ringSlot]: 1, [swordSlot]: 1 }, 1, false],
] as const)('celebrates %s as it should', (_, handler, message, content, times, isTold) => {
  const play = vi.spyOn(NoticeControl.ins, 'playFrameAnimTips').mockImplementation(() => {});
  wear(hold(ring), hold(sword));
  news = [];
  const posId2Lv = new Map(Object.entries(content).map(([slot, level]) => [Number(slot), level]));
  receive(handler, 'posId2Lv' in message ? Object.assign(message, { posId2Lv }) : Object.assign(message, content));
  expect([play.mock.calls.length, news.includes('enhanced')]).toEqual([times, isTold]);
});
