import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LayerManager } from 'com/game/f1/layer/LayerManager';
import { setButtonSkin2 } from 'com/utils/zkutil/buttonSkins';
import { Button, ClassUtils, faults, Handler, Image, loader, Sprite, View, type ViewDescription } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BaseBox } from './BaseBox';
import { testScene } from './testScene';
import { UIClearManager } from './UIClearManager';

const picture = (skin: string): ViewDescription => ({ type: 'Image', props: { var: 'icon', skin } });
const layoutOf = (...skins: string[]): ViewDescription => ({
  type: 'View',
  props: { width: 100, height: 50 },
  child: skins.map(picture),
});

/** Writes down what happens to it. */
class Panel extends BaseBox {
  static override uiView: ViewDescription | null = layoutOf('comm/a.png');
  declare icon: Image;
  declare steps: string[];

  protected override $initFields() {
    super.$initFields();
    this.steps = [];
    this.on('box_show', this, () => this.steps.push('shown'));
    this.on('box_hide', this, () => this.steps.push('hidden'));
  }

  override onFirstLoad() {
    this.steps.push('built');
  }
  override onReload() {
    this.steps.push('reload');
  }
  override onOpen() {
    this.steps.push(`open ${this.openParam}`);
  }
  override onClose() {
    this.steps.push('close');
  }
  override onCloseFromType(type: number) {
    this.steps.push(`type ${type}`);
  }
}

class PatientPanel extends Panel {
  protected override $initFields() {
    super.$initFields();
    this.needLoadAtlas = true;
  }
}

const popLayer = () => LayerManager.ins.popLayer;

beforeEach(() => {
  testScene.start();
  testScene.addAtlas('comm', 'a', 'b');
  quiet('error', 'log', 'warn', 'info');
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

describe('life cycle', () => {
  it('shows at once, gets its pictures when they arrive, and closes and reopens without a load', async () => {
    const panel = new Panel();
    panel.open(1);
    expect(panel.steps).toEqual(['built', 'open 1', 'shown']);
    expect([panel.isTop, panel.parent, panel.icon.source]).toEqual([true, popLayer(), null]);
    await testScene.pass(16);
    expect(panel.icon.source?.width).toBe(10);
    expect(testScene.asked).toEqual(['res/comm.json', 'res/comm.png']);
    panel.open(2);
    panel.close(2);
    panel.close();
    panel.open(3);
    // biome-ignore format: a table
    expect(panel.steps.slice(3)).toEqual([
      'close', 'type 0', 'hidden', 'open 2', 'shown',
      'close', 'type 2', 'hidden', 'open 3', 'shown',
    ]);
    await testScene.pass(16);
    expect(testScene.asked).toHaveLength(2);
    expect(console.error).not.toHaveBeenCalled();
  });

  it('waits for its atlases when it wants to; another opening meanwhile only brings its parameter', async () => {
    const panel = new PatientPanel();
    panel.open(1);
    panel.open(2);
    expect([panel.isLoading, panel.parent, BaseBox.hasLoading()]).toEqual([true, null, true]);
    await testScene.pass();
    expect([panel.steps, BaseBox.hasLoading()]).toEqual([['built', 'open 2', 'shown'], false]);
  });

  it.each([
    ['while its atlases load for the first time', PatientPanel, 0],
    ['while its atlases load again', Panel, 70_000],
  ])('stays closed when it is closed %s', async (_, Class, age) => {
    const panel = new Class();
    if (age > 0) {
      panel.open();
      await testScene.pass();
      panel.close();
      await testScene.pass(age);
      expect(loader.getRes('comm/a.png')).toBeUndefined();
    }
    const before = panel.steps.length;
    panel.open(1);
    expect(panel.isOpen).toBe(false);
    panel.close();
    expect(BaseBox.hasLoading()).toBe(false);
    await testScene.pass();
    expect([panel.state, panel.parent, panel.steps.slice(before)]).toEqual(['State_Close', null, []]);
    panel.open(2);
    await testScene.pass();
    expect([panel.isOpen, panel.icon.source?.width]).toEqual([true, 10]);
    expect(console.error).not.toHaveBeenCalled();
  });

  it('opens and closes with its pictures though its screen is faulty', async () => {
    const report = vi.spyOn(faults, 'report').mockReturnValue();
    const fail = (hook: string) => () => {
      throw new Error(hook);
    };
    const hooks = ['onFirstLoad', 'onOpen', 'onClose'] as const;
    const panel = Object.assign(new Panel(), Object.fromEntries(hooks.map((hook) => [hook, fail(hook)])));
    panel.open();
    await testScene.pass();
    expect([panel.isOpen, panel.icon.source?.width]).toEqual([true, 10]);
    panel.close();
    expect([panel.parent, panel.steps]).toEqual([null, ['shown', 'type 0', 'hidden']]);
    expect(report.mock.calls.map(([error]) => (error as Error).message)).toEqual(hooks);
  });

  it('leaves plain names to the screen, which opens, closes and is released with any values in them', async () => {
    // biome-ignore format: a list
    const own = {
      closeTime: 0, description: 'Mine', layoutFile: 'mine.txt', isTipShown: true, panelFiles: null, panelPlace: 3,
      isWaiting: true, spanX: 5, markup: 'none', drawOrder: [], _title: null, _openParam: 7, _view: 'front',
      _style: 1, buildView: null, redraw: null, onResized: null, insert: null,
    };
    class Screen extends Panel {
      constructor() {
        super();
        Object.assign(this, own);
      }
      override onClose() {
        Object.assign(this, own);
      }
    }
    const screen = new Screen();
    for (const round of [1, 2]) {
      screen.open(round);
      await testScene.pass(16);
      expect([screen.isOpen, screen.openParam, screen.icon.source?.width]).toEqual([true, round, 10]);
      expect(screen).toMatchObject(own);
      screen.close();
      await testScene.pass(70_000);
      expect([screen.parent, loader.getRes('comm/a.png')]).toEqual([null, undefined]);
    }
    expect(console.error).not.toHaveBeenCalled();
  });

  it('stays closed when it closes itself before it has shown', () => {
    class ShyPanel extends Panel {
      override onFirstLoad() {
        this.close();
      }
    }
    const panel = new ShyPanel();
    panel.open(1);
    expect([panel.state, panel.parent, panel.steps]).toEqual(['State_Close', null, []]);
    panel.open(2);
    expect(panel.steps).toEqual(['open 2', 'shown']);
    expect(console.error).not.toHaveBeenCalled();
  });

  it('reloads what was released since it closed, and not before', async () => {
    const panel = new Panel();
    panel.open();
    await testScene.pass();
    panel.close();
    await testScene.pass(20_000);
    panel.open();
    panel.close();
    expect(panel.steps).not.toContain('reload');
    await testScene.pass(70_000);
    testScene.asked = [];
    panel.open(5);
    await testScene.pass();
    expect(panel.steps.slice(-3)).toEqual(['reload', 'open 5', 'shown']);
    expect([testScene.asked, panel.icon.source?.width]).toEqual([['res/comm.json', 'res/comm.png'], 10]);
  });

  it('reloads in full though it was closed and opened again while its atlases were on their way', async () => {
    const panel = new Panel();
    panel.open();
    await testScene.pass();
    panel.close();
    await testScene.pass(70_000);
    testScene.held['res/comm.json'] = () => {};
    panel.open(1);
    await testScene.pass();
    panel.close();
    panel.open(2);
    expect(panel.isOpen).toBe(false);
    testScene.held['res/comm.json']();
    await testScene.pass();
    expect([panel.steps.slice(-3), panel.icon.source?.width]).toEqual([['reload', 'open 2', 'shown'], 10]);
    expect(testScene.asked).not.toContain('comm/a.png');
  });

  it('gets its layout from a file; a missing one closes it and is asked for again the next time', async () => {
    class FilePanel extends Panel {
      static override uiView = null;
      protected override createChildren() {
        super.createChildren();
        this.loadUI('shop/FilePanel');
      }
    }
    const panel = new FilePanel();
    panel.open();
    await testScene.pass();
    expect([panel.state, BaseBox.hasLoading(), panel.steps]).toEqual(['State_Close', false, []]);
    expect(console.error).toHaveBeenCalledWith('加载界面ui文件失败:', 'shop/FilePanel');
    testScene.files['res/pages/shop/FilePanel.json'] = layoutOf('comm/b.png');
    panel.open();
    panel.close();
    panel.open(1);
    await testScene.pass();
    expect([panel.steps, BaseBox.hasLoading()]).toEqual([['built', 'open 1', 'shown'], false]);
    expect(panel.icon.skin).toBe('comm/b.png');
  });

  it('opens though its atlas cannot be had', async () => {
    testScene.files = {};
    const panel = new PatientPanel();
    panel.open();
    await testScene.pass();
    expect([panel.isOpen, loader.uiLoadingAtlas]).toEqual([true, {}]);
    // It asks again at its next opening, and shows meanwhile.
    testScene.addAtlas('comm', 'a');
    panel.open();
    expect([panel.isOpen, panel.icon.source]).toEqual([true, null]);
    await testScene.pass();
    expect(panel.icon.source?.width).toBe(10);
  });

  it('shares the atlas that it loads with pictures outside of it, and takes skins that buttons get meanwhile', async () => {
    const panel = new Panel();
    const [outside, button] = [new Image(), new Button()];
    panel.onOpen = () => {
      setButtonSkin2(panel.addChild(button), 'comm/b.png');
      outside.skin = 'comm/b.png';
    };
    panel.open();
    await testScene.pass();
    expect([outside.source?.width, button.skin, button.width]).toEqual([10, 'comm/b.png', 10]);
    expect(testScene.asked).toEqual(['res/comm.json', 'res/comm.png']);
  });

  it("gives a button the picture that it asks for as it opens, also when that comes after the layout's", async () => {
    const own = 'art/res/icon/own.png';
    Object.assign(testScene, { files: { ...testScene.files, [own]: [30, 30] }, held: { [own]: () => {} } });
    const panel = new Panel();
    const button = new Button('comm/b.png');
    panel.onOpen = () => setButtonSkin2(panel.addChild(button), own);
    panel.open();
    await testScene.pass();
    expect([button.skin, button.width]).toEqual(['comm/b.png', 10]);
    testScene.held[own]();
    await testScene.pass();
    expect([button.skin, button.width]).toEqual([own, 30]);
  });

  it('leaves nothing behind when it is destroyed while it is open', async () => {
    const panel = new Panel();
    panel.open();
    await testScene.pass();
    panel.destroy();
    expect(popLayer().childCount).toBe(0);
    expect(loader.getRes('comm/a.png')).toBeUndefined();
    expect(UIClearManager.ins.isClearRes(panel)).toBe(true);
  });

  it('grows to its full size in the middle of the screen', async () => {
    const panel = new Panel();
    panel.open();
    for (const time of [16, 16, 59]) await testScene.pass(time);
    const half = [panel.scaleX, panel.x];
    await testScene.pass(80);
    expect(half).toEqual([expect.closeTo(0.85), expect.closeTo(288 - 42.5)]);
    expect([panel.scaleX, panel.x, panel.y]).toEqual([1, 238, 487]);
  });

  it('opens inside a container without touching the stack', () => {
    const container = new Sprite();
    const panel = new Panel();
    const handed = vi.fn((opened: Panel) => container.addChild(opened));
    panel.openEndHandler = Handler.create(null, handed);
    panel.open();
    expect([panel.parent, FrameworkGlobal.popmanager.curBox, popLayer().childCount]).toEqual([container, null, 0]);
    panel.close();
    expect([panel.parent, handed.mock.calls.length]).toEqual([container, 1]);
  });
});

it.each([
  [[{ layerKind: 100 }], { isNeedBackPressedClose: false, maskAlpha: 0.7 }],
  [[{ isNeedMask: false }], { maskAlpha: 0 }],
  [[{ isNeedMask: false }, { isNeedMask: true }], { maskAlpha: 0 }],
  [[{ isNeedMask: false }, { isNeedMask: true }, { layerKind: 300 }], { maskAlpha: 0.7 }],
  [[{ maskType: 'Mask_Type_First_Panel' }, { isNeedMask: false }], { needHideTop: true, maskAlpha: 0.7 }],
])('settings depend on each other: %j', (settings, expected) => {
  expect(Object.assign(new BaseBox(), ...settings)).toMatchObject(expected);
});

it('finds the atlases of its layout and of those nested in it, once each', () => {
  class Nested extends View {
    static uiView = layoutOf('mainIcon/c.png', 'comm/a.png');
  }
  View.registerView('com.ui.test.Nested', Nested);
  View.descriptions.ByName = layoutOf('bag/x.png', 'skins/skins_winbg.png', 'plain');
  const panel = new BaseBox();
  panel.calcRes({
    type: 'View',
    props: { skin: 'comm/a.png' },
    child: [
      { type: 'Nested', source: 'Nested.ui', props: { runtime: 'com.ui.test.Nested' } },
      { type: 'ByName' },
      picture('art/res/zk_icon/i1.png'),
    ],
  });
  expect(panel.useAltass()).toEqual(['res/comm.json', 'res/mainIcon.json', 'res/bag.json']);
  expect(panel.useImgs()).toEqual(['skins/skins_winbg.png', 'art/res/zk_icon/i1.png']);
});

it.each([
  ['res/unpack/main_bg.jpg', true],
  ['art/res/zk_icon/i10121.png', true],
  ['art/res/uititle/shop.png', true],
  ['art/res/role/1.png', false],
  ['art/res/wing/2.png', false],
  ['comm/line.png', false],
])('%s can be freed with its panels: %s', (url, expected) => {
  expect(BaseBox.isImg(url)).toBe(expected);
});

it('names a part of an open panel by its path', () => {
  const panel = new Panel();
  panel.open();
  const part = panel.icon.addChild(new Sprite());
  expect(BaseBox.calcPath(part)).toBe('0/0');
  expect(BaseBox.getChildByPath(panel, '0/0')).toBe(part);
  expect(BaseBox.getChildByPath(panel, 'var=icon')).toBe(panel.icon);
  for (const path of ['', '0/5', '0/x', '-1']) expect(BaseBox.getChildByPath(panel, path)).toBeNull();
  expect(BaseBox.calcPath(new Sprite())).toBe('');
});

it('tells developers its class name', () => {
  ClassUtils.register('com.test.BattleScorePanel', Panel);
  BaseBox.isShowUI = true;
  const panel = new Panel();
  panel.open();
  BaseBox.isShowUI = false;
  expect(panel.getChildByName('nametxt')).toMatchObject({ text: 'BattleScorePanel', width: 240 });
  panel.showUIName(false);
  expect(panel.getChildByName('nametxt')).toBeNull();
});

it('closes on clicks beside it when it has no mask', () => {
  const panel = new Panel();
  panel.open();
  const click = (target: Sprite) => panel.onStageClickForNoMask({ target, stopPropagation() {} } as any);
  click(panel.icon);
  expect(panel.isOpen).toBe(true);
  click(popLayer().addChild(new Sprite()));
  expect(panel.isOpen).toBe(false);
});
