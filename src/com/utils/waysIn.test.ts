import { BaseBox } from 'com/f1/ui/BaseBox';
import { ModuleUtil } from 'com/f1/ui/ModuleUtil';
import { testScene } from 'com/f1/ui/testScene';
import { UIManager } from 'com/f1/ui/UIManager';
import { CommonMainViewModel } from 'com/game/common/CommonMainViewModel';
import { CommonControl } from 'com/game/common/control/CommonControl';
import { type AccessWay, GetPopWinControl } from 'com/game/getWin/control/GetPopWinControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { Handler, List, LocalStorage, Sprite } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { useTables } from 'world/content/useTables';
import { AccessUtil } from './AccessUtil';
import { CommonTabControl } from './CommonTabControl';
import { CommonTabData } from './CommonTabData';
import { CommonTabType } from './CommonTabType';
import { JumpPanelMgr } from './JumpPanelMgr';
import { UIOperUtil } from './UIOperUtil';
import { UITypeInfo } from './UITypeInfo';

beforeEach(() => {
  testScene.start();
  quiet('error', 'log', 'info', 'warn');
  useTables({
    ACCESSRESOURCE: [
      { id: 1, buttonId: 30001, link: [{ key: 1, value: 6 }], guide: 30001 },
      { id: 2, buttonId: 30002, link: [{ key: 2, value: 6 }] },
      { id: 15, buttonId: 30001 },
    ],
    BUTTONSORTRESOURCE: [{ id: 31001, twoButton: [31013, 31011] }],
    COMICRESOURCE: [{ id: 1, buttonId: 30001 }],
    CONFIGVALUE: [{ id: 102004, content: '[30,10]' }],
  });
});
afterEach(() => {
  testScene.end();
  vi.restoreAllMocks();
});

describe('screens that open by themselves', () => {
  let opened: unknown[];
  const screen = (uiId: number) =>
    Object.assign(new UITypeInfo(), { uiId, caller: opened, openFun: (param: unknown) => opened.push([uiId, param]) });

  beforeEach(() => {
    opened = [];
    const bar = new BaseBox();
    bar.layerKind = 100;
    bar.open();
    MainTopControl.ins.mainTopBox = bar as never;
  });

  it('wait for their gate and come in the order of the config, each once', () => {
    const queue = JumpPanelMgr.ins;
    for (const uiId of [40, 20, 10, 40, 30]) queue.AddToQueue(screen(uiId), uiId * 2);
    queue.deleteOne(screen(20));
    expect([opened, queue.queue.length]).toEqual([[], 3]);
    queue.setOpenJumpQueueLoaded(true);
    for (let i = 0; i < 4; i++) queue.Raise();
    expect(opened).toEqual([
      [30, 60],
      [10, 20],
      [40, 80],
    ]);
  });

  it('keep waiting while a panel is open', () => {
    JumpPanelMgr.ins.setOpenJumpQueueLoaded(true);
    const panel = new BaseBox();
    panel.layerKind = 300;
    panel.open();
    JumpPanelMgr.ins.AddToQueue(screen(10));
    expect(opened).toEqual([]);
    panel.close();
    JumpPanelMgr.ins.Raise();
    expect(opened).toEqual([[10, null]]);
  });
});

describe('ways to get an item', () => {
  const take = (way: Partial<AccessWay>) => GetPopWinControl.clickHandler([{ key: 1, value: 0, ...way }], 0);

  it('close what is open and lead to their function', () => {
    const open = vi.spyOn(UIOperUtil, 'openUIByType').mockReturnValue(true);
    const close = vi.spyOn(UIOperUtil, 'closePanelByAll');
    const tell = vi.spyOn(NoticeControl.ins, 'addToGeneral').mockImplementation(() => {});
    take({ recommend: false });
    expect([tell.mock.calls.length, close.mock.calls.length]).toEqual([1, 0]);
    for (const key of [1, 2, 99]) take({ key });
    expect([open.mock.calls.map(([type]) => type), close.mock.calls.length]).toEqual([[6], 3]);
  });

  it('are offered when their function is open', () => {
    vi.spyOn(UIOperUtil, 'checkOpen').mockImplementation((id) => id === 30001);
    const offer = vi.spyOn(GetPopWinControl.ins, 'openGetWin');
    const ways = [15, 1, 2, 99].map((key) => ({ key, value: 0 }));
    GetPopWinControl.ins.openGetAbleWin(ways);
    expect(offer.mock.calls).toEqual([[[{ key: 1, value: 0 }], '']]);
  });

  it('are pointed at by flashes', async () => {
    const target = new Sprite();
    const done = vi.fn();
    AccessUtil.tweenBoom(target, 1, 1.4, 250, 400, Handler.create(null, done));
    const seen: number[][] = [];
    await testScene.pass(1);
    for (const ms of [60, 400, 240, 20]) {
      await testScene.pass(ms);
      seen.push([target.alpha, target.scaleX, done.mock.calls.length]);
    }
    const [appeared, faded] = [
      [1, 1],
      [0, 1.4],
    ];
    expect(seen).toEqual([
      [...appeared, 0],
      [...faded, 0],
      [...faded, 0],
      [...faded, 1],
    ]);
  });
});

it('shows a comic until it was seen', () => {
  const open = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
  const control = CommonControl.ins;
  LocalStorage.removeItem(control.getComicLocalSaveKey(30001));
  expect(control.getComicLocalSaveKey(30001)).toBe('comicLocalSaveKey_0_30001');
  expect([control.checkIsNeedShowComic(30001, false), open.mock.calls.length]).toEqual([true, 0]);
  expect(control.checkIsNeedShowComic(30001)).toBe(true);
  control.saveComic(30001);
  expect([control.checkIsNeedShowComic(30001), control.checkIsNeedShowComic(30002)]).toEqual([false, false]);
  expect(open.mock.calls).toEqual([['sub.comic.view.ComicMainPanel', '', 30001]]);
});

describe('panels with a common tab bar', () => {
  it('stand in the order of the button table, and open by red dot', () => {
    expect(CommonTabData.ins.getInfos(31001).map(({ funcId }) => funcId)).toEqual([31013, 31011]);
    const open = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
    CommonTabControl.ins.openViewByTabType(31001);
    ReddotControl.ins.SetValue('Disguise|DisguiseType1', 1);
    CommonTabControl.ins.openViewByTabType(31001);
    CommonTabControl.ins.openViewByTabType(
      31001,
      Handler.create(null, (first: CommonTabType) => `${first.funcId}`),
    );
    CommonTabControl.ins.openViewByTabType(5);
    const [title, role] = ['Title', 'Role'].map((name) => [`sub.disguise.Disguise${name}Panel`]);
    expect(open.mock.calls).toEqual([title, role, ['31013']]);
  });

  it('keep the panels of a main view, and close them with it', () => {
    const made: BaseBox[] = [];
    const container = new Sprite();
    vi.spyOn(ModuleUtil.ins, 'loadJsByClass').mockImplementation((_name, handler) => {
      made.push(new BaseBox());
      handler?.runWith([made.at(-1)]);
    });
    const view = { viewPanel: container, commonTab: new List(), title: '', openParam: 9 };
    const model = new CommonMainViewModel(view);
    const selected: number[] = [];
    model.selectHandler = Handler.create(null, ({ funcId }: CommonTabType) => selected.push(funcId), null, false);
    model.setTab(5, {
      1: CommonTabType.init(5, 1, 'a', [], 'first'),
      2: CommonTabType.init(5, 2, 'b', ['some|path'], 'second', [7]),
    });
    model.openView(-1);
    ReddotControl.ins.SetValue('some|path', 1);
    model.openViewById();
    expect([view.title, model.currView?.openParam, made[0].isOpen]).toEqual(['second', [7, 9], false]);
    model.openViewById(99);
    expect([selected, made.length, model.currView, container._children]).toEqual([[1, 2, 1], 2, made[0], [made[0]]]);
    model.clearView();
    expect(made.some((panel) => panel.isOpen)).toBe(false);
  });

  it('show a panel that comes late only while its tab is selected, and close it too', async () => {
    const load = vi.spyOn(ModuleUtil.ins, 'loadJsByClass').mockImplementation(() => {});
    const arrive = () =>
      load.mock.calls.splice(0).map(([, handler]) => {
        const panel = new BaseBox();
        handler?.runWith([panel]);
        return panel;
      });
    const model = new CommonMainViewModel({ viewPanel: new Sprite(), commonTab: new List(), title: '', openParam: 0 });
    model.setTabs([CommonTabType.init(5, 1, 'a', []), CommonTabType.init(5, 2, 'b', [])]);
    for (const index of [1, 0, 1]) model.tabSelect(index);
    const panels = arrive();
    expect(panels.map(({ isOpen }) => isOpen)).toEqual([true, false, false]);
    model.tabSelect(0);
    model.clearView();
    expect([...panels, ...arrive()].some(({ isOpen }) => isOpen)).toBe(false);

    testScene.addAtlas('shop', 'a');
    model.tabSelect(0);
    const [panel] = arrive();
    panel.addUseAltass('res/shop.json');
    panel.close();
    await testScene.pass(70_000);
    model.tabSelect(0);
    model.clearView();
    await testScene.pass();
    expect(panel.isOpen).toBe(false);
  });
});
