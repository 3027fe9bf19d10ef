/*
 * Checks by plain numbers how a row, a box that follows another, a page-turning bar and several
 * picture widgets place and size what they show. The row and follower helpers build a small scene
 * on the stage and run one frame before anything is read, and a later change gets a frame of its
 * own. Mirror images and masks are read at once, without a frame. Time moves only through
 * testStage, so rolling and springing cover the same distance on each run.
 */
import { Bitmap, Box, Image, Sprite, stage, Texture } from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { AutoBox } from './AutoBox';
import { BookScrollBar } from './BookScrollBar';
import { HBox2 } from './HBox2';
import { MaskBox } from './MaskBox';
import { MirrorImage } from './MirrorImage';
import { testStage } from './testStage';
import { UIImageEx } from './UIImageEx';
import { UILabelEx } from './UILabelEx';

// Handed over without its object, which works because start calls testStage by name and not
// through `this`.
beforeEach(testStage.start);
afterEach(() => {
  vi.restoreAllMocks();
});

const box = (width: number, height = 10, props: object = {}) => Object.assign(new Box().setSize(width, height), props);
/**
 * A texture with a size and a null source, enough where only places and sizes are checked.
 */
const picture = (width: number, height: number) => new Texture(new Bitmap(null, width, height));

describe('HBox2', () => {
  function row(props: object, ...children: Sprite[]): HBox2 {
    const hbox = Object.assign(new HBox2(), props);
    for (const child of children) hbox.addChild(child);
    stage.addChild(hbox);
    testStage.frames();
    return hbox;
  }
  const places = (hbox: HBox2) => hbox._children.map((child) => (child as Sprite).x);

  it('lines its children up and takes their width', () => {
    const mirrored = box(20, 10, { scaleX: -1 });
    const label = Object.assign(new UILabelEx(), { text: 'abc', width: 200 });
    // Mirrored, the second box reaches left from its x: it fills 47 to 67 after 43 and a space of
    // 4, so its x is 67. The label counts with its text, 60 wide, and not with its set 200: 71 +
    // 60 + 4 = 135. The box outside the layout keeps 500 and adds nothing to the width, 135 + 30 =
    // 165.
    const hbox = row({ space: 4 }, box(43), mirrored, label, box(9, 9, { inLayout: false, x: 500 }), box(30));
    expect([places(hbox), hbox.width]).toEqual([[0, 67, 71, 500, 135], 165]);
  });

  it.each([
    ['top', [0, 0]],
    ['middle', [10, 0]],
    ['bottom', [20, 0]],
    ['none', [7, 7]],
  ])('places them at the %s', (align, ys) => {
    // Scaled by 2, the second box is 30 high and sets the height of the row. The first, 10 high,
    // gets (30 - 10) / 2 = 10 in the middle and 30 - 10 = 20 at the bottom; "none" leaves y at 7.
    const hbox = row({ align }, box(10, 10, { y: 7 }), box(10, 15, { y: 7, scaleY: 2 }));
    expect(hbox._children.map((child) => (child as Sprite).y)).toEqual(ys);
  });

  it('tells of every layout, also at the same width', () => {
    const hbox = row({}, box(10));
    const resized = vi.fn();
    hbox.on('resize', null, resized);
    // The width stays 10 here, so the event has to come from the layout itself and not from a
    // change of size.
    hbox.align = 'top';
    testStage.frames();
    expect(resized).toHaveBeenCalledOnce();
  });

  it('follows its children for as long as it has them', () => {
    const [first, second] = [box(10), box(10)];
    const hbox = row({}, first, second);
    first.width = 50;
    testStage.frames();
    expect(places(hbox)).toEqual([0, 50]);
    hbox.removeChildren(0, 1);
    testStage.frames();
    expect([places(hbox), hbox.width]).toEqual([[0], 10]);
    // The removed box now changes its size and also raises "change" by hand; a listener left on it
    // would lay out a row it no longer belongs to.
    const changeItems = vi.spyOn(hbox, 'changeItems');
    first.width = 20;
    first.event('change');
    testStage.frames();
    expect(changeItems).not.toHaveBeenCalled();
  });
});

describe('AutoBox', () => {
  // srcNode and targetNode are places among the children of the parent, so the order of adding
  // counts: target 0, source 1, and the AutoBox last.
  function arranged(props: object, target = box(80, 20), source = box(100, 40, { x: 10, y: 20 })) {
    const parent = stage.addChild(new Box());
    for (const child of [target, source]) parent.addChild(child);
    parent.addChild(Object.assign(new AutoBox(), { srcNode: 1, targetNode: 0, ...props }));
    testStage.frames();
    return { target, source };
  }
  const placeOf = ({ x, y, width, height }: Sprite) => [x, y, width, height];

  it('moves the target to the point of the source, in its own size', () => {
    // The default point is the middle of the source: 10 + 100 / 2 + 5 = 65. With sArchorY 1 it is
    // the lower edge, 20 + 40 = 60.
    const { target } = arranged({ offsetX: 5, sArchorY: 1 });
    expect([placeOf(target), target.anchorX]).toEqual([[65, 60, 80, 20], 0.5]);
  });

  it('sizes the target after the source, unless hardly anything changes', () => {
    const { target, source } = arranged({ sRateWidth: 1, fixedWidth: 30 });
    expect(target.width).toBe(130);
    // The width would become 105 + 30 = 135, only 5 more, and stays 130. The place still follows:
    // 10 + 105 / 2 = 62.5. The later step to 150 is large enough to be taken.
    source.width = 105;
    testStage.frames();
    expect([target.width, target.x]).toEqual([130, 62.5]);
    source.width = 120;
    testStage.frames();
    expect(target.width).toBe(150);
  });

  it.each([
    ['a mirrored target', { tArchorX: 0 }, 140],
    ['a distance in widths of the source', { offRealRateWidth: 0.5, offRealSetX: 3, offsetX: 900 }, 113],
  ])('places %s', (_, props, x) => {
    // Held at its left edge, the mirrored target must cover 60 to 140, and its x is the right end
    // of that. In the second case the distance is 0.5 * 100 + 3 = 53 from the middle at 60, and
    // offsetX is ignored.
    expect(arranged(props, box(80, 20, { scaleX: -1 })).target.x).toBe(x);
  });

  // Index 0 makes the target its own source and index 7 names no child; the offset of 9 would show
  // if either were applied.
  it.each([{ srcNode: 0 }, { srcNode: 7 }])('leaves the target alone with %o', (props) => {
    expect(placeOf(arranged({ ...props, offsetX: 9 }).target)).toEqual([0, 0, 80, 20]);
  });
});

describe('BookScrollBar', () => {
  function book(value: number) {
    const target = stage.addChild(box(100, 400));
    const bar = Object.assign(new BookScrollBar(), { target, toNextMinDistance: 50, toNextMaxDistance: 100 });
    bar.elasticDistance = 100;
    bar.setRange(0, 500, value);
    const ended = vi.fn();
    bar.on('end', null, ended);
    return { bar, ended };
  }
  // The 100 ms after the release let the movement begin but not finish, so callers can look at the
  // bar on its way.
  function drag(steps: readonly number[]) {
    let y = 200;
    testStage.press(50, y);
    for (const step of steps) testStage.move(50, (y += step));
    testStage.release(50, y);
    testStage.pass(100);
  }

  it.each([
    ['a short drag springs back', [-15, -15], 200],
    ['a long one up turns to the next page', [-30, -30], 300],
    ['a long one down to the one before', [30, 30], 100],
  ])('%s', (_, steps, rest) => {
    // A drag of 30 stays below toNextMinDistance, 50, and returns to 200. One of 60 exceeds it,
    // and the value comes to rest 100 further on or back.
    const { bar, ended } = book(200);
    drag(steps);
    expect(bar.isMoving).toBe(true);
    // A touch without a move, while the bar is still under way, must not stop it between two
    // pages.
    drag([]);
    testStage.pass(600);
    expect([bar.value, bar.isMoving, ended.mock.calls.length]).toEqual([rest, false, 0]);
    bar.destroy();
  });

  it('springs back from past an end, and takes no drag while it counts as doing so', () => {
    const { bar, ended } = book(0);
    drag([30, 30]);
    expect(bar.isElastic).toBe(true);
    testStage.pass(600);
    expect([bar.value, bar.isElastic, ended.mock.calls.length]).toEqual([0, false, 1]);
    // Set by hand, with the bar at rest, to show that the flag alone blocks a drag that would
    // otherwise be long enough to turn the page.
    bar.isElastic = true;
    drag([-30, -30]);
    expect(bar.value).toBe(0);
    bar.destroy();
  });
});

describe('pictures', () => {
  it.each([
    ['side by side', {}, [100, 40, 200, 0, -1, 1]],
    ['one above the other', { isVertical: true }, [100, 40, 0, 80, 1, -1]],
    ['in a width of their own', { width: 300 }, [150, 40, 300, 0, -1, 1]],
  ])('a picture and its mirror image stand %s', (_, props, expected) => {
    // The mirror image reaches back from its x, so x 200 with width 100 covers 100 to 200. A set
    // width is that of the pair: 300 gives two halves of 150, and the widget then reads 150 as its
    // own width.
    const image = Object.assign(new MirrorImage(), props, { source: picture(100, 40) });
    const { width, height, x, y, scaleX, scaleY } = image._mirrorImage;
    expect([image.width, image.height]).toEqual([width, height]);
    expect([width, height, x, y, scaleX, scaleY]).toEqual(expected);
  });

  it('fill a set size, or roll through it', () => {
    const image = stage.addChild(new UIImageEx());
    image.source = picture(250, 40);
    testStage.frames();
    expect([image.width, image.height]).toEqual([250, 40]);
    image.width = 100;
    testStage.frames();
    expect([image._image.width, image.tmpWidth]).toEqual([100, 100]);
    image.autoRoll = true;
    testStage.frames();
    // While rolling, the picture regains its full 250, a copy follows after a gap of 10, and the
    // view is cut to the set 100.
    expect([image._image.width, image._tempImg?.x, image.scrollRect?.width]).toEqual([250, 260, 100]);
    testStage.pass(6500);
    // Setting the same width again must not restart the roll: 6.5 seconds at about 20 a second
    // make 130. The precision of -1 allows a difference of up to 5.
    image.width = 100;
    testStage.frames();
    expect(image._content.x).toBeCloseTo(-130, -1);
    image.removeSelf();
    expect(image.scrollRect).toBeNull();
    stage.addChild(image);
    // Back on the stage the roll begins anew, so half a second gives 10 and not 140.
    testStage.pass(500);
    expect(image._content.x).toBeCloseTo(-10, -1);
  });

  // Either the new width of 300 holds the whole picture of 250, or rolling is switched off; the
  // copy has to vanish in both cases.
  it.each([{ width: 300 }, { autoRoll: false }])('show once when they roll no more: %o', (change) => {
    const image = stage.addChild(new UIImageEx());
    Object.assign(image, { source: picture(250, 40), width: 100, autoRoll: true });
    testStage.frames();
    expect(image._tempImg?.visible).toBe(true);
    Object.assign(image, change);
    testStage.frames();
    expect(image._tempImg?.visible).toBe(false);
  });

  it('are cut out by a box once its shape is set', () => {
    const masked = Object.assign(new MaskBox().setSize(80, 60), { maskType: 'Rect' });
    expect(masked.mask).toBeNull();
    // The type alone makes no mask. The height comes from this value, while the width, which is
    // not set, is that of the box, 80.
    masked.maskVal2 = 50;
    expect(masked.mask?.graphics.getBounds()).toMatchObject({ x: 0, y: 0, width: 80, height: 50 });
    masked.addChild(new Image());
    masked.maskType = 'Circle';
    expect(masked.mask?.graphics.getBounds().width).toBeCloseTo(80, 0);
  });
});
