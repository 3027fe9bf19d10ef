/*
 * Checks the display tree from the outside: order and ownership of children, the events that
 * changes raise, the values a sprite accepts, its bounds and point conversion, and its reset and
 * cache. The last group looks at changedSprites, the list of sprites to be drawn again, which a
 * sprite enters only while it is on the stage. Most tests build small trees with parentOf and read
 * them back by name, or count events through a listener. The stage and that list are shared by all
 * tests, so both are emptied after each one.
 */
import { quiet } from 'tests/tools/quiet';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { Rectangle } from '../core/geometry';
import { Pool } from '../core/Pool';
import { timer } from '../core/Timer';
import { Texture } from '../res/Texture';
import { cacheScale } from './bitmapCache';
import { changedSprites } from './dirty';
import { Graphics } from './Graphics';
import { Node } from './Node';
import { Sprite } from './Sprite';
import { stage } from './Stage';

// The list is emptied last, so that anything the removal of children adds to it goes too.
afterEach(() => {
  vi.restoreAllMocks();
  stage.removeChildren();
  changedSprites.length = 0;
});

function namesOf(node: Node): string[] {
  return node._children.map((child) => child.name);
}

function parentOf(...names: string[]): Sprite {
  const parent = new Sprite();
  for (const name of names) parent.addChild(Object.assign(new Sprite(), { name }));
  return parent;
}

/**
 * Gives back a function, not a number, so that a test can read the count again after each step.
 */
function count(node: Node, type: string): () => number {
  let times = 0;
  node.on(type, null, () => times++);
  return () => times;
}

describe('the display tree', () => {
  it('moves children between and within parents', () => {
    const parent = parentOf('a', 'b', 'c');
    const other = parentOf('d');
    // Adding a child that is already there moves it to the end instead of listing it twice.
    parent.addChild(parent.getChildAt(0)!);
    expect(namesOf(parent)).toEqual(['b', 'c', 'a']);
    parent.addChildAt(other.getChildAt(0)!, 1);
    expect(namesOf(parent)).toEqual(['b', 'd', 'c', 'a']);
    expect(other.childCount).toBe(0);
    parent.setChildIndex(parent.getChildByName('a')!, 0);
    expect(namesOf(parent)).toEqual(['a', 'b', 'd', 'c']);
    // The end index is not included: places 1 and 2 go, and 'c' at place 3 stays.
    parent.removeChildren(1, 3);
    expect(namesOf(parent)).toEqual(['a', 'c']);
  });

  it('refuses destroyed nodes and wrong places, and stays as it was', () => {
    const parent = parentOf('a');
    const destroyed = new Sprite();
    destroyed.destroy();
    expect(() => parent.addChild(destroyed)).toThrow('严重错误，销毁了仍addChild到别的节点上2');
    expect(() => parent.addChildAt(destroyed, 0)).toThrow('严重错误，销毁了仍addChild到别的节点上3');
    expect(() => parent.setChildIndex(destroyed, 0)).toThrow('严重错误，销毁了仍addChild到别的节点上1');
    // The same destroyed node gives another error here, because the index is checked before the
    // node. With one child, 1 is already out of bounds.
    expect(() => parent.setChildIndex(destroyed, 1)).toThrow('setChildIndex:The index is out of bounds.');
    expect(() => parent.setChildIndex(new Sprite(), 0)).toThrow('setChildIndex:node is must child of this object.');
    expect(() => parent.addChildAt(new Sprite(), 2)).toThrow('appendChildAt:The index is out of bounds');
    // Adding a node to itself changes nothing and still returns the node.
    expect(parent.addChild(parent)).toBe(parent);
    expect(destroyed.addChild(parent).parent).toBeNull();
    expect(namesOf(parent)).toEqual(['a']);
  });

  it('raises "changed" on what was attached, detached, moved or shown', () => {
    const parent = parentOf('a');
    const child = parent.getChildAt(0) as Sprite;
    const ofChild = count(child, 'changed');
    const ofParent = count(parent, 'changed');
    child.x = 5;
    child.x = 5;
    child.visible = true;
    child.visible = false;
    child.alpha = 0.5;
    child.pos(1, 2);
    expect(ofChild()).toBe(5);
    // Neither a pos with true as its third argument nor a new place among siblings raises the
    // event, so the count stays at 5.
    child.pos(3, 4, true);
    parent.setChildIndex(child, 0);
    expect(ofChild()).toBe(5);
    parent.removeChild(child);
    parent.addChild(child);
    expect(ofChild()).toBe(7);
    // Emptying a parent is told to the parent and not to the children, and a second call that
    // finds nothing to remove is silent.
    parent.removeChildren();
    expect(ofChild()).toBe(7);
    expect(ofParent()).toBe(1);
    parent.removeChildren();
    expect(ofParent()).toBe(1);
  });

  it('tells parents before children that they joined or left the stage', () => {
    const heard: string[] = [];
    const parent = Object.assign(parentOf('child'), { name: 'parent' });
    for (const node of [parent.getChildAt(0)!, parent]) {
      node.on('display', null, () => heard.push(`+${node.name}`));
      node.on('undisplay', null, () => heard.push(`-${node.name}`));
    }
    stage.addChild(parent);
    // The second add finds the parent already on the stage, so no further 'display' is heard.
    stage.addChild(parent);
    parent.removeSelf();
    expect(heard).toEqual(['+parent', '+child', '-parent', '-child']);
  });

  it('destroys or detaches children with their parent', () => {
    const [kept, lost] = [parentOf('a'), parentOf('a')];
    const [orphan, victim] = [kept.getChildAt(0)!, lost.getChildAt(0)!];
    // With false the child is only detached and lives on; without an argument it is destroyed too.
    kept.destroy(false);
    lost.destroy();
    expect([orphan.destroyed, orphan.parent, victim.destroyed]).toEqual([false, null, true]);
  });

  it('leaves nothing usable of a destroyed sprite in strict mode', () => {
    const sprite = new Sprite();
    Pool._isStrict = true;
    sprite.destroy();
    Pool._isStrict = false;
    // The sprite still answers right after destroy. Only the next timer.update takes its parts
    // away, even though strict mode is off again by then.
    expect(sprite.getBounds()).toBeDefined();
    timer.update();
    expect(() => sprite.getBounds()).toThrow();
    expect([sprite.destroyed, sprite.contains(null)]).toEqual([true, false]);
  });
});

describe('a sprite', () => {
  it('ignores moves once destroyed, and reports values that are no numbers', () => {
    const log = quiet();
    const sprite = new Sprite();
    const changes = count(sprite, 'changed');
    sprite.x = Number.NaN;
    sprite.width = Number.NaN;
    expect(log.mock.calls.flat()).toEqual(['error: x isNaN', 'error: width isNaN']);
    expect(changes()).toBe(1);
    sprite.pos(1, 1);
    sprite.destroy();
    sprite.x = 9;
    sprite.pos(7, 8, true);
    sprite.scale(2, 2);
    sprite.alpha = 0.3;
    // Position stays as pos(1, 1) left it before destroy; scale and alpha still have their
    // starting value of 1.
    expect([sprite.x, sprite.y, sprite.scaleX, sprite.alpha]).toEqual([1, 1, 1, 1]);
    sprite.graphics.drawTexture(Object.assign(new Texture(), { url: 'a.png' }));
    expect(log).toHaveBeenLastCalledWith('Graphics.drawTexture sprite destroyd:a.png');
    expect(sprite.graphics.commands).toEqual([]);
  });

  it('converts points through turned, scaled and scrolled parents', () => {
    const parent = new Sprite();
    parent.pos(100, 50).scale(2, 2);
    parent.rotation = 90;
    parent.scrollRect = new Rectangle(0, 10, 50, 50);
    const child = new Sprite();
    parent.addChild(child).pos(5, 20);
    // The point is (6, 20) in the parent. Scrolling by 10 makes it (6, 10), the scale (12, 20),
    // the quarter turn (-20, 12), and the parent's position (80, 62).
    const global = child.toGlobal({ x: 1, y: 0 });
    expect([global.x, global.y]).toEqual([expect.closeTo(80), expect.closeTo(62)]);
    const back = child.toLocal(global);
    expect([back.x, back.y]).toEqual([expect.closeTo(1), expect.closeTo(0)]);
  });

  it('measures its drawing with the visible children', () => {
    const parent = new Sprite();
    parent.autoSize = true;
    parent.graphics.drawRect(0, 0, 10, 10, '#ffffff');
    const [shown, hidden] = [new Sprite(), new Sprite()];
    shown.graphics.drawCircle(0, 0, 5, null, '#ffffff', 2);
    hidden.graphics.drawRect(0, 0, 999, 999, 0);
    hidden.visible = false;
    parent.addChild(shown).pos(20, 4);
    parent.addChild(hidden);
    // Half the line width lies outside the circle, so it reaches 6 from its centre at (20, 4): x
    // from 14 to 26, y from -2 to 10. Joined with the 10 by 10 square this is 26 by 12. The hidden
    // child would have made it far larger.
    expect(parent.getLocalBounds()).toMatchObject({ x: 0, y: -2, width: 26, height: 12 });
    expect(parent.width).toBe(26);
  });

  it('lets markup set plain properties only', () => {
    const sprite = new Sprite();
    for (const [name, text] of Object.entries({
      x: '12px',
      visible: 'false',
      name: 'true story',
      addChild: 'no',
      _children: 'no',
      onclick: 'no',
    })) {
      sprite.setValue(name, text);
    }
    // Text is turned into a value only where all of it fits the property: '12px' becomes 12 and
    // 'false' a boolean, but 'true story' stays text.
    expect(sprite).toMatchObject({ x: 12, visible: false, name: 'true story', childCount: 0 });
    // addChild must still be the method and the list of children still a list, or this call would
    // fail.
    expect(sprite.addChild(new Sprite()).parent).toBe(sprite);
    expect(sprite).not.toHaveProperty('onclick');
    // An unknown name is kept where getValue finds it, without becoming a property of the sprite.
    expect([sprite.getValue('onclick'), sprite.getValue('alpha')]).toEqual(['no', 1]);
  });

  it('is like new after a reset, but keeps its listeners', () => {
    const sprite = parentOf('a');
    const changes = count(sprite, 'changed');
    stage.addChild(sprite).pos(5, 5);
    Object.assign(sprite, { alpha: 0.5, mouseEnabled: true, name: 'used', cacheAs: 'bitmap', zOrder: 3 });
    sprite.resetForPool();
    expect(stage.childCount).toBe(0);
    // Listeners survive the reset and a new sprite has none of these, so $events is blanked on
    // both sides. Every other own field must match, which also catches a new field that the reset
    // forgets.
    expect({ ...sprite, $events: null }).toEqual({ ...new Sprite(), $events: null });
    const before = changes();
    sprite.x = 1;
    expect(changes()).toBe(before + 1);
  });

  it('is drawn without a cache that would be too large', () => {
    const log = quiet('warn');
    const sprite = new Sprite();
    sprite.graphics.drawRect(0, 0, 1400, 600, '#ffffff');
    expect(cacheScale(sprite)).toBe(1);
    sprite.setCacheAsHd(1.5);
    // At 1.5 the drawing would be 2100 wide, over the limit of 2048, so there is no cache scale.
    // Asking twice must still warn only once.
    expect([cacheScale(sprite), cacheScale(sprite)]).toEqual([null, null]);
    expect(log.mock.calls).toEqual([['cache bitmap size larger than 2048,cache ignored']]);
  });
});

describe('what the renderer is told', () => {
  it('is each changed sprite of the stage once; off the stage nothing is', () => {
    const sprite = new Sprite();
    sprite.x = 4;
    expect(changedSprites).toEqual([]);
    stage.addChild(sprite);
    // Clearing the flag and the list puts the sprite in the state after a draw. The two changes
    // that follow must then enter it once, not twice.
    sprite.$dirty = 0;
    changedSprites.length = 0;
    sprite.x = 5;
    sprite.alpha = 0.2;
    expect(changedSprites).toEqual([sprite]);
  });

  it('includes all sprites on the stage that share a changed drawing', () => {
    const drawing = new Graphics();
    const sprites = [new Sprite(), new Sprite(), new Sprite()];
    for (const sprite of sprites) sprite.graphics = drawing;
    stage.addChild(sprites[0]);
    stage.addChild(sprites[1]);
    stage.addChild(sprites[2]);
    // This sprite still shares the drawing but is off the stage, so the change below must not list
    // it.
    sprites[2].removeSelf();
    for (const sprite of sprites) sprite.$dirty = 0;
    changedSprites.length = 0;
    drawing.drawRect(0, 0, 1, 1, 0);
    expect(changedSprites).toEqual([sprites[0], sprites[1]]);
  });
});
