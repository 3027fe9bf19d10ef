/*
 * Pins down how the small containers and converters behave at their edges: duplicates, full
 * buffers, empty input and unknown names. The containers are filled with a few values and compared
 * with literal results, while Base64 is checked against Node's Buffer. The attribute test sets up
 * a table of its own first.
 */
import { AttributeType } from 'com/game/attribute/AttributeType';
import { ServerFightPool } from 'com/game/f1/ServerFightPool';
import { LoopArray } from 'com/game/model/LoopArray';
import { ResourceNames } from 'com/game/staticdata/ResourceNames';
import { forgetSingles } from 'engine';
import { describe, expect, it } from 'vitest';
import { useTables } from 'world/content/useTables';
import { AttrData } from './AttrData';
import { Base64Utils } from './Base64Utils';
import { DuLinkList } from './DuLinkList';
import { ObjectPool } from './ObjectPool';

describe('DuLinkList', () => {
  it('keeps both sides alike', () => {
    const links = new DuLinkList<string, number>();
    links.addItem('a', 1);
    // The repeated pair must not count twice: getItem1('a') is still [1].
    links.addItem('a', 1);
    links.addItem1('b', [1, 2]);
    // A pair with the value 0 leaves no trace: 'c' is missing from item1 below, and item2 ends
    // empty.
    links.addItem('c', 0);
    expect([links.getItem1('a'), links.getItem2(1)]).toEqual([[1], ['a', 'b']]);
    expect([links.hasLinked('b', 2), links.hasLinked('a', 2), links.hasLinked('c', 1)]).toEqual([true, false, false]);
    // Only the first removal finds the pair. 'a' then has no partner left and disappears, while 1
    // stays because 'b' still holds it.
    expect([links.removeItem('a', 1), links.removeItem('a', 1)]).toEqual([true, false]);
    expect([links.item1, links.getItem2(1)]).toEqual([['b'], ['b']]);
    // Removing 'b' drops its links to 1 and 2 together, which empties the other side too.
    expect([links.removeItem1('b'), links.removeItem1('b')]).toEqual([true, false]);
    expect(links.item2).toEqual([]);
  });
});

describe('LoopArray', () => {
  const full = (...elements: number[]) => {
    const list = new LoopArray<number>(3);
    list.pushArr(elements);
    return list;
  };

  it('is a ring', () => {
    // With three places, the 4 overwrites the 1 in place, so the raw data reads [4, 2, 3]. getObj
    // counts from the oldest value and gives 2, 3, 4.
    const ring = full(1, 2, 3, 4);
    expect([ring.dataLst, [0, 1, 2].map((i) => ring.getObj(i))]).toEqual([
      [4, 2, 3],
      [2, 3, 4],
    ]);
    // The newest value comes back, not the oldest, which would be 2.
    expect(ring.popShift()).toBe(4);
    ring.clear();
    ring.push(9);
    expect(ring.getObj(0)).toBe(9);
  });

  it('is a short queue', () => {
    const queue = full(1, 2, 3);
    // Unlike push, append moves the values up: 1 falls out in front and 5 goes to the end.
    queue.append(5);
    expect(queue.dataLst).toEqual([2, 3, 5]);
    // Here shift inserts in front and drops the last value, 5.
    queue.shift(0);
    expect(queue.dataLst).toEqual([0, 2, 3]);
  });
});

it('pools: one keeps nothing, the other 501 objects', () => {
  const first = ObjectPool.CheckOut(Date);
  ObjectPool.CheckIn(first);
  expect(ObjectPool.CheckOut(Date)).not.toBe(first);
  // The object with i = 502 meets a full pool and is dropped, so the next one handed out is the
  // last kept, 501.
  for (let i = 1; i <= 502; i++) ServerFightPool.recover('hit', { i });
  expect(ServerFightPool.getPoolBySign('hit')).toHaveLength(501);
  expect(ServerFightPool.getItemByClass('hit', Object)).toEqual({ i: 501 });
});

// The lengths 0 to 6 go through each case of padding, such as "Zg==" for 'f' and "Zm8=" for 'fo'.
// The last sign takes three bytes in UTF-8.
it.each(['', 'f', 'fo', 'foo', 'foob', 'fooba', 'foobar', '神'])('Base64 of "%s"', (text) => {
  const encoded = Buffer.from(text).toString('base64');
  expect(Base64Utils.encodeStr2(text)).toBe(encoded);
  expect(Base64Utils.decodeToByte(encoded).readText()).toBe(text);
});

it('attributes have a name and a number, which the table decides', () => {
  forgetSingles();
  useTables({
    ATTRSHOWRESOURCE: [
      { id: 30, attr: 'MAXHP' },
      { id: 428, attr: 'EXTRA' },
    ],
  });
  // ATK gets its number without a row in this table. Digits and unknown names come back unchanged,
  // and the results are strings.
  expect(['MAXHP', 'ATK', 'EXTRA', '10', 'none'].map(AttributeType.string2NumKey)).toEqual([
    '30',
    '9',
    '428',
    '10',
    'none',
  ]);
  // Init keeps the number it was given, while Init2 looks the id up by name and so holds a string.
  expect([AttrData.Init(30, 5), AttrData.Init2('EXTRA', 5)]).toMatchObject([
    { attrId: 30, attrName: 'MAXHP', attrValue: 5 },
    { attrId: '428', attrName: 'EXTRA', attrValue: 5 },
  ]);
  forgetSingles();
});

// In the first two rows the url comes from the entry numbered 0, and the type equals that entry's
// position.
it.each([
  ['0:a|1:b', 'a', 0],
  ['1:a|0:b', 'b', 1],
  ['', '', 0],
])('task icon "%s"', (icon, url, type) => {
  expect(ResourceNames.getTaskIcon(icon)).toEqual({ url, type });
});
