import {
  Bitmap,
  Browser,
  Event,
  forgetSingle,
  type Handler,
  Loader,
  LocalStorage,
  loader,
  type Sprite,
  stage,
  Texture,
  Timer,
  timer,
} from 'engine';
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import {
  App,
  AppSoulPowerTestPanel,
  ComicView,
  CreateRole,
  CreateRoleSelectDezarView,
  GameLogin,
  Params,
  ServerVO,
} from '../index';

const root = GameLogin.ins;
const sent: string[] = [];
const shown: number[] = [];
let now = Date.now();

function pass(ms: number) {
  for (const end = now + ms; now < end; ) {
    now = Math.min(now + 10, end);
    timer.update();
  }
}

beforeEach(() => {
  sent.length = shown.length = 0;
  vi.spyOn(Browser, 'now').mockImplementation(() => now);
  vi.spyOn(Timer, 'now').mockImplementation(() => now);
  vi.spyOn(App, 'send').mockImplementation((code) => sent.push(code));
  // Nothing arrives but the fact that the loading has ended.
  vi.spyOn(loader, 'load').mockImplementation((_url, complete) => {
    (complete as Handler | null)?.run();
    return loader;
  });
  Params.gamePlat = Params.plat_zh;
  timer.update();
  root.initLoginRoot();
  root.on('select_dezar', null, (soul: number) => shown.push(soul));
});

afterEach(() => {
  root.m_loginRoot?.destroy();
  root.m_loginRoot = null;
  for (const Panel of [ComicView, CreateRoleSelectDezarView, AppSoulPowerTestPanel]) forgetSingle(Panel);
  for (const node of [root, stage]) node.clearListeners();
});

it('tells its comic in two sheets and then closes', () => {
  const done = vi.fn();
  root.showComicView(done);
  const comic = ComicView.ins();
  const pages = () => [...comic.imgs].map(([id, { x, y }]) => [id, x, y]);
  expect(pages()).toEqual([[1, -544, 0]]);
  pass(3500);
  expect(pages()).toEqual([
    [1, 0, 0],
    [2, 0, 242],
    [3, 233, 242],
    [4, expect.closeTo(-204, -1), 483],
  ]);
  pass(3000);
  expect(pages()).toEqual([[6, expect.closeTo(-204, -1), 0]]);
  pass(5900);
  expect([comic.imgs.size, done.mock.calls.length]).toEqual([5, 0]);
  pass(200);
  expect([comic.visible, comic.imgs.size, done.mock.calls.length]).toEqual([false, 0, 1]);
});

it('lets the player choose an open soul', () => {
  const done = vi.fn();
  root.dezarId = 0;
  root.showSelectDezar(done);
  const view = CreateRoleSelectDezarView.ins();
  const cells = () => [view.ui_backBox, view.ui_frontBox].flatMap((box) => childrenOf(box));
  const tap = (soul: number) => {
    const cell = cells().find(({ dataSource, alpha }) => dataSource === soul && alpha === 1)!;
    for (const event of ['mousedown', 'mouseup']) for (const node of [cell, stage]) node.event(event);
    pass(1500);
  };
  pass(100);
  tap(5);
  expect([view.okButton.visible, view.desText.text]).toEqual([false, '开服第7天可选择']);
  // It can be tapped without its picture, whose size it takes.
  const sizeOfButton = () => [view.okButton.width, view.okButton.height];
  expect(sizeOfButton()).toEqual([214, 76]);
  Loader.cacheRes(view.okButton.skin, new Texture(new Bitmap(null, 300, 90)));
  view.okButton.loadSkin();
  expect(sizeOfButton()).toEqual([300, 90]);
  Loader.clearRes(view.okButton.skin);
  tap(3);
  tap(2);
  expect([shown, view.okButton.visible, view.desText.visible]).toEqual([[3, 5, 3, 2], true, false]);
  view.okButton.event('click', new Event('click', view.okButton));
  expect([root.dezarId, LocalStorage.getItem('selectNewServer'), done.mock.calls.length]).toEqual([2, '0', 1]);
  expect(sent).toEqual(['10101', '10107', '10110']);
});

it('tells the SDK of a host on which server a role is about to be made', () => {
  const preCreateRole = vi.fn();
  vi.stubGlobal('VLSDK', { preCreateRole });
  Browser.onQQMiniGame = true;
  App.selectedServer = Object.assign(new ServerVO(), { serverId: 7, name: '七区' });
  root.showComic(vi.fn(), vi.fn());
  expect(preCreateRole.mock.calls[0][0]).toMatchObject({ dsid: 7, dsname: '七区' });
  Browser.onQQMiniGame = false;
  App.selectedServer = null;
  vi.unstubAllGlobals();
});

describe('the story', () => {
  function open() {
    const story = new CreateRole();
    root.m_loginRoot!.addChild(story);
    story.open();
    return { story, test: AppSoulPowerTestPanel.createSoulPowerTestPanel() };
  }
  const reports = (...codes: string[]) => expect(sent.splice(0)).toEqual(codes);

  it('goes on by a click once its words stand there, and after the test by a click or by itself', () => {
    const { story, test } = open();
    pass(1000);
    story.event('click');
    reports('10101');
    pass(1500);
    story.event('click');
    reports('10102', '3708');
    stage.event('mousedown');
    pass(2000);
    stage.event('click');
    reports('10104', '3710');
    expect(test.visible).toBe(true);
    pass(200);
    stage.event('click');
    expect(test.visible).toBe(false);
    reports('10106', '10101');
    expect(shown).toEqual([3]);
  });

  it('needs no player at all up to the choice', () => {
    const { test } = open();
    pass(5100);
    reports('10101', '10103', '3708');
    pass(9800);
    reports('10105', '3710');
    pass(300);
    expect(test.visible).toBe(false);
    reports('10106', '10101');
  });
});

function childrenOf(box: Sprite): any[] {
  return Array.from({ length: box.childCount }, (_, i) => box.getChildAt(i));
}
