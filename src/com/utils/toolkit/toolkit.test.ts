import { Params } from 'app';
import { long } from 'com/common/connect/utils/long';
import { KovaAnimationView } from 'com/game/f1/animation/KovaAnimationView';
import { CfgManager } from 'com/game/f1/manager/CfgManager';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { MapObj } from 'com/game/map/model/MapObj';
import { ToolKit } from 'com/utils/ToolKit';
import { Browser, ByteBuffer, Handler, Sprite, stage, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';

beforeEach(() => {
  quiet('info');
});
afterEach(() => {
  vi.restoreAllMocks();
  MapObj.ins.data = null;
});

describe('directions', () => {
  it.each([
    [1, 0, 0, 90],
    [0, 1, 90, -180],
    [-1, 0, 180, -90],
    [0, -1, 270, 0],
    [1, -0.001, 360, 89],
    [-1, 1, 135, -135],
    [0, 0, 0, 90],
  ])('to (%d, %d): angle %d, facing %d', (x, y, angle, facing) => {
    expect([ToolKit.getAngle(0, 0, x, y), ToolKit.getAngleDir(0, 0, x, y)]).toEqual([angle, facing]);
  });

  it.each([
    [-100, 'act01', 1001, -135],
    [100, 'act03', 1001, 90],
    [-10, 'act03', 1001, 0],
    [180, 'act01', 0, 180],
    [179, 'act01', 0, 135],
  ])('%d of %s of role %d is drawn as %d', (angle, action, model, drawn) => {
    expect(ToolKit.getFormatDir(angle, action, model)).toBe(drawn);
  });
});

it('finds points on a line, also when it has no length', () => {
  expect(ToolKit.getPointBackPoint(5, 0, 0, 3, 4)).toMatchObject({ x: 6, y: 8 });
  expect(ToolKit.getPointForwardPoint(5, 0, 0, 6, 8)).toMatchObject({ x: 3, y: 4 });
  expect(ToolKit.getPointForwardPoint(5, 2, 2, 2, 2)).toMatchObject({ x: 2, y: 2 });
});

it('counts the left and upper edges of a polygon as inside', () => {
  const square = [
    [0, 0],
    [10, 0],
    [10, 10],
    [0, 10],
  ];
  const inside = (x: number, y: number) => ToolKit.isInPolygon({ x, y }, square);
  expect([inside(5, 5), inside(0, 5), inside(5, 0)]).toEqual([true, true, true]);
  expect([inside(10, 5), inside(5, 10), inside(11, 5)]).toEqual([false, false, false]);
});

describe('places on the map', () => {
  /** A map of 10 by 10 tiles. */
  const useMap = (flagsAt: (x: number, y: number) => number) => {
    const tiles = new ByteBuffer();
    tiles.writeUint32(10);
    tiles.writeUint32(10);
    for (let i = 0; i < 100; i++) tiles.writeByte(flagsAt(i % 10, Math.floor(i / 10)));
    MapObj.ins.data = { gridW: 10, gridH: 10, gridWMax: 10, gridHMax: 10, tileByteArrays: tiles };
  };

  it('are the nearest free ones', () => {
    useMap((x) => (x === 4 ? 1 : 0));
    expect(ToolKit.getAroundPoint(0, 225, 225, 225, true)).toMatchObject({ x: 175, y: 225 });
    expect(ToolKit.getAroundPoint(0, 225, 225, 225, false)).toMatchObject({ x: 175, y: 225 });
    expect(ToolKit.getAroundPoint(450, 225, 225, 225, true)).toMatchObject({ x: 275, y: 225 });
    useMap(() => 8);
    expect(ToolKit.getAroundPoint(1, 2, 225, 225, true)).toMatchObject({ x: 1, y: 2 });
  });

  it('are drawn from around the given ones, without obstacles', () => {
    useMap((x, y) => (x < 5 ? 1 : y % 2 ? 2 : 0));
    const places = ToolKit.getRandomPosListAround(12, [{ x: 5, y: 5 }]);
    expect(places).toHaveLength(12);
    expect(new Set(places.map(({ x, y }) => `${x},${y}`)).size).toBe(12);
    expect(places.every(({ x, y }) => MapObj.ins.canPass(x, y))).toBe(true);
    useMap(() => 1);
    expect(ToolKit.getRandomPosListAround(2, [{ x: 5, y: 5 }])).toEqual([
      { x: 5, y: 5 },
      { x: 5, y: 5 },
    ]);
    expect(ToolKit.getRandomPosAround({ x: 5, y: 5 }, 1, 2, false)).toEqual({ x: 5, y: 5 });
    quiet('log');
    expect(ToolKit.getRandomPosListAround(2, [])).toEqual([]);
  });
});

describe('tweens', () => {
  let now = 0;
  const wait = (time: number) => {
    for (const end = now + time; now < end; ) {
      now += 10;
      timer.update();
    }
  };
  beforeEach(() => {
    now = Browser.now() + 1000;
    vi.spyOn(Browser, 'now').mockImplementation(() => now);
    timer.update();
  });

  it('go to and fro on a shown target and end with a callback', () => {
    const target = stage.addChild(new Sprite());
    const done = vi.fn();
    ToolKit.playTween(target, { x: 0 }, { x: 100 }, 100, 2, true, null, Handler.create(null, done), 200, 0.5);
    wait(60);
    expect(target.x).toBeGreaterThan(0);
    wait(100);
    expect(target.alpha).toBe(0.5);
    expect(done).not.toHaveBeenCalled();
    wait(300);
    expect([target.x, done.mock.calls.length]).toEqual([0, 1]);
    target.removeSelf();
  });

  it('stop when the target is taken off the stage', () => {
    const target = stage.addChild(new Sprite());
    ToolKit.playTween(target, null, { x: 100 }, 100, -1);
    wait(500);
    target.removeSelf();
    wait(200);
    const { x } = target;
    wait(200);
    expect(target.x).toBe(x);
  });

  it.each([
    [0.25, 0, 2, 0.0625],
    [0.25, 1, 2, 0.4375],
    [0.75, 2, 2, 0.875],
    [0.5, 2, 1, 0.5],
    [0.3, 1, 0, 0.3],
    [7, 0, 3, 1],
  ])('ease %d (type %i, power %i) to %d', (t, type, power, eased) => {
    expect(ToolKit.tweenSpeed(t, type, power)).toBeCloseTo(eased, 10);
  });

  it('reach a target by damping without passing it', () => {
    const state = { current: 0, target: 100, smoothTime: 0.1, deltaTime: 1 / 60 };
    const way = Array.from({ length: 120 }, () => {
      ToolKit.SmoothDamp(state);
      return state.current;
    });
    expect(way).toEqual([...way].sort((a, b) => a - b));
    expect(way[5]).toBeGreaterThan(20);
    expect(way[119]).toBeCloseTo(100, 3);
  });
});

it('makes a used sprite like new and gives its animations back', () => {
  const parent = new Sprite();
  const sprite = parent.addChild(new Sprite());
  const frames = sprite.addChild(new VMCView());
  const timeline = sprite.addChild(new KovaAnimationView());
  const stop = vi.spyOn(frames, 'stop').mockReturnValue(undefined);
  const recover = vi.spyOn(timeline, 'recover').mockReturnValue(undefined);
  sprite.pos(5, 5).alpha = 0.5;
  ToolKit.resetSprite(sprite);
  expect([stop.mock.calls.length, recover.mock.calls.length]).toEqual([1, 1]);
  expect([sprite.parent, sprite.childCount, sprite.x, sprite.alpha]).toEqual([null, 0, 0, 1]);
});

describe('numbers', () => {
  it.each([
    ['9007199254740992', 1, '9007199254740993'],
    ['100000000000000000', '1', '100000000000000001'],
    [2, 3, 5],
    ['2', '3', 5],
  ])('%j + %j = %j', (a, b, sum) => {
    expect(ToolKit.plusBigInt(a, b)).toBe(sum);
  });
  it.each([
    ['9007199254740993', 5, 9007199254740988],
    ['1000000000000000000', 1, '999999999999999999'],
  ])('%j - %j = %j', (a, b, difference) => {
    expect(ToolKit.minusBigInt(a, b)).toBe(difference);
  });

  it.each([
    ['lv*2+10@', 5, 1, 20],
    ['10-3-2@', 0, 1, 5],
    ['(LV+1)*2@', 2, 1, 6],
    ['(5)*2@', 0, 1, 10],
    ['2*(3+4)', 0, 1, 14],
    ['10/4@', 0, 1, '2.5'],
    ['10/3@', 0, 2, '3.33'],
    ['lv*2', 5, 1, Number.NaN],
    ['1+2)', 0, 1, 3],
  ])('works out %s at level %i', (formula, level, decimals, result) => {
    expect(ToolKit.calSkillDesTool(formula, level, decimals)).toBe(result);
  });

  it('lose their last zeros and take letters for picture fonts', () => {
    // biome-ignore format: a table
    expect(['1.500', '2.000', '10.0', '100', '1.05'].map(ToolKit.removeNumberZeros)).toEqual([
      '1.5', '2', '10', '100', '1.05',
    ]);
    useTables({}, { texts: { 13262: '千', 10004: '万' } });
    quiet('warn');
    expect(['1.5万', '3千', '7'].map(ToolKit.getTransPicNumber)).toEqual(['1.5W', '3K', '7']);
  });
});

describe('records', () => {
  it('are merged into what the destination has, without reaching into other objects', () => {
    const id = long.fromString('9007199254740993');
    const source = JSON.parse(
      '{"a": {"x": 1}, "b": {"y": 2}, "c": 3, "__proto__": {"bad": 1}, "constructor": {"bad": 1}}',
    );
    const destination: Record<string, any> = { a: { x: 0, z: 9 }, id: long.ONE };
    ToolKit.copyTo({ ...source, id }, destination);
    expect(destination).toEqual({ a: { x: 1, z: 9 }, c: 3, id });
    expect(long.ONE.toNumber()).toBe(1);
    expect([({} as any).bad, (Object as any).bad]).toEqual([undefined, undefined]);
    expect(Object.getPrototypeOf(ToolKit.copyObj(source))).toBe(Object.prototype);
  });

  it('are copied whole, or without their callbacks', () => {
    const source = { list: [1, { x: 1 }], none: null, id: long.ONE, run: () => 1, done: Handler.create(null, null) };
    const copy = ToolKit.copyObj(source);
    expect(copy.list).toEqual(source.list);
    expect(copy.list[1]).not.toBe(source.list[1]);
    expect(copy.id).toBe(long.ONE);
    const destination = {};
    ToolKit.copyObjTo(source, destination);
    expect(destination).toEqual({ list: [1, { x: 1 }], none: null, id: long.ONE });
  });

  it('take the columns of a table row, and what was added to it', () => {
    const rewardDefs = [{ type: 'ITEM', value: '1_2' }];
    useTables({ REWARDRESOURCE: [{ id: 1, rewardDefs }] });
    const row = Object.assign(CfgManager.getConfigMap('REWARDRESOURCE')[1]!, { isChosen: true });
    const copies: Record<string, any>[] = [ToolKit.copyArr([row])[0], {}, { rewardDefs: [{}] }];
    ToolKit.copyObjTo(row, copies[1]);
    ToolKit.copyTo(row, copies[2]);
    expect(copies).toEqual(Array(3).fill({ id: 1, rewardDefs, isChosen: true }));
    for (const copy of copies) expect(copy.rewardDefs[0]).not.toBe(row.rewardDefs[0]);
  });

  it('add up attributes and become tables of text', () => {
    expect(ToolKit.parseAttributeJsonStr('[{"type": "ATK", "value": 2}, {"type": "ATK", "value": 3}]')).toEqual({
      ATK: 5,
    });
    expect(ToolKit.toCsv(['a', 'b'], [{ a: 'x,y', b: 'say "no"' }, { a: 1 }])).toBe('a,b\n"x,y","say ""no"""\n1,\n');
  });
});

it('parts words where the language needs it', () => {
  const language = vi.spyOn(Params, 'Language', 'get');
  const blanks = ['zh', 'en', 'vn'].map((code) => {
    language.mockReturnValue(code);
    return ToolKit.blankSpace() + ToolKit.blankSpace(false);
  });
  expect(blanks).toEqual(['', '', '&nbsp; ']);
});
