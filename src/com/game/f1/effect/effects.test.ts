import { BaseBox } from 'com/f1/ui/BaseBox';
import { testScene } from 'com/f1/ui/testScene';
import { KovaAnimationView } from 'com/game/f1/animation/KovaAnimationView';
import { VMCView } from 'com/game/f1/vmc/VMCView';
import { GraphicEffectControl } from 'com/game/graphicEffect/GraphicEffectControl';
import { Binder } from 'com/utils/Binder';
import { BinderVo } from 'com/utils/BinderVo';
import { Handler, Image, Rectangle, Sprite, stage, timer, timerDungoen } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { EffectByItemManager } from './EffectByItemManager';
import { Effects } from './Effects';
import { EffectUtils } from './EffectUtils';

const { run } = testScene;
const URL = 'art/res/other/zk/ring.json';

beforeEach(() => {
  testScene.start();
  quiet('warn');
});
afterEach(() => {
  timerDungoen.scale = 1;
  testScene.end();
  vi.restoreAllMocks();
});

describe('effects of a holder', () => {
  it('fill a field of their owner, and go back to the pool', () => {
    const owner: { glow: VMCView | null } = { glow: null };
    EffectByItemManager.create(stage, 'a');
    const play = (url: string, timerType = 1) =>
      EffectByItemManager.addEffectByUrl('a', url, owner, 'glow', true, false, timerType);
    play(URL);
    const first = owner.glow!;
    play(URL, 2);
    expect([owner.glow, first.useTimer, first.parent?.parent]).toEqual([first, timerDungoen, stage]);
    play('other.json');
    expect([owner.glow, first.url, first.useTimer]).toEqual([first, 'other.json', timer]);
    EffectByItemManager.recoverEffect('a', owner, 'glow');
    expect(owner.glow).toBeNull();
    EffectByItemManager.recoverEffectAll('nobody');
  });

  it('leave a player alone that went back to the pool with its container', () => {
    const owner: { glow: VMCView | null } = { glow: null };
    const container = stage.addChild(new Sprite());
    container.addChild(EffectUtils.createEffect(owner, 'glow', URL));
    container.destroy();
    const other = stage.addChild(VMCView.createVMC());
    expect(owner.glow).toBeNull();
    EffectUtils.createEffect(owner, 'glow', 'other.json');
    expect(other.parent).toBe(stage);
  });

  it('stay by their node while the list scrolls', () => {
    const owner: { glow: VMCView | null } = { glow: null };
    const cell = new Sprite().pos(0, 100);
    const content = Object.assign(new Sprite().setSize(200, 300), { scrollRect: new Rectangle(0, 40, 200, 300) });
    const list = { content, scrollBar: { isVertical: true, changeHandler: null as Handler | null } };
    EffectByItemManager.create(stage, 'list');
    EffectByItemManager.onByChangeList(list as any, 'list');
    EffectByItemManager.addEffectByUrl('list', URL, owner, 'glow');
    EffectByItemManager.moveEffect('list', owner, 'glow', cell, 5, 5);
    EffectByItemManager.moveEffect('list', owner, 'glow', cell, 50, 50);
    expect(owner.glow?.px).toBe(50);
    cell.y = 60;
    list.scrollBar.changeHandler?.run();
    expect([owner.glow?.px, owner.glow?.py]).toEqual([5, 65]);
    expect((owner.glow?.parent as Sprite).scrollRect).toEqual(new Rectangle(0, 40, 200, 285));
    EffectByItemManager.addEffectByUrl('list', 'other.json', owner, 'glow');
    EffectByItemManager.moveEffect('list', owner, 'glow', cell, 9, 9);
    list.scrollBar.changeHandler?.run();
    expect(owner.glow?.px).toBe(9);
  });
});

describe('a binding', () => {
  let layer: Sprite;
  let screen: Sprite;
  let anchor: Sprite;
  let target: Sprite;
  let count = 0;

  function bind(settings: Partial<BinderVo> = {}, name = `layer${count}`) {
    const addtoParent = EffectByItemManager.getLayer(9, name);
    const binding = Object.assign(new BinderVo(), { target, parent: anchor, addtoParent, offsetX: 3, ...settings });
    Binder.regist(`key${count}`, binding);
    return binding;
  }

  beforeEach(() => {
    count++;
    screen = stage.addChild(new Sprite()).pos(100, 200);
    anchor = screen.addChild(new Sprite()).pos(10.6, 20);
    layer = stage.addChild(new Sprite()).pos(50, 0);
    target = new Sprite();
    EffectByItemManager.addLayer(9, layer, `layer${count}`);
  });
  afterEach(() => Binder.remove(`key${count}`));

  it('keeps a target over its anchor, as long as that is there', () => {
    const place = () => [target.parent, target.x, target.y, target.visible];
    bind({ changeNodeList: [screen] });
    expect(place()).toEqual([layer, 63, 220, true]);
    screen.x += 10;
    anchor.y += 10;
    expect(place()).toEqual([layer, 73, 230, true]);
    screen.visible = false;
    expect(target.visible).toBe(false);
    screen.visible = true;
    anchor.removeSelf();
    expect(target.parent).toBeNull();
    screen.addChild(anchor);
    expect(place()).toEqual([layer, 73, 230, true]);
    Binder.remove(`key${count}`);
    screen.x += 10;
    expect([place(), screen.hasListener('changed'), anchor.hasListener('changed')]).toEqual([
      [layer, 73, 230, true],
      false,
      false,
    ]);
  });

  it('waits for its layer, and keeps its key', () => {
    const binding = bind({}, 'late');
    bind({ offsetX: 99 }, 'late');
    expect([target.parent, Binder.isHas(`key${count}`)]).toEqual([null, null]);
    EffectByItemManager.addLayer(9, layer, 'late');
    expect([target.parent, Binder.isHas(`key${count}`)]).toEqual([layer, binding]);
    EffectByItemManager.removeLayer(9, 'late');
    anchor.x += 10;
    expect(target.parent).toBeNull();
  });

  it('opens a panel first, and closes it with the anchor', () => {
    class Panel extends BaseBox {
      static override uiView = { type: 'View' };
    }
    const panel = new Panel();
    bind({ target: panel });
    expect([panel.isOpen, panel.parent]).toEqual([true, layer]);
    anchor.removeSelf();
    expect([panel.isOpen, panel.parent]).toEqual([false, null]);
  });

  it('keeps the kinds of a layer together', () => {
    const [timeline, frames] = [KovaAnimationView.createAnimationView(), VMCView.createVMC()];
    const [image, label] = [new Image(), new Sprite()];
    for (const child of [timeline, frames, image, label]) layer.addChild(child);
    bind();
    timer.update();
    const order = Array.from({ length: 5 }, (_, i) => layer.getChildAt(i));
    expect(order).toEqual([label, target, image, frames, timeline]);
  });
});

describe('a flash', () => {
  it('pulses as often as asked, comes back to its place, and can be stopped', () => {
    const done = vi.fn();
    const sprite = stage.addChild(new Sprite()).pos(50, 50);
    const xs: number[] = [];
    sprite.on('changed', null, () => xs.push(sprite.x));
    const flash = () => Effects.flash(sprite, 1, 0.5, 100, 100, 20, 0, 2, 50, Handler.create(null, done));
    flash();
    run(1000);
    expect([Math.max(...xs), sprite.x, sprite.alpha, done.mock.calls.length]).toEqual([70, 50, 1, 1]);
    flash();
    run(230);
    Effects.stopFlash(sprite);
    run(1000);
    expect([sprite.x, done.mock.calls.length]).toEqual([50, 1]);
    Effects.flash(Object.assign(sprite, { m_isShocking: false }), 1, 0);
    run(50);
    expect(sprite.alpha).toBe(1);
  });
});

describe('a burst', () => {
  it('covers the area with squares and is gone after a second of the fight', () => {
    const { boomEffect } = GraphicEffectControl.ins;
    const parent = stage.addChild(new Sprite());
    const first = boomEffect.PlayRectExplode(parent, 100, 100, 70, 35);
    const view = parent.getChildAt(0) as Sprite;
    expect([view.childCount, view.getBounds()]).toEqual([50, new Rectangle(65, 82.5, 70, 35)]);
    run(500);
    timerDungoen.scale = 0;
    run(1000);
    expect(parent.childCount).toBe(1);
    timerDungoen.scale = 1;
    run(520);
    expect(parent.childCount).toBe(0);
    boomEffect.DestoryRectExplode(first);
    boomEffect.DestoryRectExplode(boomEffect.PlayRectExplode(parent, 0, 0, 1, 1));
    run(200);
    expect(parent.childCount).toBe(0);
  });
});
