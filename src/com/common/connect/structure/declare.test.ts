/*
 * Checks how values stand on the wire by comparing them with bytes spelled out in hex, which
 * `bodyOf` and `hexOf` turn into a buffer and back. The tables pass single types through
 * `fieldOf`: first in both directions, then for reading alone, for writing null and for input that
 * must fail. The later tests take whole classes: items, messages, and beans that read and write by
 * hand and must agree with declared ones. An int or long is a zigzag varint, so 1 stands as 02 and
 * -1 as 01.
 */
import { long as Long } from 'com/common/connect/utils/long';
import { MapType } from 'com/protocol/MapType';
import { ChatParam, CM_Chat, SM_Chat } from 'com/zkProtocol/chat';
import { AbstractItem, Equipment, Guard, ItemInfo } from 'com/zkProtocol/item';
import { I18nWrapInfo } from 'com/zkProtocol/model';
import { ResServerFightTestReport, ServerFightTestReport } from 'com/zkProtocol/serverFight';
import { ByteBuffer } from 'engine';
import { expect, it } from 'vitest';
import { Bean } from './Bean';
import {
  bool,
  byte,
  bytes,
  type Field,
  type FieldType,
  fieldOf,
  int,
  itemMap,
  list,
  long,
  map,
  message,
  places,
  record,
  text,
} from './declare';

/**
 * With x 7 it stands as 00 0e: the marker of a present record, then 7 in zigzag, which is 14.
 */
class Point extends record({ x: int }) {}

const items = itemMap(() => ItemInfo);
/**
 * Ten zero bytes, which an `AbstractItem` takes up whole. `anItem` reads the same ten, so the two
 * can be compared.
 */
const blankItem = '00 '.repeat(10);

/**
 * Picks out pairs of characters and skips the spaces between them; a text without pairs gives an
 * empty body.
 */
const bodyOf = (hex: string) =>
  new ByteBuffer(Uint8Array.from(hex.match(/\w\w/g) ?? [], (pair) => Number(`0x${pair}`)));
const hexOf = (body: ByteBuffer) => [...body.toBytes()].map((value) => value.toString(16).padStart(2, '0')).join(' ');

/** Maps are compared with the order of their entries. */
const inOrder = (value: unknown) => (value instanceof Map ? [...value] : value);

const written = (type: FieldType, value: unknown) => {
  const body = new ByteBuffer();
  (fieldOf(type) as Field<unknown>).write(body, value);
  return hexOf(body);
};

// Value and bytes must match both ways here. In the map with int keys, 00 marks it present and 04
// is the count 2; then 01 02 is -1 with 1, and 00 04 is 0 with 2.
it.each<[name: string, type: FieldType, hex: string, value: unknown]>([
  ['the longest int', int, 'ff ff ff ff 0f', -(2 ** 31)],
  ['an int', int, 'd8 04', 300],
  ['a long of 33 bits', long, '80 80 80 80 20', Long.fromNumber(2 ** 32)],
  ['the smallest long', long, 'ff ff ff ff ff ff ff ff ff 01', Long.create(0, 0x80000000)],
  ['a text that starts with a byte order mark', text, '0a ef bb bf c3 a9', '\uFEFFé'],
  ['an empty list', list(int), '00 00', []],
  ['an absent record whose place counts', places(Point), '00 04 ff 00 0e', [null, aPoint()]],
  [
    'int keys, negative ones too, in rising order',
    map(int, int),
    '00 04 01 02 00 04',
    new Map([
      [-1, 1],
      [0, 2],
    ]),
  ],
  [
    'text keys as they came',
    map(text, int),
    '00 04 02 62 02 02 61 04',
    new Map([
      ['b', 1],
      ['a', 2],
    ]),
  ],
  ['long keys as texts', map(long, bool), '00 02 80 80 80 80 80 40 01', new Map([['1099511627776', true]])],
  ['a map of lists', map(int, list(byte)), '00 02 06 00 02 ff', new Map([[3, [-1]]])],
  ['an absent record', Point, 'ff', null],
])('%s is read and written', (_name, type, hex, value) => {
  expect(inOrder(fieldOf(type).read(bodyOf(hex)))).toEqual(inOrder(value));
  expect(written(type, value)).toBe(hex);
});

// Cases for reading alone; an absent list, for one, comes back empty and would be written
// differently. The map with a repeated key holds 2 with 1, -1 with 2, then 2 with 3: the later
// value replaces the earlier, and sorting puts -1 first.
it.each<[name: string, type: FieldType, hex: string, value: unknown]>([
  ['ten bytes of an int', int, 'ff ff ff ff ff ff ff ff ff 01', -(2 ** 31)],
  ['a flag that is neither 0 nor 1', bool, '02', false],
  ['an absent list', list(int), 'ff', []],
  ['an absent map', map(int, int), 'ff', new Map()],
  ['absent bytes', bytes, 'ff', new ByteBuffer(new Uint8Array())],
  [
    'keys in any order, one twice',
    map(int, int),
    '00 06 04 02 01 04 04 06',
    new Map([
      [-1, 2],
      [2, 3],
    ]),
  ],
  ['the key __proto__', map(text, int), '00 02 12 5f 5f 70 72 6f 74 6f 5f 5f 02', new Map([['__proto__', 1]])],
  ['an item map with an absent entry', items, `00 04 02 ff 04 00 02 00 ${blankItem}`, new Map([[2, anItem()]])],
  ['an item of an unknown type', ItemInfo, `00 c6 01 00 ${blankItem}`, infoOf(99, anItem())],
  ['an item map with an absent item', items, '00 02 02 00 02 ff', new Map()],
  ['a list with an absent record', list(Point), '00 04 ff 00 0e', [aPoint()]],
  ['a map with an absent record', map(int, Point), '00 04 02 ff 04 00 0e', new Map([[2, aPoint()]])],
])('%s can be read', (_name, type, hex, value) => {
  const body = bodyOf(hex);
  expect(inOrder(fieldOf(type).read(body))).toEqual(inOrder(value));
  // Entries that are left out must still be read to their end, or the next field would start at
  // the wrong byte.
  expect(body.remaining).toBe(0);
});

// Text and long have no marker for absence, so null becomes a plain zero byte; the other types
// write ff.
it.each<[name: string, type: FieldType, hex: string]>([
  ['an absent text', text, '00'],
  ['an absent long', long, '00'],
  ['an absent record', Point, 'ff'],
  ['an absent list', list(int), 'ff'],
  ['an absent map', map(int, int), 'ff'],
  ['an absent item map', items, 'ff'],
  ['absent bytes', bytes, 'ff'],
])('%s can be written', (_name, type, hex) => expect(written(type, null)).toBe(hex));

// Counts are checked against the bytes left before an array is made: fe ff ff ff 0f is 2147483647
// with one byte behind it. In the map, 08 promises 4 entries where two bytes remain.
it.each<[name: string, type: FieldType, hex: string]>([
  ['a number that does not end', int, 'ff ff'],
  ['a long that does not end', long, 'ff ff ff ff ff ff'],
  ['a text longer than the body', text, '0a 61'],
  ['a negative length', text, '01'],
  ['a list of two thousand million', list(int), '00 fe ff ff ff 0f 02'],
  ['a list of minus one', list(int), '00 01'],
  ['a map with more entries than bytes', map(int, int), '00 08 02 02'],
  ['more bytes than there are', bytes, '00 08 01'],
])('%s is an error', (_name, type, hex) => expect(() => fieldOf(type).read(bodyOf(hex))).toThrow(RangeError));

it('writes an item behind the type of its own kind', () => {
  const all = new Map<number, AbstractItem>([
    [2, new Guard()],
    [1, new Equipment()],
  ]);
  // The keys went in as 2, 1 and must come back as 1, 2, each with the class it had.
  const back = fieldOf(items).read(bodyOf(written(items, all))) as typeof all;
  expect([...back].map(([key, item]) => [key, item.constructor])).toEqual([
    [1, Equipment],
    [2, Guard],
  ]);
  // An item's class must be the one that its type number selects, or a reader would decode the
  // bytes as something else.
  expect(() => written(ItemInfo, infoOf(6, new Guard()))).toThrow(TypeError);
});

it('takes nothing but the tag of a text value that it does not know', () => {
  // The first record is 00 1c, type 14 and nothing more; the second is 00 04 00 0e, type 2 with a
  // present record holding 7. Reading a value for type 14 would eat into the second record.
  const values = fieldOf(list(I18nWrapInfo)).read(bodyOf('00 04 00 1c 00 04 00 0e')) as I18nWrapInfo[];
  expect(values.map(({ type, info }) => [type, { ...info }])).toEqual([
    [14, {}],
    [2, { num: 7 }],
  ]);
});

it('writes and reads whole messages', () => {
  const chat = new CM_Chat();
  expect([chat.getId(), chat.channelId, chat.content, chat.params]).toEqual([-2202, 0, null, null]);
  const params = [Object.assign(new ChatParam(), { type: 12, value: 'a' })];
  Object.assign(chat, { channelId: 1, content: 'hi', params, crossParam: [] });
  expect(hexOf(chat.write())).toBe('02 04 68 69 00 00 02 00 18 02 61 00 00 00 00');
  // This lets go of the buffer but keeps the fields, which the comparison below still takes from
  // `chat`.
  chat.clear();
  expect(chat.getBuf()).toBeUndefined();

  const body = bodyOf('02 04 68 69 00 00 02 00 18 02 61 00 00 00 00 77 77');
  // `plat` and `atContent` were never set: a null text is written as length zero and comes back
  // empty.
  expect(new CM_Chat().read(body)).toEqual({ ...chat, plat: '', atContent: '' });
  // The surplus 77 77 behind the last field raises no error and does not stay in the body.
  expect(body.length).toBe(0);
});

it('lets a message write fields that are not known beforehand', () => {
  class Typed extends message(-1, {}) {
    override writing() {
      this.writeInt(1);
      this.writeString('a');
      this.writeBoolean(true);
      this.writeLong(Long.ONE);
      return true;
    }
  }
  expect(hexOf(new Typed().write())).toBe('02 02 61 01 02');
});

it('lets a record write and read itself by hand, just as a declared one does', () => {
  class Spot extends Bean {
    x = 0;
    override reading() {
      this.x = this.readInt();
      return true;
    }
    override writing() {
      this.writeInt(this.x);
      return true;
    }
  }
  const spot = Object.assign(new Spot(), { x: 7 });
  const names = new Map([[5, 'a']]);
  class Mixed extends Bean {
    override writing() {
      this.writeShort(-2);
      this.writeBean(spot);
      // A declared `Point` and a handmade `Spot` share one array, as both give 00 0e.
      this.writeArray([aPoint(), spot], 'bean');
      this.writeObject(names, 'int', 'string');
      return true;
    }
  }
  const body = new Mixed().write();
  expect(hexOf(body)).toBe('fe ff 00 0e 00 04 00 0e 00 0e 00 02 0a 02 61');

  // Each read goes on where the last one stopped, so kinds and order must follow the writes above.
  const reader = new Bean();
  reader.setBuf(body);
  expect([reader.readShort(), reader.readBean(Point)]).toEqual([-2, aPoint()]);
  expect([reader.readArray('bean', Spot), reader.readObject('int', 'string')]).toEqual([[spot, spot], names]);
  reader.setBuf(bodyOf('00 02 06 00 02 0a 02 61 00 02 0a 00 04 02 04'));
  expect(reader.readNestObject('int', null, 'int', null, 'string', null, 0)).toEqual(new Map([[3, names]]));
  // A long key becomes its decimal text, since a `Map` would treat two `long` objects of equal
  // value as different keys.
  expect(reader.readObject('long', 'array', null, 'int')).toEqual(new Map([['5', [1, 2]]]));
  // Key 1 has no `ItemInfo`, and key 3 has one whose item is absent, so only key 2 remains.
  reader.setBuf(bodyOf(`00 06 02 ff 04 00 02 00 ${blankItem} 06 00 0c ff`));
  expect(reader.readDifObject('int', null, 'int', 'bean', MapType.ITEM_MAP)).toEqual(new Map([[2, anItem()]]));
  expect(reader.buf.remaining).toBe(0);
});

it('makes the shown text of a chat line once it is due and read', () => {
  SM_Chat.showText = (line) => `<${line.content}>`;
  const line = Object.assign(new SM_Chat(), { content: 'a' });
  expect(line.parseStr).toBe(null);
  line.setParseStr();
  expect(line.parseStr).toBe('<a>');
  // The text made from 'a' is kept: neither new content nor an assignment replaces it.
  line.content = 'b';
  line.parseStr = 'c';
  expect(line.parseStr).toBe('<a>');
});

it('packs the report of a test fight', () => {
  const sent = new ResServerFightTestReport();
  sent.report = Object.assign(new ServerFightTestReport(), { mapId: 5, attackInfo: [] });
  const received = new ResServerFightTestReport().read(sent.write());
  expect(received.report).toMatchObject({ mapId: 5, attackInfo: [], logInfo: null });
  expect(new ResServerFightTestReport().read(bodyOf('ff')).report).toBe(null);
});

function aPoint(): Point {
  return Object.assign(new Point(), { x: 7 });
}

function anItem(): AbstractItem {
  return new AbstractItem(new ByteBuffer(new Uint8Array(10)));
}

/**
 * Pairs number and item unchecked, which lets a test set up a mismatch.
 */
function infoOf(itemType: number, item: AbstractItem): ItemInfo {
  return Object.assign(new ItemInfo(), { itemType, item });
}
