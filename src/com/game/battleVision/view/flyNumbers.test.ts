/*
 * Checks how damage numbers and names are chosen, queued, flown and given back. Every test gets a
 * new field of bare layers and an atlas that holds the digits of one style and no labels. Time
 * moves only through pass and files come only through arrive, so a test can stop just before and
 * just after a change. Two clocks matter: battle time, which the tests speed up or stop by its
 * scale, and the wall clock, which runs on regardless.
 */
import { testScene } from 'com/f1/ui/testScene';
import { loader, Pool, type Sprite, timerDungoen } from 'engine';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { useTables } from 'world/content/useTables';
import { FlyNumber } from './FlyNumber';
import { FlyNumberConst } from './FlyNumberConst';
import type { FlyNumberItem } from './FlyNumberItem';
import { arrive, closeField, openField, pass } from './testField';

let field: ReturnType<typeof openField>;

beforeEach(async () => {
  field = openField();
  const frames = [...'0123456789'].map((digit, i) => [`7_${digit}.png`, { frame: { x: 40 * i, y: 0, w: 40, h: 50 } }]);
  testScene.files['res/flynumber.json'] = { frames: Object.fromEntries(frames), meta: { prefix: 'flynumber/' } };
  testScene.files['res/flynumber.png'] = [400, 50];
  loader.load('res/flynumber.json', null, null, 'atlas');
  await arrive();
});
// Runs the clock on for 3000 ms, so that no number flies or waits into the next test.
afterEach(closeField);

// The look is group, style, labels in the order returned, and flight. The sign is one of the
// labels and may stand between others, as "1_reduce" does in the first row.
it.each([
  { types: [3, 4, 5], value: -500, look: [2, 3, 'label_counter label_critical 1_reduce label_bleed', 3] },
  { types: [1], value: 800, look: [2, 6, '6_plus', 2] },
  { types: [-2], value: 800, look: [2, 6, '6_plus', 2] },
  { types: [13], value: 800, look: [2, 6, '6_plus', 3] },
  { types: [12], value: 300, look: [2, 8, 'label_shield', 2] },
  { types: [12], value: -300, look: [2, 8, 'label_shield 8_reduce', 2] },
  { types: [0], value: -120, look: [1, 2, '', 1] },
  { types: [9], value: 0, look: [2, 7, 'label_dodge', 2] },
  { types: [7, 6, 11, 10], value: -1, look: [2, 5, 'label_doublehit label_stun 7_reduce label_burn label_poison', 2] },
])('hurt types $types with $value', ({ types, value, look }) => {
  const [group, style, labels, flight] = FlyNumberConst.GetFlyParamByDamageTypeList(types, value);
  expect([group, style, labels.join(' ').replaceAll('flynumber/', ''), flight]).toEqual(look);
});

describe('numbers', () => {
  // The x doubles as a mark by which the tests tell the numbers apart. The label is not in the
  // atlas.
  const fly = (unit: number, x: number, text = '1', flight = 2) =>
    FlyNumber.PlayFlyDamage(unit, x, 100, text, field.flyNumberLayer2, 7, flight, ['flynumber/missing']);
  const flying = () => field.flyNumberLayer2._children as FlyNumberItem[];
  const started = () => flying().map((item) => item.posX);

  // Digits 40 wide stand 25 apart, from -(4 * 25) / 2 = -50 on. The missing label takes up no
  // place.
  it('overlap their digits, and leave out what the atlas lacks', () => {
    fly(11, 0, '1234');
    expect(flying()[0].boxContent._children.map((glyph) => (glyph as Sprite).x)).toEqual([-50, -25, 0, 25]);
  });

  // At double speed 190 ms are 380 ms of battle time, and 10 more make the 400 after which the
  // next number of a unit starts. Units 11 and 21 do not wait for each other.
  it('of each unit start one after another in battle time', () => {
    timerDungoen.scale = 2;
    for (const x of [1, 2, 3]) fly(11, x);
    for (const x of [4, 5]) fly(21, x);
    expect(started()).toEqual([1, 4]);
    pass(190);
    expect(started()).toEqual([1, 4]);
    pass(10);
    expect(started()).toEqual([1, 4, 2, 5]);
    pass(200);
    expect(started()).toEqual([1, 4, 2, 5, 3]);
  });

  // At scale 0 the first number still rises from 100 to 60 and is gone after 1010 ms. The second
  // needs 400 ms of battle time, which pass only once the scale is 1 again.
  it('finish their flight in a pause, while the next ones wait', () => {
    for (const x of [1, 2]) fly(11, x);
    timerDungoen.scale = 0;
    pass(800);
    expect(flying().map(({ y }) => y)).toEqual([60]);
    pass(210);
    expect(started()).toEqual([]);
    timerDungoen.scale = 1;
    pass(400);
    expect(started()).toEqual([2]);
  });

  it.each([1, 2, 3, 4, 9])('of flight %i give back their item and glyphs, as good as new', (flight) => {
    // Both pools are emptied first, so what lies in them afterwards can only come from this
    // flight.
    Pool.clearBySign('FlyNumberItem');
    FlyNumber.spritePool.length = 0;
    fly(11, 5, '12', flight);
    pass(1010);
    expect(Pool.getPoolBySign('FlyNumberItem')).toMatchObject([{ x: 0, y: 0, alpha: 1, scaleX: 1, parent: null }]);
    expect(FlyNumber.spritePool.map(({ texture }) => texture)).toEqual([null, null]);
  });

  it('that wait are dropped by a reset, and none is taken while the map is closed', () => {
    for (const x of [1, 2]) fly(11, x);
    FlyNumber.TryResetIndex(11);
    fly(11, 3);
    field.isOpen = false;
    fly(12, 4);
    // Long enough for two waits of 400 ms, so a second number that was still queued would show,
    // yet too short for the first to end.
    pass(900);
    expect(started()).toEqual([1, 3]);
  });
});

describe('names', () => {
  const [buff, skill, lost] = [1, 2, 3];
  const shown = () => field.boxFlyName._children as Sprite[];

  beforeEach(() => {
    useTables({
      BATTLEFLYNUMBERRESOURCE: [
        { id: buff, type: 1, displayType: 1, imgName: 'up' },
        { id: skill, type: 2, displayType: 2, imgName: 'slash' },
        { id: lost, type: 2, displayType: 2, imgName: 'lost' },
      ],
    });
    testScene.files['art/res/battleFlyNumber/buffTypeName/up.png'] = [110, 36];
    testScene.files['art/res/battleFlyNumber/skillName/slash.png'] = [200, 50];
    Pool.clearBySign('BattleTalentSkillNameItem');
  });

  // 700 ms are the rise of 150 and the stay of 550, which end 10 above the start; the last 250
  // fade the picture out. The pivot is the middle of the lower edge of a picture of 110 by 36.
  it('of buffs rise by the wall clock', async () => {
    timerDungoen.scale = 0;
    FlyNumber.PlayFlyNameEffect({ camp: 1 }, buff, { x: 300, y: 200 });
    await arrive();
    pass(700);
    expect(shown()).toMatchObject([{ x: 300, y: 190, alpha: 1, pivotX: 55, pivotY: 36 }]);
    pass(250);
    expect(shown()).toEqual([]);
  });

  // In a layer that is itself at 50, the place 350 becomes 300, and the banners start 200 to the
  // left and right of it.
  it('of skills slide in from the side of their camp, in battle time', async () => {
    field.boxFlyName.x = 50;
    timerDungoen.scale = 2;
    for (const camp of [1, 2]) FlyNumber.PlayFlyNameEffect({ camp }, skill, { x: 350, y: 200 });
    await arrive();
    expect(shown().map(({ x }) => x)).toEqual([100, 500]);
    pass(100);
    expect(shown().map(({ x }) => x)).toEqual([290, 290]);
    pass(550);
    expect(shown()).toEqual([]);
  });

  it('without a picture give their banner back', async () => {
    FlyNumber.PlayFlyNameEffect({ camp: 1 }, lost, { x: 0, y: 0 });
    await arrive();
    expect(shown()).toEqual([]);
    expect(Pool.getPoolBySign('BattleTalentSkillNameItem')).toHaveLength(1);
  });
});
