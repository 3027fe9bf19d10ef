import { Params } from 'app';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { Message } from 'com/common/connect/structure/Message';
import { long } from 'com/common/connect/utils/long';
import { UserObj } from 'com/game/model/UserObj';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { ToolKit } from 'com/utils/ToolKit';
import { AbstractItem, SM_Pack_AddItem, SM_Pack_ItemInfo, SM_Pack_ReduceItem } from 'com/zkProtocol/item';
import { ChangeMesg } from 'com/zkProtocol/packet';
import { forgetSingles } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { ItemTipsControl } from './control/ItemTipsControl';
import { SM_Pack_AddItemHandler, SM_Pack_ItemInfoHandler, SM_Pack_ReduceItemHandler } from './handlers';
import { BagModel } from './model/BagModel';

const [coin, stone, gift, potion, unknown] = [2, 101, 102, 103, 999];
const now = 1_700_000_000_000;

let sent: Record<string, unknown>[];
let events: unknown[];

beforeEach(() => {
  forgetSingles();
  quiet('warn');
  quiet('log');
  useTables({
    ITEMRESOURCE: [
      { id: coin, chinaname: 'Coins', type: 'ITEM' },
      { id: stone, chinaname: 'Stone', type: 'ITEM' },
      { id: gift, chinaname: 'Gift', type: 'PANDORA' },
      { id: potion, chinaname: 'Potion', type: 'ITEM', autoUse: 1 },
    ],
    CONFIGVALUE: [{ id: 13122, content: `[${stone}]` }],
  });
  Params.m_paySwitch = 1;
  vi.spyOn(ToolKit, 'getServerTimeMS').mockReturnValue(now);
  sent = [];
  vi.spyOn(BaseProtocol.prototype, 'send').mockImplementation((message: Message) => {
    sent.push({ ...message });
  });
  UserObj.ins.playerInfo.personId = long.ONE;
  events = [];
  for (const type of ['BAG_UPDATE', 'BAG_ADD_ITEMS', 'ITEM_UPDATE', 'ITEM_ADD', 'ITEM_REDUCE_OR_DELETE']) {
    BagModel.ins.on(type, events, (model?: unknown) => events.push(typeof model === 'number' ? [type, model] : type));
  }
});
afterEach(() => vi.restoreAllMocks());

const bag = () => BagModel.ins.GetNormalBag();
const held = () =>
  bag()
    .GetItemList()
    .map(({ itemModelId, num }) => [itemModelId, num]);

/** Stacks by key, which is their object id as well. */
function stacks(...items: [key: number, id: number, num: number, end?: number][]): Map<number, AbstractItem> {
  const make = (key: number, itemModelId: number, num: number, end = 0) =>
    Object.assign(new AbstractItem(), {
      itemModelId,
      num,
      objectId: long.fromNumber(key),
      deprecatedTime: long.fromNumber(end),
    });
  return new Map(items.map(([key, ...rest]) => [key, make(key, ...rest)]));
}

function apply(Handler: new () => { setMessage(m: any): void; action(): void }, message: Message, fields: object) {
  const handler = new Handler();
  handler.setMessage(Object.assign(message, { storageType: 0 }, fields));
  handler.action();
}
const load = (...items: Parameters<typeof stacks>) =>
  apply(SM_Pack_ItemInfoHandler, new SM_Pack_ItemInfo(), { itemInfos: stacks(...items) });
const add = (...items: Parameters<typeof stacks>) =>
  apply(SM_Pack_AddItemHandler, new SM_Pack_AddItem(), { addItems: stacks(...items), sourceId: 7 });
const reduce = (updates: [key: number, num: number][], packDelete: number[]) =>
  apply(SM_Pack_ReduceItemHandler, new SM_Pack_ReduceItem(), {
    packUpdate: updates.map(([key, num]) => Object.assign(new ChangeMesg(), { guid: long.fromNumber(key), num })),
    packDelete,
  });

it('loads the whole content, leaves out what it does not know and uses up what is for that', () => {
  load([1, stone, 5], [2, unknown, 1], [3, potion, 4]);
  expect([held(), events]).toEqual([[[stone, 5]], ['BAG_UPDATE']]);
  expect(sent).toMatchObject([
    { playerId: long.ONE, guid: long.fromNumber(3), num: 4, params: new Map([['autouse', '1']]) },
  ]);
});

it('takes whole stacks in place of those it has, and passes over what it does not know', () => {
  load([1, stone, 5], [2, gift, 1]);
  events.length = 0;
  add([1, stone, 9], [3, unknown, 1], [4, gift, 2]);
  expect(held()).toEqual([
    [stone, 9],
    [gift, 1],
    [gift, 2],
  ]);
  const added = [stone, gift].flatMap((id) => [
    ['ITEM_UPDATE', id],
    ['ITEM_ADD', id],
  ]);
  expect(events).toEqual(['BAG_ADD_ITEMS', ...added, 'BAG_UPDATE']);
  expect([BagModel.ins.NeedShowNew(gift), ReddotControl.ins.GetValue(ReddotConst.BAG)]).toEqual([true, 1]);
});

it('reduces by stack and deletes by key', () => {
  load([1, stone, 5], [2, stone, 3], [3, potion, 1]);
  events.length = 0;
  reduce(
    [
      [1, 0],
      [8, 4],
    ],
    [2, 3, 8],
  );
  expect([held(), [...bag().itemMap.keys()], bag().GetItemByID(stone)]).toEqual([[[stone, 0]], [1], null]);
  const lost = [stone, stone, potion].flatMap((id) => [
    ['ITEM_REDUCE_OR_DELETE', id],
    ['ITEM_UPDATE', id],
  ]);
  expect(events).toEqual([...lost, 'BAG_UPDATE']);
});

it('sells at once what is of no use without payments', () => {
  Params.m_paySwitch = 0;
  add([1, stone, 5], [2, potion, 2]);
  expect(sent).toMatchObject([{ num: 2 }, { sells: [{ guid: long.ONE, num: 5 }] }]);
  expect(held()).toHaveLength(2);
});

it.each([
  ['all stacks', stone, 12],
  ['the purse for a currency', coin, 500],
  ['nothing for an unknown item', unknown, 0],
  ['nothing that has expired', gift, 3],
])('counts %s', (_, id, count) => {
  load([1, stone, 5], [2, stone, 7], [3, coin, 1], [4, unknown, 9], [5, gift, 2, now], [6, gift, 3, now + 1]);
  UserObj.ins.playerInfo.setCoinValue(coin, 500);
  expect(BagModel.ins.getItemNumByModelId(id)).toBe(count);
});

it('shows where to get what is short', () => {
  const tips = vi.spyOn(ItemTipsControl.ins, 'openItemTips').mockImplementation(() => {});
  const notice = vi.spyOn(NoticeControl.ins, 'noticeConfig').mockImplementation(() => {});
  load([1, stone, 5]);
  expect([5, 6].map((count) => BagModel.ins.checkIsEnough(stone, count))).toEqual([true, false]);
  expect(BagModel.ins.checkIsEnough(stone, 9, false)).toBe(false);
  expect([tips.mock.calls, notice.mock.calls]).toEqual([[[stone, true]], [[1000066, ['Stone']]]]);
});
