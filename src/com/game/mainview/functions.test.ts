import { ButtonSortCfgObj } from 'ResourceSystem/data/ButtonSortCfgObj';
import { Params } from 'app';
import { CustomUiManager } from 'com/common/component/CustomUiManager';
import { BaseProtocol } from 'com/common/connect/structure/BaseProtocol';
import type { BaseBox } from 'com/f1/ui/BaseBox';
import { testScene } from 'com/f1/ui/testScene';
import { UIManager } from 'com/f1/ui/UIManager';
import { AdvanceNoticeControl } from 'com/game/advance/control/AdvanceNoticeControl';
import { CommonQipaoModel } from 'com/game/common/CommonQipaoModel';
import { gameBus } from 'com/game/common/data/gameBus';
import { TimeLimit } from 'com/game/common/TimeLimit';
import { EffectByItemManager } from 'com/game/f1/effect/EffectByItemManager';
import { GameControl } from 'com/game/GameControl';
import { MainBottomControl } from 'com/game/mainBottom/control/MainBottomControl';
import { MainPopBtnControl } from 'com/game/mainTop/control/MainPopBtnControl';
import { MainTopControl } from 'com/game/mainTop/control/MainTopControl';
import type { MainPopBtnList } from 'com/game/mainTop/view/MainPopBtnList';
import { NoticeControl } from 'com/game/notice/control/NoticeControl';
import { PersonBossModel } from 'com/game/PersonBoss/model/PersonBossModel';
import { ReddotConst } from 'com/game/reddot/ReddotConst';
import { ReddotControl } from 'com/game/reddot/ReddotControl';
import { Zk_MainTopMenuUI } from 'com/ui/mainMenus';
import { ToolKit } from 'com/utils/ToolKit';
import { UIOperUtil } from 'com/utils/UIOperUtil';
import { CM_FunctionClick, OpenId, SM_FunctionButtonClose, SM_FunctionButtonOpen } from 'com/zkProtocol/functionopen';
import { Box, Browser, Event, faults, Handler, type Sprite, stage, timer } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, type MockInstance, vi } from 'vitest';
import type { SourceRow } from 'world/content/tables';
import { useTables } from 'world/content/useTables';
import { BottomBtnControl } from './bottombtn/BottomBtnControl';
import { BottomMenuButton } from './bottommenu/BottomMenuButton';
import { BottomMenuControl } from './bottommenu/BottomMenuControl';
import { GameMenu } from './gamemenu/GameMenu';
import { GameMenuControl } from './gamemenu/GameMenuControl';
import { GameMenuModel } from './gamemenu/GameMenuModel';
import { GameMenuType } from './gamemenu/GameMenuType';
import { SM_ButtonSwitchCloseHandler, SM_ButtonSwitchHandler } from './gamemenu/handlers';
import { TopMenu } from './topbtn/TopMenu';

type Row = SourceRow<'BUTTONSORTRESOURCE'>;
const [RIGHT, LEFT, LIST, TOP] = [1, 2, 3, 4];

const useFunctions = (...rows: Row[]) =>
  useTables(
    {
      BUTTONSORTRESOURCE: rows.map((row) => ({ type: row.id, pay: 1, auditingShow: 1, ...row })),
      BUTTONORDERRESOURCE: ['B_TEAM', 'B_MENU', 'B_TEAM_APPLY'].map((name, i) => ({ id: i + 1, name, order: i + 1 })),
      CONFIGVALUE: [
        { id: 190003, content: '[11]' },
        { id: 10709, content: '{"7": {"0": "2024-01-10 00:00:00", "5": "2024-02-10 00:00:00"}}' },
        { id: 105201, content: '20' },
      ],
    },
    { texts: { 141280155: 'closed' } },
  );

let asked: unknown[];
let told: string[];
let askForData: MockInstance<GameControl['initModuleServerData']>;

const record = (id: number, isNew = true, more = {}) => Object.assign(new OpenId(), { id, isNew, ...more });
const open = (...ids: (number | OpenId)[]) => {
  const handler = new SM_ButtonSwitchHandler();
  const records = ids.map((id) => (typeof id === 'number' ? record(id) : id));
  handler.setMessage(Object.assign(new SM_FunctionButtonOpen(), { ids: records }));
  handler.action();
};
const close = (...ids: number[]) => {
  const handler = new SM_ButtonSwitchCloseHandler();
  handler.setMessage(Object.assign(new SM_FunctionButtonClose(), { ids }));
  handler.action();
};
/** The last day on which a server may open and still get function 7. */
const lastDay = Date.parse('2024-02-10T00:00:00+08:00') / 1000;
const clicks = () => asked.splice(0).filter((request) => request === CM_FunctionClick).length;
const click = (target: Sprite) => target.event('click', new Event('click', target, target));

function advance(ms: number) {
  for (let passed = 0; passed < ms; passed += 20) {
    testScene.now += 20;
    timer.update();
  }
}

beforeEach(() => {
  testScene.start();
  CustomUiManager.ins.init();
  quiet('error', 'log', 'info', 'warn');
  asked = [];
  told = [];
  vi.spyOn(BaseProtocol.prototype as any, 'request').mockImplementation((Request) => void asked.push(Request));
  askForData = vi.spyOn(GameControl.ins, 'initModuleServerData').mockImplementation(() => {});
  vi.spyOn(NoticeControl.ins, 'addToGeneral').mockImplementation((text) => void told.push(text));
  Object.assign(Params, { m_paySwitch: 1, PID: '5' });
});
afterEach(() => {
  Object.assign(Params, { m_paySwitch: 1, PID: 'test' });
  testScene.end();
  vi.restoreAllMocks();
});

const isUsable = (id: number) => UIOperUtil.checkOpen(id);

describe('the state of a function', () => {
  afterEach(() => {
    TimeLimit.openSeverTime = 0;
    Params.debugAuditing = 0;
    Browser.onAlipayMiniGame = false;
  });

  it.each<[string, Row, boolean, (() => void)?]>([
    ['opens with a button', { posType: TOP }, true],
    ['opens without one', {}, true],
    ['stays closed where payments are off', { pay: 0 }, false, () => (Params.m_paySwitch = 0)],
    ['opens on a platform of its list', { platid: ['1', '5'] }, true],
    ['stays closed on others', { platid: ['7'] }, false],
    ['stays closed in a review', { auditingShow: 0 }, false, () => (Params.debugAuditing = 1)],
    ['stays closed on a host that hides it', { chatHog: 1 }, false, () => (Browser.onAlipayMiniGame = true)],
    ['opens on an old server', { posType: TOP }, true, () => (TimeLimit.openSeverTime = lastDay)],
    ['stays closed on a new one', { posType: TOP }, false, () => (TimeLimit.openSeverTime = lastDay + 1)],
  ])('%s', (_what, row, expected, prepare) => {
    prepare?.();
    useFunctions({ id: 7, ...row });
    open(7);
    expect(isUsable(7)).toBe(expected);
  });

  it('waits while it is only announced, and follows the close list', () => {
    useFunctions({ id: 1, posType: LEFT }, { id: 2 });
    open(record(1, true, { early: true }), 2);
    expect([1, 2].map(isUsable)).toEqual([false, true]);
    open(1);
    const closed: number[] = [];
    gameBus.on('BUTTON_CLOSE', null, (id: number) => closed.push(id));
    close(1, 5, 2);
    gameBus.clearListeners('BUTTON_CLOSE');
    expect([closed, [1, 2].map(isUsable)]).toEqual([
      [1, 2],
      [false, false],
    ]);
  });

  it('survives a fault of somebody who listens', () => {
    const report = vi.spyOn(faults, 'report').mockImplementation(() => {});
    useFunctions({ id: 1, posType: LEFT }, { id: 2, posType: LEFT });
    GameMenuType.ins.on('OPEN_FUN_BUTTON_CHANGED', null, (id: number) => {
      if (id === 1) throw new Error('faulty');
    });
    open(1, 2);
    expect([[1, 2].map(isUsable), report.mock.calls.length]).toEqual([[true, true], 1]);
  });

  it('comes back with the payments, as the server last said', () => {
    useFunctions({ id: 1, posType: TOP, pay: 0 }, { id: 2, pay: 0 }, { id: 3, pay: 0 }, { id: 4 });
    MainBottomControl.ins;
    open(1, 2, 3, 4);
    const states = () => [1, 2, 3, 4].map(isUsable);
    Params.m_paySwitch = 0;
    expect(states()).toEqual([false, false, false, true]);
    close(3);
    Params.m_paySwitch = 1;
    expect(states()).toEqual([true, true, false, true]);
  });

  it('tells features what is new, and asks for their data', () => {
    const celebrate = vi.spyOn(UIManager.ins, 'openModuleByName').mockImplementation(() => {});
    const news: unknown[] = [];
    gameBus.on('UP_FUNCTION_OPEN', null, (...args: unknown[]) => news.push(args));
    useFunctions({ id: 30028, show: 1, twoButton: [5] }, { id: 30012, platid: ['7'] }, { id: 6, show: 1 });
    open(30028, 30012, 6, 99);
    open(record(6, false));
    gameBus.clearListeners('UP_FUNCTION_OPEN');
    expect(news).toEqual([
      [[30028, 6], true],
      [[6], false],
    ]);
    expect(askForData.mock.calls[0]).toEqual([[30012, 30028]]);
    // The second celebration waits for the first to end.
    expect(celebrate.mock.calls.map(([, , row]) => row.id)).toEqual([30028]);
    gameBus.event('PANEL_CLOSE', { clsName: celebrate.mock.calls[0][0] } as BaseBox);
    advance(20);
    expect(celebrate.mock.calls.map(([, , row]) => row.id)).toEqual([30028, 6]);
  });
});

describe('a tap', () => {
  const buttonOf = (id: number) => GameMenuControl.ins.getBtn(id)!;
  const show = () => {
    MainTopControl.ins.mainTopBox = null;
    GameMenuControl.ins.open();
  };

  it('on an open function is noted and reported once, on a closed one it is answered', () => {
    useFunctions(
      { id: 1, type: 60, posType: LEFT, clickRecord: 1, light: 1 },
      { id: 2, type: 62, posType: RIGHT, clickRecord: 1, openKey: ['1:9'] },
      { id: 3, type: 60, posType: RIGHT, clickRecord: 1 },
    );
    const enter = vi.spyOn(AdvanceNoticeControl.ins, 'openAdvanceNoticePanel').mockImplementation(() => {});
    open(1, 3);
    show();
    clicks();
    click(buttonOf(1).bg_circle);
    expect([clicks(), enter.mock.calls.length, GameMenuType.ins.getClickButton(1)]).toEqual([1, 1, true]);
    click(buttonOf(2).bg_circle);
    expect([clicks(), told.length, GameMenuType.ins.getClickButton(2)]).toEqual([0, 1, undefined]);
    // It opens the same screen as the first.
    click(buttonOf(3).bg_circle);
    expect(GameMenuType.ins.getClickButton(3)).toBe(true);
  });

  it('runs a callback as often as it comes', () => {
    useFunctions({ id: 1, posType: LEFT, clickRecord: 1 });
    const run = vi.fn();
    GameMenuControl.ins.setHandler(1, Handler.create(null, run));
    open(1);
    show();
    clicks();
    for (let i = 0; i < 3; i++) click(buttonOf(1).bg_circle);
    expect([run.mock.calls.length, clicks()]).toEqual([3, 3]);
  });
});

it.each([
  [30010, 1],
  [30011, 0],
])("a menu with the button %i hangs up the alliance's bubble %i times", (id, times) => {
  const hang = vi.spyOn(CommonQipaoModel.ins, 'addQipaoView').mockReturnValue(undefined as never);
  useFunctions({ id, posType: LEFT });
  MainTopControl.ins.mainTopBox = { mainBottom: new Box() } as never;
  const menu = new GameMenu();
  menu.open();
  menu.refreshView();
  expect(hang).toHaveBeenCalledTimes(times);
  menu.close();
});

it('hangs one node over a button, which goes for good when it is taken away', () => {
  const layer = stage.addChild(new Box());
  EffectByItemManager.addLayer(1, layer, 'itemLayer');
  MainTopControl.ins.mainTopBox = null;
  useFunctions({ id: 1, posType: LEFT });
  open(1);
  const menus = GameMenuControl.ins;
  menus.open();
  menus.refreshView();
  const [first, second] = [new Box(), new Box()];
  menus.registItem(1, first);
  menus.registItem(1, second);
  expect(layer._children).toEqual([second]);
  menus.deleteItem(1);
  menus.refreshView();
  menus.getBtn(1)!.event('changed');
  expect(layer._children).toEqual([]);
});

describe('the row at the top', () => {
  const functions = [1, 2, 3, 4, 5, 6, 7].map((id) => ({ id, posType: TOP, order: id, clickRecord: 1 }));
  let layout: Zk_MainTopMenuUI;

  const places = () => {
    const buttons = functions.map(({ id }) => TopMenu.ins.getBtn(id)).filter((button) => button?.parent);
    return Object.fromEntries(buttons.map((button) => [button!.data!.id, [button!.x, button!.y]]));
  };
  const arrows = () => [layout.arrowImg.visible, layout.arrowImg1.visible, layout.red.visible];

  beforeEach(() => {
    // The row reads its time when it is made.
    useFunctions();
    layout = stage.addChild(new Zk_MainTopMenuUI());
    TopMenu.ins.init(layout);
  });

  it('folds by itself, keeps those that always stay, and is red for what it hides', () => {
    useFunctions(...functions.map((row) => ({ ...row, isRetract: row.id > 5 ? 1 : 0 })));
    open(...functions.map(({ id }) => id));
    advance(100);
    expect(places()).toMatchObject({ 1: [-74, 0], 2: [-162, 0], 6: [-514, 0], 7: [-74, 84] });
    expect(arrows()).toEqual([true, false, false]);
    GameMenuControl.ins.setRed(3, 1);
    advance(20_000);
    expect([places(), arrows()]).toEqual([{ 6: [-74, 0], 7: [-162, 0], 1: [-250, 0] }, [false, true, true]]);
    GameMenuControl.ins.setRed(3, 0);
    advance(100);
    expect(arrows()).toEqual([false, true, false]);
    click(layout.arrowImg1);
    advance(100);
    expect(Object.keys(places())).toHaveLength(7);
  });

  it('needs no arrow for two, and lets a button hide and come back', () => {
    useFunctions({ id: 10, posType: TOP }, { id: 11, posType: TOP }, { id: 12, posType: TOP });
    open(10, 11, 12);
    advance(100);
    for (const id of [10, 11]) GameMenuType.ins.setBtnShowState(id, true);
    advance(100);
    // Only the second one is allowed to hide.
    const isShown = (id: number) => Boolean(TopMenu.ins.getBtn(id)?.parent);
    expect([[10, 11, 12].map(isShown), arrows()]).toEqual([
      [true, false, true],
      [false, false, false],
    ]);
    GameMenuType.ins.setBtnShowState(11, false);
    advance(100);
    expect(isShown(11)).toBe(true);
  });

  it('counts down, warns in the last hour, and says when it pauses', () => {
    useFunctions({ id: 1, posType: TOP, isShowTime: 1, clickRecord: 1, type: 60 });
    open(1);
    advance(100);
    const label = () => (TopMenu.ins.getBtn(1) as any).caption?.label;
    const countTo = (ms: number) => {
      GameMenuControl.ins.setTime(1, ms < 0 ? ms : ToolKit.getServerTimeMS() + ms);
      advance(1000);
      return label()?.color;
    };
    expect([countTo(7_200_000), countTo(1_800_000)]).toEqual(['#5EF553', '#FF6464']);
    countTo(-1);
    advance(3000);
    expect(label().strokeColor).toBe('#2f8710');
    GameMenuControl.ins.setTime(1, 0);
    advance(1000);
    expect(label()).toBeUndefined();
    vi.spyOn(AdvanceNoticeControl.ins, 'openAdvanceNoticePanel').mockImplementation(() => {});
    clicks();
    click(TopMenu.ins.getBtn(1)!.bg);
    expect(clicks()).toBe(1);
  });
});

describe('the small buttons at the lower right', () => {
  const { create } = Handler;
  const places = () => {
    const keys = ['B_TEAM', 'B_MENU', 'B_TEAM_APPLY'];
    return keys.map((key) => BottomBtnControl.ins.getBtn(key)).map((button) => button?.parent && [button.x, button.y]);
  };
  beforeEach(() => {
    useFunctions(
      { id: 30036, type: 31, posType: LIST },
      { id: 1, posType: LIST, twoButton: [2, 3] },
      { id: 2 },
      { id: 3, type: 1295 },
      { id: 4, posType: RIGHT, twoButton: [2] },
    );
    BottomBtnControl.ins.view = stage.addChild(new Box());
  });

  it('fill two rows in their order, and work at every tap', () => {
    const run = vi.fn();
    const { ins } = BottomBtnControl;
    ins.setRed('B_TEAM', 3);
    ins.add('B_TEAM_APPLY', create(null, run));
    advance(40);
    expect(places()).toEqual([undefined, undefined, [0, -5]]);
    for (const key of ['B_MENU', 'B_TEAM']) ins.add(key, create(null, run));
    advance(40);
    expect(places()).toEqual([
      [0, -69],
      [-64, -5],
      [0, -5],
    ]);
    expect(ins.getBtn('B_TEAM')?.tipText.text).toBe('3');
    const { bg } = ins.getBtn('B_TEAM')!;
    const tap = new Event('click', bg, bg);
    for (let i = 0; i < 3; i++) bg.event('click', tap);
    // The tap goes on to the stage, where it ends a task's guide.
    expect([run.mock.calls.length, tap._stopped]).toEqual([3, false]);
    ins.hide('B_MENU');
    expect(places()[1]).toBeNull();
  });

  it('open the bottom menu while it holds more than the mail, and call for what its lists hold', () => {
    GameMenuControl.ins.open();
    open(30036);
    advance(40);
    expect(places()[1]).toBeUndefined();
    open(1);
    advance(40);
    expect(places()[1]).toEqual([0, -5]);
    const buttons = [BottomBtnControl.ins.getBtn('B_MENU'), GameMenuControl.ins.getBtn(4)];
    const areRed = () => buttons.map((button) => button?.tipGroup.visible);
    GameMenuControl.ins.setRed(2, 1);
    expect(areRed()).toEqual([false, false]);
    open(2, 3);
    GameMenuControl.ins.setRed(2, 1);
    expect(areRed()).toEqual([true, true]);
    GameMenuControl.ins.setRed(2, 0);
    ReddotControl.ins.SetValue(ReddotConst.BEST_RANK, 1);
    expect(areRed()).toEqual([true, false]);
    close(3);
    advance(40);
    expect(areRed()).toEqual([false, false]);
    open(3);
    advance(40);
    expect(areRed()).toEqual([true, false]);
    close(1);
    advance(40);
    expect(places()[1]).toBeNull();
  });

  it('show the mail in the bottom menu by the picture of its own button', () => {
    const menu = BottomMenuControl.ins;
    const own = new BottomMenuButton();
    own.update(ButtonSortCfgObj.ins.getButtonById(30036)!);
    menu.open();
    const pictures = () => {
      advance(100);
      return [own, menu.getBtn(30036), menu.getBtn(1)].map((button) => button?.bg.btn.skin);
    };
    const expected = ['skins/skins_icon_mail.png', 'skins/skins_icon_mail.png', 'art/res/buttons2/1.png'];
    expect(pictures()).toEqual(expected);
    const { itemlist } = menu.view!;
    itemlist.array = itemlist.array!.toReversed();
    expect(pictures()).toEqual(expected);
  });
});

describe('the list of a button', () => {
  const listOf = (id: number) => {
    MainPopBtnControl.ins.open(id);
    const list = (MainPopBtnControl.ins as any)._mainPopList as MainPopBtnList;
    return list.isOpen ? list.btnList.array : null;
  };

  it.each<[string, Row, Row, number[] | null]>([
    ['ends with the first closed one after three others', {}, {}, [1, 2, 3, 4]],
    ['leaves out those that hide while they are closed', {}, { lockTip: 1 }, [1, 2, 3, 5]],
    ['shows all of a button elsewhere', { posType: LEFT }, { lockTip: 1 }, [1, 2, 3, 4, 5]],
    ['says why when nothing is left', { twoButton: [4] }, { lockTip: 1, openKey: ['1:9'] }, null],
  ])('%s', (_what, parent, fourth, expected) => {
    useFunctions(
      { id: 9, posType: RIGHT, twoButton: [1, 2, 3, 4, 5], ...parent },
      ...[1, 2, 3, 5].map((id) => ({ id })),
      { id: 4, ...fourth },
    );
    open(1, 2, 3);
    expect([listOf(9), told.length]).toEqual([expected, expected ? 0 : 1]);
  });

  it('survives a feature that throws', () => {
    vi.spyOn(faults, 'report').mockImplementation(() => {});
    vi.spyOn(PersonBossModel.ins, 'getSweepTime').mockImplementation(() => {
      throw new Error('faulty');
    });
    useFunctions({ id: 9, posType: RIGHT, twoButton: [1, 2] }, { id: 1, type: 11 }, { id: 2, type: 777, name: 'b' });
    open(1, 2);
    GameMenuModel.ins.setRed(2, 1);
    listOf(9);
    advance(20);
    const { cells } = ((MainPopBtnControl.ins as any)._mainPopList as MainPopBtnList).btnList;
    expect(cells.slice(0, 2).map((cell) => (cell.getChildByName('imgRed') as Sprite).visible)).toEqual([false, true]);
  });
});
