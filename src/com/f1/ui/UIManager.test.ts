/*
 * Screens are opened, updated, closed and destroyed by class name, with UIManager keeping the
 * panels and ModuleUtil supplying their classes. The global "sub" stands for the script of the
 * feature screens: while it is set, a panel is there as soon as the open call returns, and once it
 * is deleted, requests wait until the test calls scriptArrives. ShopPanel records what reaches it
 * and in which order. The last group switches the connection off and on to see which requests
 * wait, repeat or lapse.
 */
import { App, page } from 'app';
import { FrameworkGlobal } from 'com/game/f1/FrameworkGlobal';
import { LoginControl } from 'com/game/login/control/LoginControl';
import { ClassUtils, Handler, timer, toFunction } from 'engine';
import { quiet } from 'tests/tools/quiet';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { BaseBox } from './BaseBox';
import { ModuleUtil } from './ModuleUtil';
import { testScene } from './testScene';
import { UIManager } from './UIManager';

const NAME = 'sub.shop.view.ShopPanel';

/**
 * Notes the open state before the arguments, so that a test can tell data handed over before the
 * opening from data handed to a screen on show.
 */
class ShopPanel extends BaseBox {
  calls: unknown[][] = [];
  tab = 1;
  /**
   * Zero is falsy, which setParams treats like a member that does not exist.
   */
  nothing = 0;
  setData(...data: unknown[]) {
    this.calls.push([this.isOpen, ...data]);
  }
  override onOpen() {
    this.calls.push(['open', this.openParam]);
  }
}

const screens = globalThis as { sub?: unknown };
const init = vi.fn();
const manager = () => UIManager.ins;
/**
 * Gives null when no panel is kept under the name, whatever the cast says.
 */
const shop = () => manager().getModuleByName(NAME) as ShopPanel;
/** Runs what the launcher does when the script of the feature screens has arrived. */
let scriptArrives: () => void;

beforeEach(() => {
  testScene.start();
  screens.sub = { Sub: { init } };
  ClassUtils.register(NAME, ShopPanel);
  page.h5moduleUrl = 'js/screens.js';
  // Keeps the callback instead of loading anything, so a test can make more requests before it
  // lets the script arrive.
  vi.spyOn(App, 'loadScript').mockImplementation((_url, loaded) => {
    scriptArrives = () => {
      screens.sub = { Sub: { init } };
      toFunction(loaded)();
    };
  });
  // The map is static and would carry names from one test into the next.
  for (const key of Object.keys(ModuleUtil.openedViewNameMap)) delete ModuleUtil.openedViewNameMap[key];
  quiet('error', 'log', 'info', 'warn');
});
afterEach(() => {
  testScene.end();
  delete screens.sub;
  init.mockClear();
  vi.restoreAllMocks();
});

describe('opens screens by name', () => {
  it('hands data to a member before it opens, or the first argument to the opening', () => {
    // The member runs on the panel while it is still closed, giving [false, 1, 2], and a named
    // member leaves null for the opening. Without a name, 7 goes to the opening itself. The 4 is
    // dropped because the screen is closed by then, and for the same reason the last call uses 6
    // and not 5.
    manager().openModuleByName(NAME, 'setData', 1, 2);
    manager().openModuleByName(NAME, '', 7);
    manager().upModuleData(NAME, 'setData', 3);
    manager().closeModuleByName(NAME);
    manager().upModuleData(NAME, 'setData', 4);
    manager().upModuleDataOrOpen(NAME, 'setData', [5], 'setData', 6);
    // biome-ignore format: a table
    expect(shop().calls).toEqual([
      [false, 1, 2],
        ['open', null],
        ['open', 7],
      [true, 3],
        [false, 6],
        ['open', null],
    ]);
    expect([shop().clsName, manager().getModuleIsOpen(NAME)]).toEqual([NAME, true]);
  });

  it.each([
    ['tab', 5, { tab: 5 }],
    ['nothing', 5, { nothing: 0 }],
    ['missing', 5, {}],
  ])('sets the field "%s" unless it is empty', (member, value, expected) => {
    manager().openModuleByName(NAME, member, value);
    expect(shop()).toMatchObject(expected);
    // Checks that a misspelt member does not create a new field on the panel.
    expect(member in shop()).toBe(member !== 'missing');
  });

  it('closes one that still waits for its atlases', async () => {
    testScene.addAtlas('shop', 'a');
    manager().openModuleByName(NAME);
    shop().addUseAltass('res/shop.json');
    manager().closeModuleByName(NAME);
    await testScene.pass(70_000);
    manager().openModuleByName(NAME);
    expect([shop().isOpen, testScene.asked.length]).toEqual([false, 1]);
    // The panel is wanted but not open yet, so closing has to go by $isWanted. Going by isOpen
    // would skip the close, and the panel would appear once its atlas is there.
    manager().closeModuleByName(NAME);
    await testScene.pass();
    expect(shop().isOpen).toBe(false);
  });

  it('makes a new one after a closed one was destroyed', () => {
    manager().openModuleByName(NAME);
    const first = shop();
    // Refused, because the panel is still wanted; it stays registered and usable.
    manager().destroyByName(first);
    expect(shop()).toBe(first);
    first.close();
    manager().destroyByName(first);
    expect([shop(), first.destroyed]).toEqual([null, true]);
    manager().openModuleByName(NAME);
    expect(shop()).not.toBe(first);
  });

  it('tells of a missing class and tries again the next time', () => {
    const late = 'sub.late.LatePanel';
    manager().openModuleByName(late);
    expect(console.error).toHaveBeenCalledWith(`error: ${late} is not exist`);
    ClassUtils.register(late, class extends ShopPanel {});
    // Works only because the failed request took its name out of _loaderIngs; otherwise this call
    // would return without doing anything.
    manager().openModuleByName(late);
    expect(manager().getModuleIsOpen(late)).toBe(true);
  });
});

describe('the script of the screens', () => {
  beforeEach(() => {
    delete screens.sub;
  });

  it('loads once, under a loading view, and then answers all requests in order', async () => {
    const answers: unknown[] = [];
    const ask = (name: string) =>
      ModuleUtil.ins.loadJsByClass(
        name,
        Handler.create(null, (made?: unknown) => answers.push(made)),
      );
    manager().openModuleByName(NAME, '', 1);
    expect([ModuleUtil.ins.loadingView?.isOpen, ModuleUtil.isLoading]).toEqual([true, true]);
    // Dropped, since the name is already on its way, so openParam stays 1. The direct requests
    // below bypass that check: both for NAME are answered, with a panel of their own each, because
    // the one kept panel is the business of UIManager and not of ModuleUtil.
    manager().openModuleByName(NAME, '', 2);
    ask(NAME);
    ask('sub');
    ask(NAME);
    scriptArrives();
    expect(App.loadScript).toHaveBeenCalledTimes(1);
    expect([init.mock.calls.length, shop().openParam, ModuleUtil.isLoading]).toEqual([1, 1, false]);
    expect(answers).toEqual([expect.any(ShopPanel), undefined, expect.any(ShopPanel)]);
    expect(answers[0]).not.toBe(answers[2]);
    expect(ModuleUtil.ins.loadingView?.isOpen).toBe(false);
    timer.update();
  });

  it('that cannot be had leaves its screens free for the next try', () => {
    page.h5moduleUrl = '';
    // Without an address there is no script to wait for. The request ends and frees its name, so
    // the same call succeeds once the address is back.
    manager().openModuleByName(NAME);
    page.h5moduleUrl = 'js/screens.js';
    manager().openModuleByName(NAME);
    scriptArrives();
    expect(shop().isOpen).toBe(true);
  });
});

describe('without a connection', () => {
  const connect = (isLive: boolean) => Object.assign(FrameworkGlobal, { mainConnecter: { isLive } });

  it('opens what was asked for before, and everything else after the reconnection', () => {
    let again: Handler | null = null;
    vi.spyOn(LoginControl.ins, 'showReconnectView').mockImplementation((action) => {
      again = action;
    });
    const other = 'sub.shop.view.OtherPanel';
    ClassUtils.register(other, class extends ShopPanel {});
    manager().openModuleByName(NAME);
    connect(false);
    ModuleUtil.ins.loadJsByClass(NAME);
    expect(again).toBeNull();
    manager().openModuleByName(other, '', 1);
    // The name must not stay in _loaderIngs during the wait. If it did, this call would be ignored
    // and the screen would open with 1 after the reconnection, not with 2.
    manager().openModuleByName(other, '', 2);
    expect(manager().getModuleByName(other)).toBeNull();
    connect(true);
    (again as Handler | null)?.run();
    expect(manager().getModuleByName(other).openParam).toBe(2);
  });

  it('forgets a request that nobody repeats', () => {
    connect(false);
    // The repeat action is never run here, so the request is lost, but it must not block the next
    // opening of the same screen.
    manager().openModuleByName(NAME);
    connect(true);
    manager().openModuleByName(NAME);
    expect(manager().getModuleIsOpen(NAME)).toBe(true);
  });
});
